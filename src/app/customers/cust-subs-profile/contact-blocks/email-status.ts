/*
 * Shows an e-mail status as a badge, with its text unchanged and its class looked up by that text.
 */
import { Component, input } from '@angular/core';
import { parts } from '../../../core/ui/parts';

/**
 * Keys must match the status to the letter; one that isn't listed gets no class.
 */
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
  imports: [parts],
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
