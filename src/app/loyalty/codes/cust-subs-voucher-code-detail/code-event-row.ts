/*
 * Draws one entry of a code's history. A reward or, failing that, an activation makes the first
 * part, and the sharing with a friend can follow below it, so one entry may show both. Text and
 * icons rest on the same flags. The parent supplies the actions, and an entry without a reward is
 * marked as still.
 */
import { Component, computed, input, output } from '@angular/core';
import { isOn } from '../../../core/api/records';
import { ListRow, type RowAction } from '../../../core/page/list-row';
import { EmailText } from '../../../core/ui/email-text';
import { parts } from '../../../core/ui/parts';
import type { CodeEvent } from '../code';

/**
 * Serves as label and as filter. The status `delivered` gives the badge "Email Delivered", while a
 * missing status or one that is not listed finds nothing, and its badge is left out.
 */
const states: Record<string, string> = { delivered: 'Delivered', pending: 'Pending', failed: 'Failed' };

/** Something that has become of a code. */
@Component({
  selector: 'code-event-row',
  imports: [parts, EmailText, ListRow],
  styles: `
    :host { display: block; }
    .icons { display: grid; gap: 8px; }
  `,
  template: `
    @let e = event();
    <list-row [row]="e" name="" [still]="!isOn(e.is_reward_added_case)" [actions]="actions()" (opened)="opened.emit()">
      <span slot="start" class="icons" aria-hidden="true">
        @for (icon of icons(); track icon) {
          <i [class]="icon"></i>
        }
      </span>
      <ion-label class="whole">
        @if (isOn(e.is_reward_added_case)) {
          <h2>Thanks! Here's your reward!</h2>
          <p>{{ e.code_activated_by_name }} visited us on {{ e.reward_added_date }}</p>
        } @else if (isOn(e.is_activation_case)) {
          <h2>Activated</h2>
          <p>{{ e.code_activated_by_name }} activated on {{ e.activation_date }}</p>
        }
        @if (isShared()) {
          <h2><email-text [address]="e.friend_email || e.friend_phone" /></h2>
          <p>Shared with <email-text [address]="e.friend_name || e.friend_email" /> on {{ e.sent_date }}</p>
          <p>
            @if (e.friend_email && states[e.status ?? '']; as state) {
              <ion-badge [class]="e.status">Email {{ state }}</ion-badge>&ngsp;
            }
            @if (e.friend_phone && states[e.sms_status ?? '']; as state) {
              <ion-badge [class]="e.sms_status">Text {{ state }}</ion-badge>
            }
          </p>
        }
      </ion-label>
    </list-row>
  `,
})
export class CodeEventRow {
  readonly event = input.required<CodeEvent>();
  /**
   * Passed in because they navigate and send requests, which is the page's part.
   */
  readonly actions = input.required<RowAction<CodeEvent>[]>();
  /** Of what was rewarded. */
  readonly opened = output();
  protected readonly isOn = isOn;
  protected readonly states = states;

  /**
   * Needs the date as well as the flag, because the text names the day. A flagged entry without
   * `sent_date` shows no sharing part.
   */
  protected readonly isShared = computed(() => !!this.event().sent_date && isOn(this.event().is_shared_case));

  protected readonly icons = computed(() => {
    const { is_reward_added_case, is_activation_case, friend_email, friend_phone } = this.event();
    // Each key is an icon class, each value tells whether it shows. A reward rules out the check
    // mark, just as it replaces the activation text. A rewarded entry that was shared by email
    // alone gives the tag and the envelope.
    const icons = {
      'fas fa-tag': isOn(is_reward_added_case),
      'fas fa-check': !isOn(is_reward_added_case) && isOn(is_activation_case),
      'fas fa-envelope': this.isShared() && friend_email,
      'fas fa-phone': this.isShared() && friend_phone,
    };
    // A value may be the email address or phone number itself, so it is tested for being truthy,
    // and an empty one drops its icon. The icons keep the order in which they are written above.
    return Object.entries(icons).flatMap(([icon, shows]) => (shows ? icon : []));
  });
}
