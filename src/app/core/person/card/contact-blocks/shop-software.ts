/*
 * Links the profile with the shop's own software: a button to the customer's page there, and the
 * notes kept there about him. The button needs both a record on file and a url. Without them the
 * host holds no element or text, so its :empty style hides it and it takes no room in the layout.
 */
import { Component, inject, input } from '@angular/core';
import { Common } from '../../../common/common';
import { Device } from '../../../device/device';
import { isOnFile, type PersonRecord } from '../../records';
import { parts } from '../../../ui/parts';

/** Leads to the customer's page in the shop's own software. */
@Component({
  selector: 'tekmetric-link',
  imports: [parts],
  styles: `
    :host:empty { display: none; }
    img { width: 20px; height: 20px; margin-inline-end: 8px; }
  `,
  template: `
    @if (isOnFile(person()) && person().tekmetric_customer_url; as url) {
      <ion-button fill="outline" (click)="device.open_link_in_new_tab(url)">
        <img [src]="common.basic_info.tekmetric_icon_url" alt="tekmetric" />
        ID: {{ person().customer_id }}
        <i class="fas fa-external-link-alt" slot="end" aria-hidden="true"></i>
      </ion-button>
    }
  `,
})
export class TekmetricLink {
  readonly person = input.required<PersonRecord>();
  protected readonly common = inject(Common);
  protected readonly device = inject(Device);
  /**
   * A template reaches only members of its class, so the imported function is held in a field.
   */
  protected readonly isOnFile = isOnFile;
}

/** What the shop's own software has noted about the customer. */
@Component({
  selector: 'shop-notes',
  host: { class: 'lines' },
  styles: `.notes { white-space: pre-line; }`,
  template: `
    <p><b>{{ common.user_data?.tolvane_software_name_display }} Notes</b></p>
    <p class="notes">{{ person().tolvane_customer_notes }}</p>
  `,
})
export class ShopNotes {
  readonly person = input.required<PersonRecord>();
  /**
   * Its user_data may be absent, in which case the heading has no software name before 'Notes'.
   */
  protected readonly common = inject(Common);
}
