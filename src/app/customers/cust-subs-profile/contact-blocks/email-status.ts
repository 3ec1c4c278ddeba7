import { Component, input } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';

const states: Record<string, string> = {
  UNSUBSCRIBED: 'failed',
  CLEANED: 'failed',
  SPAM: 'failed',
  'SOFT BOUNCED': 'pending',
  VERIFIED: 'delivered',
  VALID: 'delivered',
};

/** Whether e-mails arrive at an address. */
@Component({
  selector: 'email-status',
  imports: [IonBadge],
  styles: `
    :host {
      display: contents;
    }
  `,
  template: `<ion-badge [class]="states[status()]">{{ status() }}</ion-badge>`,
})
export class EmailStatus {
  readonly status = input.required<string>();
  protected readonly states = states;
}
