import { Component, input } from '@angular/core';
import { PageCustSubsMenu } from './section-menu';

/**
 * The bar over a record that may belong to somebody: the way to all that the shop knows about him. It keeps its room
 * while the record is loading and when there is nobody, or the buttons below would move under the finger.
 */
@Component({
  selector: 'record-sections',
  imports: [PageCustSubsMenu],
  styles: `
    p {
      margin: 0;
      padding-inline: 16px;
      color: var(--muted);
    }
  `,
  template: `
    @if (record(); as record) {
      @if (record.customer_id || record.subscriber_id) {
        <page-cust-subs-menu />
      } @else {
        <p>Not Connected To Record On File</p>
      }
    }
  `,
})
export class RecordSections {
  readonly record = input.required<{ customer_id?: string; subscriber_id?: string } | null | undefined>();
}
