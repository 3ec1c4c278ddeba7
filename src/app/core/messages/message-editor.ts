import { Component, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { CannedList } from '../modals/canned/canned-list';
import { ListTabs } from '../page/list-tabs';
import { LoadFailed } from '../page/load-failed';
import { EmailText } from '../ui/email-text';
import { parts } from '../ui/parts';
import type { CustomerMessage } from './customer-message';

/** Shows a message to a customer and lets the user change it. Sending is up to the page or modal around it. */
@Component({
  selector: 'message-editor',
  imports: [parts, CannedList, EmailText, FormsModule, ListTabs, LoadFailed],
  host: { class: 'narrow', style: 'display: block' },
  styles: `list-tabs { padding: 12px 12px 0; }`,
  templateUrl: './message-editor.html',
})
export class MessageEditor {
  readonly message = input.required<CustomerMessage>();
  protected readonly ways = [
    { name: 'Email', value: 'email' },
    { name: 'Text', value: 'text' },
  ];
}
