/*
 * Asks for an email address inside a recovery frame and passes the frame's two events on to its
 * parent. The form works on the shared forget_pass_data, from which RecoveryPage takes what it
 * sends, so the sent event carries no value.
 */
import { Component, inject, input, output } from '@angular/core';
import { Common } from '../../core/common/common';
import { Checks } from '../../core/page/form';
import { TextFields } from '../../core/page/text-fields';
import { isEmail } from '../../core/text/email';
import { RecoveryFrame } from './recovery-frame';

/** Asks for the account's address, to which the rest is sent. */
@Component({
  selector: 'email-step',
  imports: [RecoveryFrame, TextFields],
  styles: `:host { display: contents; }`,
  template: `
    <recovery-frame [title]="title()" send="Send Email" [checks]="checks" (left)="left.emit()" (sent)="sent.emit()">
      <text-fields [form]="checks" [fields]="fields" />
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

  /**
   * The name has to match the key in the checks below and in forget_pass_data.
   */
  protected readonly fields = [{ name: 'email', label: 'Email', kind: 'email', autocomplete: 'email' }] as const;
  /**
   * The check yields false for a valid address and the message for any other, such as 'denise'.
   */
  protected readonly checks = new Checks(inject(Common).forget_pass_data, { email: ({ email }) => !isEmail(email) && 'Enter a valid email address.' });
}
