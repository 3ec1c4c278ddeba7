/*
 * Renders one message as a row, both in the inbox lists and among search results, where found
 * leaves some lines out. The texts are gathered from optional parts, and filled removes the
 * missing ones, so the template gets no empty lines.
 */
import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { isOn } from '../core/api/records';
import { Common } from '../core/common/common';
import { ListRow, type RowAction } from '../core/page/list-row';
import type { Selection } from '../core/page/selection';
import { EmailText } from '../core/ui/email-text';
import { parts } from '../core/ui/parts';
import { ReadMore } from '../core/ui/read-more';
import { StarRating } from '../core/ui/star-rating';
import { AppsOn } from '../core/person/apps-on';
import type { InboxListItem } from './inbox-message';

/** A message in a list of the inbox, or among those found by its search. */
@Component({
  selector: 'inbox-row',
  imports: [parts, AppsOn, EmailText, ListRow, ReadMore, StarRating],
  styles: `:host { display: block; }`,
  templateUrl: './inbox-row.html',
})
export class InboxRow {
  readonly message = input.required<InboxListItem>();
  readonly actions = input.required<RowAction<InboxListItem>[]>();
  /**
   * Absent where the rows can't be selected, so it is read with optional chaining.
   */
  readonly selection = input<Selection<InboxListItem>>();
  /**
   * The bare attribute counts as true, without a binding.
   */
  readonly found = input(false, { transform: booleanAttribute });
  readonly opened = output();

  protected readonly scope = inject(Common).main_scope_data;
  protected readonly isOn = isOn;

  /**
   * The invoice line also gives way while a selection is on.
   */
  protected about(): string[] {
    const m = this.message();
    return filled([
      !this.found() && m.membership_enrolled_with_title,
      isOn(m.is_show_message_type_text) && m.message_type_text,
      !this.found() && !this.selection()?.on && m.vehicle_checkout_invoice_text_line,
    ]);
  }

  /**
   * With both parts present the result reads like "Refer A Friend: Ann | Review Site: Example";
   * with one, the separator is missing, and with none it is empty.
   */
  protected recommendation(): string {
    const { refer_friend, third_party_name } = this.message();
    return filled([refer_friend && `Refer A Friend: ${refer_friend}`, third_party_name && `Review Site: ${third_party_name}`]).join(' | ');
  }
}

/**
 * Conditions joined by && leave false or an empty string behind, and both are dropped: [false, '',
 * 'Paid'] becomes ['Paid'].
 */
const filled = (lines: (string | false)[]): string[] => lines.filter((line): line is string => !!line);
