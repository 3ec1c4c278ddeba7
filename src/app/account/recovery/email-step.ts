import { Component, inject, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Common } from '../../core/common/common';
import { Checks } from '../../core/page/form';
import { isEmail } from '../../core/text/email';
import { parts } from '../../core/ui/parts';
import { RecoveryFrame } from './recovery-frame';

/** Asks for the account's address, to which the rest is sent. */
@Component({
  selector: 'email-step',
  imports: [parts, FormsModule, RecoveryFrame],
  styles: `:host { display: contents; }`,
  template: `
    <recovery-frame [title]="title()" send="Send Email" [checks]="checks" (left)="left.emit()" (sent)="sent.emit()">
      <ion-list inset>
        <ion-item>
          <ion-input name="email" type="email" label="Email" labelPlacement="stacked" placeholder="Email" autocomplete="email" autocapitalize="off" [(ngModel)]="data.email" />
        </ion-item>
      </ion-list>
      <p class="hint">Enter your email address associated with your user account. {{ what() }} will be emailed to the email address on file.</p>
    </recovery-frame>
  `,
})
export class EmailStep {
  readonly title = input.required<string>();
  /** Is sent there. */
  readonly what = input.required<string>();
  readonly left = output();
  readonly sent = output();

  protected readonly data = inject(Common).forget_pass_data;
  protected readonly checks = new Checks(this.data, { email: ({ email }) => !isEmail(email) && 'Enter a valid email address.' });
}
