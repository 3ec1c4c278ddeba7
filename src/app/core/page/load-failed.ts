import { Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** Stands where a list or record should be when the server could not be reached. */
@Component({
  selector: 'load-failed',
  imports: [IonButton],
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
