/*
 * Draws the price table of a visit: its lines of work, the charges on top of them and the total.
 * Three computed values feed the template from the `service` input and follow it when it changes.
 * `hasPrices` decides on the price column and the total, `lines` gives each item its mark and
 * price, and `charges` drops amounts that are empty.
 */
import { Component, computed, inject, input } from '@angular/core';
import { isOn, listOf } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Device } from '../../core/device/device';
import { parts } from '../../core/ui/parts';
import { isSynced, showsDollars, type ServiceDetails, type ServiceLine } from '../records';

/**
 * The order is a ranking, because `lines` takes the first field that is on. A line flagged both
 * red and green is shown as declined. The template reads icon and meaning by position, as mark[1]
 * and mark[2].
 */
const marks: [field: keyof ServiceLine, icon: string, meaning: string][] = [
  ['is_red_case', 'fas marker failed fa-thumbs-down', 'Declined'],
  ['is_gray_case', 'far marker fa-eye-slash', 'Not shown'],
  ['is_green_case', 'fas marker delivered fa-thumbs-up', 'Approved'],
];

/** The work of a visit line by line, what was added, and the total. */
@Component({
  selector: 'service-prices',
  imports: [parts],
  styles: `img { height: 24px; }`,
  template: `
    @let it = service();
    <ion-card>
      @if (isSynced(it) && it.tekmetric_RO_url; as url) {
        <button class="link" (click)="device.open_link_in_new_tab(url)">
          <img [src]="common.basic_info.tekmetric_image_url" alt="tekmetric" /> <i class="fas fa-external-link-alt" aria-hidden="true"></i>
        </button>
      }
      <table class="prices">
        <tbody>
          @for (line of lines(); track $index) {
            <tr>
              <th scope="row">
                @if (line.mark; as mark) {
                  <i [class]="mark[1]" role="img" [attr.aria-label]="mark[2]"></i>
                }
                {{ line.name }}
              </th>
              @if (hasPrices()) {
                <td>
                  @if (line.isOff) {
                    <s>{{ line.price }}</s>
                  } @else {
                    {{ line.price }}
                  }
                </td>
              }
            </tr>
          }
        </tbody>
        @if (charges().length) {
          <tbody>
            @for (charge of charges(); track charge[0]) {
              <tr><th scope="row">{{ charge[0] }}</th><td>{{ charge[1] }}</td></tr>
            }
          </tbody>
        }
        @if (hasPrices()) {
          <tfoot><tr><th scope="row">Total</th><td>{{ it.price_total || it.fTransactionTotal }}</td></tr></tfoot>
        }
      </table>
    </ion-card>
  `,
})
export class ServicePrices {
  readonly service = input.required<ServiceDetails>();
  protected readonly common = inject(Common);
  protected readonly device = inject(Device);
  protected readonly isSynced = isSynced;
  protected readonly hasPrices = computed(() => showsDollars(this.service()));

  protected readonly lines = computed(() => {
    const isShown = isSynced(this.service());
    return listOf(this.service().service_item).map((line) => {
      // Manual entries get no marks, whatever flags their lines carry.
      const mark = isShown ? marks.find(([field]) => isOn(line[field] as string)) : undefined;
      // Declined and hidden lines are off, and their price is struck through. Without a mark this
      // is undefined, which counts as not off.
      const isOff = mark && mark[0] !== 'is_green_case';
      // On a synced order the price stays for lines that are off or flagged normal. An approved
      // line priced '$80' without the normal flag shows its name and mark but no price; the same
      // line in a manual entry shows '$80'.
      return { name: line.service_name, price: isOff || !isShown || isOn(line.is_normal_case) ? line.service_price : '', mark, isOff };
    });
  });

  /**
   * Pairs of label and amount in the order they are shown. The discount is labelled by its type,
   * and labels have to differ since the template tracks by them.
   */
  protected readonly charges = computed(() => {
    const it = this.service();
    const all: [string, string | undefined][] = [
      ['SHOP SUPPLIES', it.fShopSuppliesAmount],
      ['HAZARD WASTE DISPOSAL FEES', it.fHazardWasteAmount],
      [it.discount_type_name ?? '', it.fDiscountAmount],
      ['OTHER', it.final_other_service_total],
      ['Sub Total', it.manual_counted_sub_total_tolvane],
      ['Tax', it.fTaxAmount],
    ];
    // Amounts are tested as text: an empty or missing one is dropped, while '0.00' is truthy and
    // stays. The condition here is separate from `hasPrices`, and manual entries have no charges.
    return isSynced(it) && it.is_show_dollars === '1' ? all.filter(([, amount]) => amount) : [];
  });
}
