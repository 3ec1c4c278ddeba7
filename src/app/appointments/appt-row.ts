import { booleanAttribute, Component, input } from '@angular/core';
import { isOn, type Flag } from '../core/api/records';
import { parts } from '../core/ui/parts';
import { TapRow } from '../core/ui/tap-row';

/** An appointment as the lists show it. */
export interface ApptListItem {
  id: string;
  /** Set for an appointment that was made here. */
  manual_schedule_id: string;
  /** Set for an imported one. */
  schedule_id: string;
  name: string;
  ymm: string;
  /** Only one person's appointments come with their day; the others stand under it. */
  appt_date_display?: string;
  appt_time: string;
  appt_status: '' | 'confirm' | 'cancel';
  appt_color: string;
  is_upcoming_appt: Flag;
  tolvane_appt_status_display: string;
  tolvane_appt_status_color: string;
}

const answers = {
  '': { marker: 'pending', text: 'Not confirmed' },
  confirm: { marker: 'delivered', text: 'Confirmed' },
  cancel: { marker: 'failed', text: 'Cancelled' },
};

/** A row of an appointment list. */
@Component({
  selector: 'appt-row',
  imports: [parts, TapRow],
  template: `
    <tap-row [class.current]="!draft() && isOn(appt().is_upcoming_appt)">
      @if (!draft() || appt().appt_time) {
        <time slot="start">{{ appt().appt_time }}</time>
      }
      @if (!draft()) {
        <i slot="start" class="fas marker {{ answer.marker }}" role="img" [attr.aria-label]="answer.text"></i>
      }
      <div class="words">
        @if (withDay()) {
          <h2>{{ appt().appt_date_display }}</h2>
          <p>{{ appt().name }}</p>
        } @else {
          <h2>{{ appt().name }}</h2>
        }
        <p>
          @if (appt().schedule_id) {
            <i class="fas fa-cloud-download-alt" aria-hidden="true" [style.color]="draft() ? '' : appt().appt_color"></i>
          }
          @if (appt().manual_schedule_id) {
            <i class="far fa-plus-square" aria-hidden="true"></i>
          }
          {{ appt().ymm }}
        </p>
      </div>
      @if (!draft() && appt().tolvane_appt_status_display) {
        <ion-badge slot="end" [color]="appt().tolvane_appt_status_color">{{ appt().tolvane_appt_status_display }}</ion-badge>
      }
    </tap-row>
  `,
})
export class ApptRow {
  readonly appt = input.required<ApptListItem>();
  /** One of a folder of drafts, which tells no state. */
  readonly draft = input(false);
  readonly withDay = input(false, { transform: booleanAttribute });
  protected readonly isOn = isOn;

  protected get answer() {
    return answers[this.appt().appt_status] ?? answers[''];
  }
}
