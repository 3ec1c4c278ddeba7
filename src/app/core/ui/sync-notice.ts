import { Component, input } from '@angular/core';

/** Says above the tabs why a record may be missing or old: the shop's own software hands its records over with a delay. */
@Component({
  selector: 'sync-notice',
  styles: `
    :host {
      display: flex;
      gap: 8px;
      max-height: 33vh;
      padding: 8px 14px;
      overflow-y: auto;
      background: var(--note);
      font-size: 0.8125rem;
      line-height: 1.3;
    }
    i { padding-top: 2px; }
  `,
  template: `<i [class]="icon()" aria-hidden="true"></i><p><ng-content /></p>`,
})
export class SyncNotice {
  readonly icon = input('fas fa-exclamation-triangle');
}
