/*
 * Draws one search hit as a row whose wording hangs on flags, not on which ids are filled. A
 * standalone subscriber reads Not Connected, without visit details; otherwise a connected one
 * names the linked record, and the rest read Deleted or Not Signed Up. The row declares no output
 * of its own.
 */
import { Component, input } from '@angular/core';
import { isOn, type Flag } from '../api/records';
import { parts } from '../ui/parts';
import { TapRow } from '../ui/tap-row';

/** A subscriber, a customer record, or both in one when they are connected. */
export interface FoundPerson {
  name: string;
  customer_id: string;
  subscriber_id: string;
  is_connceted_subs?: Flag;
  is_standalone_subs?: Flag;
  is_standalone_cust?: Flag;
  /**
   * Looked at only when both subscriber flags are off, so a connected record that was deleted
   * still reads Connected to.
   */
  is_deleted_cust?: Flag;
  connected_cust_name?: string;
  /** Either of them, by which search has found the person. */
  last_visit_date?: string;
  /**
   * Left out for a standalone subscriber, even when filled.
   */
  last_visit_display_line?: string;
}

/** Somebody whom a search has found. */
@Component({
  selector: 'person-row',
  imports: [parts, TapRow],
  template: `
    @let it = person();
    <tap-row>
      <div slot="start" class="face">
        <i class="fas" [class]="isOn(it.is_standalone_cust) ? 'fa-cloud-download-alt' : 'fa-user'" aria-hidden="true"></i>
      </div>
      <div class="words">
        <h2>{{ it.name }}</h2>
        <p>
          @if (isOn(it.is_standalone_subs)) {
            Not Connected
          } @else {
            @if (isOn(it.is_connceted_subs)) {
              Connected to <b>{{ it.connected_cust_name }}</b> Records
            } @else {
              {{ isOn(it.is_deleted_cust) ? 'Deleted' : 'Not Signed Up' }}
            }
            @if (it.last_visit_date) {
              (Recent Visit {{ it.last_visit_date }})
            }
          }
        </p>
      </div>
      @if (it.last_visit_display_line && !isOn(it.is_standalone_subs)) {
        <div slot="end" class="side">{{ it.last_visit_display_line }}</div>
      }
    </tap-row>
  `,
})
export class PersonRow {
  readonly person = input.required<FoundPerson>();
  /**
   * Templates reach only class members, so the imported function is held here.
   */
  protected readonly isOn = isOn;
}
