import { Component, input } from '@angular/core';
import { isOn } from '../../../api/records';
import type { PersonRecord } from '../../records';

/** The consumer app on the person's devices, and whether it may notify. */
@Component({
  selector: 'installed-apps',
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 12px 24px;
      padding-block: 8px;
      font-size: 0.875rem;
    }
    section {
      display: flex;
      gap: 4px;
    }
    i {
      font-size: 1.25rem;
    }
    .push {
      display: flex;
      gap: 8px;
    }
    .on {
      color: var(--ion-color-success);
    }
    .off {
      color: var(--ion-color-danger);
    }
  `,
  template: `
    @for (app of apps; track app.name) {
      <section>
        <i [class]="app.icon" role="img" [attr.aria-label]="app.name"></i>
        <div>
          <p>{{ app.installed ? 'Installed' : 'Not Installed' }}</p>
          @if (app.installed) {
            <p class="push">
              @if (app.on) {
                <span class="on">Push On ({{ app.on }})</span>
              }
              @if (app.off) {
                <span class="off">Push Off ({{ app.off }})</span>
              }
            </p>
            @for (setting of app.settings; track setting.text) {
              @if (setting.count) {
                <p>{{ setting.text }} ({{ setting.count }})</p>
              }
            }
          }
        </div>
      </section>
    }
  `,
})
export class InstalledApps {
  readonly person = input.required<PersonRecord>();

  protected get apps() {
    const person = this.person();
    return [
      {
        name: 'iOS',
        icon: 'fab fa-apple',
        installed: isOn(person.is_ios_installed),
        on: Number(person.ios_push_on_count),
        off: Number(person.ios_push_off_count),
        settings: [
          { text: 'Time Sensitive ON', count: Number(person.time_sensitive_notifications_on_count) },
          { text: 'Scheduled Summary ON', count: Number(person.scheduled_summary_on_count) },
        ],
      },
      {
        name: 'Android',
        icon: 'fab fa-android',
        installed: isOn(person.is_android_installed),
        on: Number(person.android_push_on_count),
        off: Number(person.android_push_off_count),
        settings: [],
      },
    ];
  }
}
