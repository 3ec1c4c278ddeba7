/*
 * Shows a section for iOS and one for Android, made by appsOf from the counts in the person's
 * record. A platform without the app stays in the list and says so, unlike in AppsOn, which leaves
 * it out. The further settings are drawn under iOS alone, and only if the app is installed there.
 */
import { Component, computed, input } from '@angular/core';
import { parts } from '../../../ui/parts';
import { appsOf } from '../../apps-on';
import type { PersonRecord } from '../../records';

/** The consumer app on the person's devices, and whether it may notify. */
@Component({
  selector: 'installed-apps',
  imports: [parts],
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
  `,
  template: `
    @for (app of apps(); track app.name) {
      <section>
        <i [class]="app.icon" role="img" [attr.aria-label]="app.name"></i>
        <div>
          <p>{{ app.installed ? 'Installed' : 'Not Installed' }}</p>
          @if (app.installed) {
            <p class="push">
              @if (app.on) {
                <ion-text color="success">Push On ({{ app.on }})</ion-text>
              }
              @if (app.off) {
                <ion-text color="danger">Push Off ({{ app.off }})</ion-text>
              }
            </p>
            @for (setting of app.name === 'iOS' ? settings() : []; track setting.text) {
              <p>{{ setting.text }} ({{ setting.count }})</p>
            }
          }
        </div>
      </section>
    }
  `,
})
export class InstalledApps {
  readonly person = input.required<PersonRecord>();

  /**
   * Computed from the person input, so a reloaded record brings new counts by itself.
   */
  protected readonly apps = computed(() => appsOf(this.person()));

  /** What else an iPhone may tell. */
  protected readonly settings = computed(() => {
    // The counts go through Number before they are judged: '2' becomes 2 and stays, '0' becomes 0
    // and drops out. A missing count becomes NaN, which is falsy and drops out as well.
    const { time_sensitive_notifications_on_count: sensitive, scheduled_summary_on_count: summary } = this.person();
    return [
      { text: 'Time Sensitive ON', count: Number(sensitive) },
      { text: 'Scheduled Summary ON', count: Number(summary) },
    ].filter(({ count }) => count);
  });
}
