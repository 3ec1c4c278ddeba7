import { booleanAttribute, Component, computed, input } from '@angular/core';
import { isOn } from '../api/records';
import type { AppInstalls } from './records';

/** The shop's app on somebody's phones, and on how many of them it may notify. */
export const appsOf = (who: AppInstalls) => [
  {
    name: 'iOS',
    icon: 'fab fa-apple',
    installed: isOn(who.is_ios_installed),
    on: Number(who.ios_push_on_count),
    off: Number(who.ios_push_off_count),
  },
  {
    name: 'Android',
    icon: 'fab fa-android',
    installed: isOn(who.is_android_installed),
    on: Number(who.android_push_on_count),
    off: Number(who.android_push_off_count),
  },
];

/** On how many devices a subscriber gets notifications. */
@Component({
  selector: 'apps-on',
  template: `
    @for (app of apps(); track app.name) {
      <i [class]="app.icon" role="img" [attr.aria-label]="app.name"></i>
      {{ told() ? 'Installed Push ON (' + app.on + ' device)' : 'ON (' + app.on + ')' }}&ngsp;
    }
  `,
})
export class AppsOn {
  readonly installed = input<AppInstalls>();

  /** In full, where there is room. */
  readonly told = input(false, { transform: booleanAttribute });

  readonly apps = computed(() => appsOf(this.installed() ?? {}).filter(({ installed, on }) => installed && on > 0));
}
