import { booleanAttribute, Component, computed, input } from '@angular/core';
import { isOn, type Flag } from '../api/records';

export interface InstalledApps {
  is_ios_installed?: Flag;
  ios_push_on_count?: string | number;
  is_android_installed?: Flag;
  android_push_on_count?: string | number;
}

/** On how many devices a subscriber gets notifications. */
@Component({
  selector: 'apps-on',
  template: `
    @for (app of apps(); track app.name) {
      <i [class]="app.icon" role="img" [attr.aria-label]="app.name"></i>
      {{ told() ? 'Installed Push ON (' + app.count + ' device)' : 'ON (' + app.count + ')' }}&ngsp;
    }
  `,
})
export class AppsOn {
  readonly installed = input<InstalledApps>();

  /** In full, where there is room. */
  readonly told = input(false, { transform: booleanAttribute });

  readonly apps = computed(() => {
    const { is_ios_installed, ios_push_on_count, is_android_installed, android_push_on_count } = this.installed() ?? {};
    return [
      { name: 'iOS', icon: 'fab fa-apple', there: is_ios_installed, count: ios_push_on_count },
      { name: 'Android', icon: 'fab fa-android', there: is_android_installed, count: android_push_on_count },
    ].filter(({ there, count }) => isOn(there) && Number(count) > 0);
  });
}
