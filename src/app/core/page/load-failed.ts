import { Component, output } from '@angular/core';
import { parts } from '../ui/parts';

/** Stands where a list or record should be when the server could not be reached. */
@Component({
  selector: 'load-failed',
  imports: [parts],
  template: `
    <div class="empty" role="status">
      <i class="fas fa-plug" aria-hidden="true"></i>
      <p>This could not be loaded.</p>
      <ion-button color="light" (click)="again.emit()">Try again</ion-button>
    </div>
  `,
})
export class LoadFailed {
  readonly again = output();
}
