/*
 * Draws the head card of a visit with its total, status, date and tags. The component changes
 * nothing itself: both the Tag button and the list of tags emit `tagged`, and the parent does the
 * tagging and hands in the newer record. The one way it leads elsewhere is the linked appointment.
 */
import { Component, inject, input, output } from '@angular/core';
import { Navigation } from '../../core/navigation/navigation';
import { parts } from '../../core/ui/parts';
import { isSynced, showsDollars, tagsOf, visitDate, type ServiceDetails } from '../records';

/** A visit at a glance: what it came to, when, and what it was labelled with. */
@Component({
  selector: 'service-summary',
  imports: [parts],
  styles: `
    div { flex-wrap: nowrap; }
    ion-button { flex: none; }
  `,
  template: `
    @let it = service();
    <ion-card class="lines">
      <h2 class="spread">
        {{ showsDollars(it) ? it.price_total || it.fTransactionTotal : '' }}
        @if (it.tolvane_ro_status) {
          <ion-badge [class]="it.tolvane_ro_status_class">{{ it.tolvane_ro_status }}</ion-badge>
        }
      </h2>
      @if (isSynced(it) && !isNamed()) {
        <p>Invoice: <b>#{{ it.RONumber }}</b></p>
      }
      <div class="spread">
        <p>Service Date: <b>{{ visitDate(it) }}</b></p>
        <ion-button fill="outline" (click)="tagged.emit()"><i slot="start" class="fas fa-tags" aria-hidden="true"></i>Tag</ion-button>
      </div>
      @if (tagsOf(it); as tags) {
        <p><button class="link" (click)="tagged.emit()">Tag: {{ tags }}</button></p>
      }
      @if (isSynced(it) && it.tolvane_schedule_id) {
        <p>
          <button class="link" (click)="openAppointment()">
            <i class="far fa-calendar" aria-hidden="true"></i> Appointment Details <i class="fas fa-chevron-right" aria-hidden="true"></i>
          </button>
        </p>
      }
    </ion-card>
  `,
})
export class ServiceSummary {
  readonly service = input.required<ServiceDetails>();
  /** The page is headed by its number; a tab has no room for a long one. */
  readonly isNamed = input.required<boolean>();
  /**
   * Carries no value, as the parent knows which visit it has handed in.
   */
  readonly tagged = output();
  private readonly nav = inject(Navigation);
  protected readonly isSynced = isSynced;
  protected readonly tagsOf = tagsOf;
  /**
   * Used by the template to leave the amount blank where dollars aren't to be shown; the status
   * badge beside it stays. price_total comes first, and fTransactionTotal stands in when that is
   * empty.
   */
  protected readonly showsDollars = showsDollars;
  protected readonly visitDate = visitDate;

  /**
   * Reached from a button that is drawn only for a synced order with a tolvane_schedule_id, so the
   * id is there when this runs.
   */
  protected openAppointment(): void {
    void this.nav.go('single-appt-details', { schedule_id: this.service().tolvane_schedule_id });
  }
}
