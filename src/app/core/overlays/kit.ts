import { inject, Injectable } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { ToastController } from '@ionic/angular/toast-controller';
import { addIcons } from 'ionicons';
import { closeCircleOutline } from 'ionicons/icons';

addIcons({ closeCircleOutline });

/** What the kit shows over a page. No first page needs it, so it is loaded on its own. */
@Injectable({ providedIn: 'root' })
export class Kit {
  readonly alerts = inject(AlertController);
  readonly loadings = inject(LoadingController);
  readonly modals = new ModalController();
  readonly sheets = inject(ActionSheetController);
  readonly toasts = inject(ToastController);
}
