/*
 * Shows a platform's icon with its device count when the app is installed there and notifications
 * are on for at least one device.
 */
import { Component, computed, input } from '@angular/core';
import { isOn } from '../core/api/records';
import type { InboxListItem } from './inbox-message';

/** On how many devices a new subscriber gets notifications. */
@Component({
  selector: 'apps-on',
  template: `
    @for (app of apps(); track app.name) {
      <i [class]="app.icon" role="img" [attr.aria-label]="app.name"></i> ON ({{ app.count }})&ngsp;
    }
  `,
})
export class AppsOn {
  readonly installed = input<InboxListItem['subscriber_app_installed_data']>();

  protected readonly apps = computed(() => {
    // The counts may be text or missing: '2' shows as ON (2), while '0' and undefined fail the
    // test, as NaN is not above 0.
    const { is_ios_installed, ios_push_on_count, is_android_installed, android_push_on_count } = this.installed() ?? {};
    return [
      { name: 'iOS', icon: 'fab fa-apple', there: is_ios_installed, count: ios_push_on_count },
      { name: 'Android', icon: 'fab fa-android', there: is_android_installed, count: android_push_on_count },
    ].filter(({ there, count }) => isOn(there) && Number(count) > 0);
  });
}
