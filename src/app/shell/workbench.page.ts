import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Pictures } from '../core/modals/pictures/pictures';
import { PrivateHeaderTopBar } from '../core/page/bars';
import { SignedInPage } from '../core/page/signed-in-page';
import { ReadMore } from '../core/ui/read-more';

/**
 * For developers: shared parts whose own pages are still to come. Each goes from here when its page is there.
 * How rewards work is told of the person opened last.
 */
@Component({
  selector: 'app-workbench',
  imports: [IonButton, IonCard, IonContent, IonHeader, IonToolbar, PrivateHeaderTopBar, ReadMore],
  template: `
    <ion-header>
      <ion-toolbar class="top-bar"><private-header-top-bar page_title="Workbench" /></ion-toolbar>
    </ion-header>
    <ion-content>
      <ion-card><read-more [text]="text" [maxLength]="scope.show_character_count" [showToggleButton]="true" /></ion-card>
      <ion-card class="spread">
        <ion-button fill="outline" (click)="pictures.view('assets/imgs/dash.svg')">Picture</ion-button>
        <ion-button fill="outline" (click)="explainRewards()">How rewards work</ion-button>
      </ion-card>
    </ion-content>
  `,
})
export class WorkbenchPage extends SignedInPage {
  protected readonly pictures = inject(Pictures);
  protected readonly text =
    'The front left tire loses air over the week, the radio keeps its own time, and since last Thursday there is a smell of <b>burnt toast</b> whenever the heater runs.';

  protected explainRewards(): void {
    void this.modals.open(
      () => import('../core/modals/how-reward-work.modal').then((m) => m.HowRewardWorkModal),
      {},
      { kind: 'sheet' },
    );
  }
}
