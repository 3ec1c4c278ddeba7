/*
 * Presents one message through its template and tells the parent what was tapped, leaving the
 * reaction to the parent. The computed values depend on the message input, so they are worked out
 * again when another message object is set, not when a field of the same object changes.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { isOn } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { PreferredWay } from '../../core/person/preferred-way';
import { EmailText } from '../../core/ui/email-text';
import { experience } from '../../core/ui/experience';
import { parts } from '../../core/ui/parts';
import { ReadMore } from '../../core/ui/read-more';
import { StarRating } from '../../core/ui/star-rating';
import { AppsOn } from '../../core/person/apps-on';
import type { InboxMessage } from '../inbox-message';

/** Who sent a message, and all that it says. */
@Component({
  selector: 'message-summary',
  imports: [parts, AppsOn, EmailText, PreferredWay, ReadMore, StarRating],
  templateUrl: './message-summary.html',
  styles: `.lines + .lines { margin-top: 16px; }`,
})
export class MessageSummary {
  readonly message = input.required<InboxMessage>();
  readonly nameTapped = output<string>();
  readonly emailTapped = output();
  readonly phoneTapped = output<string>();
  readonly invoiceTapped = output();

  protected readonly scope = inject(Common).main_scope_data;
  /**
   * A template reaches only members of its class, so the imported function is held here.
   */
  protected readonly isOn = isOn;

  /** Whoever wants to be called or texted gives a number in place of his name. */
  protected readonly isNumber = computed(() => ['call_back_req', 'text_back_req'].includes(this.message().message_type));
  /**
   * A message without a rating looks up the empty key, which keeps the index a string.
   */
  protected readonly rating = computed(() => experience[this.message().vehicle_checkout_rating ?? '']);
}
