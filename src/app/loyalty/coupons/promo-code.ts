import { Component, inject, input } from '@angular/core';
import { Device } from '../../core/device/device';
import { parts } from '../../core/ui/parts';

/** A code for the shop's own till, and a button that takes it there. */
@Component({
  selector: 'promo-code',
  imports: [parts],
  host: { class: 'spread' },
  template: `
    <b>{{ code() }}</b>
    <ion-button fill="outline" (click)="device.copy_content(code())"><ng-content /></ion-button>
  `,
})
export class PromoCode {
  readonly code = input.required<string>();
  protected readonly device = inject(Device);
}
