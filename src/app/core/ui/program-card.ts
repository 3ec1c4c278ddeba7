/*
 * Draws an offer as a card, but only when there is one and `isOn` accepts its status; otherwise
 * nothing is rendered. An offer with a coupon amount shows that in large with the title below;
 * without one the title is large and the subtitle follows. `offerOf` brings a program module into
 * the shape that the card takes.
 */
import { Component, input } from '@angular/core';
import { isOn } from '../api/records';
import type { ProgramCard, ProgramModule } from '../person/records';
import { parts } from './parts';

/**
 * Without a module the answer is undefined, which the card takes as nothing to show. No coupon
 * amount is set, so such an offer leads with its title.
 */
export const offerOf = (module?: ProgramModule): ProgramCard | undefined =>
  module && {
    header: module.tour_step_header,
    title: module.tour_step_title,
    sub_title: module.tour_step_sub_title,
    module_image: module.module_image,
    status: module.status,
    terms_list: module.terms_list ?? [],
  };

/** What a club or program of the shop offers, as long as it does. */
@Component({
  selector: 'program-card',
  imports: [parts],
  styles: `
    .picture { display: grid; grid-template-columns: 96px minmax(0, 1fr); gap: 12px; align-items: start; }
    h2 { margin-bottom: 8px; }
    img { width: 100%; border-radius: var(--radius-control); }
    .amount { color: var(--ion-color-danger); font-size: 2rem; font-weight: 700; line-height: 1.15; overflow-wrap: anywhere; }
  `,
  template: `
    @if (program(); as program) {
      @if (isOn(program.status)) {
        <ion-card class="lines">
          <h2 class="spread">{{ program.header }} <i [class]="icon()" aria-hidden="true"></i></h2>
          <div [class.picture]="program.module_image">
            @if (program.module_image) {
              <img [src]="program.module_image" alt="" />
            }
            <div>
              @if (program.coupon_amt) {
                <p class="amount">{{ program.coupon_amt }}</p>
                <b>{{ program.title }}</b>
              } @else {
                <p class="amount">{{ program.title }}</p>
                <b>{{ program.sub_title }}</b>
              }
              <p>{{ program.description }}</p>
              @if (program.coupon_amt || program.terms_list) {
                <small>*Subject to change. Terms Apply</small>
              }
            </div>
          </div>
        </ion-card>
      }
    }
  `,
})
export class ProgramOffer {
  /**
   * Has to be bound, though what is bound may be undefined.
   */
  readonly program = input.required<ProgramCard | undefined>();
  /**
   * The whole class list of the icon beside the header.
   */
  readonly icon = input.required<string>();
  /**
   * A template reaches only members of its class, so the imported function is handed on here.
   */
  protected readonly isOn = isOn;
}
