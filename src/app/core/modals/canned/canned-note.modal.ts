import { Component, inject, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemDivider } from '@ionic/angular/ion-item-divider';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Overlays } from '../../overlays/overlays';
import { Modals } from '../modals';
import { CannedTexts, type CannedText } from './canned-texts';

/** Chooses one of the shop's canned notes. */
@Component({
  selector: 'app-canned-note-options',
  imports: [IonButton, IonButtons, IonContent, IonHeader, IonItem, IonItemDivider, IonLabel, IonList, IonSpinner, IonTitle, IonToolbar],
  styles: `
    .off {
      visibility: hidden;
    }
  `,
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button aria-label="Close" (click)="modals.close()"><i class="fas fa-times" aria-hidden="true"></i></ion-button>
        </ion-buttons>
        <ion-title>Select Canned Note</ion-title>
        <ion-buttons slot="end">
          <ion-button fill="solid" color="primary" [disabled]="!chosen" (click)="modals.close(chosen?.content)">Add</ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      @if (loading) {
        <ion-spinner aria-label="Loading" />
      }
      @if (texts.length) {
        <ion-item-divider><ion-label>Select Internal Note To Add</ion-label></ion-item-divider>
        <ion-list inset>
          @for (text of texts; track text.id) {
            <ion-item button [detail]="false" (click)="chosen = text">
              <i slot="start" class="fas fa-check" [class.off]="text !== chosen" role="img" aria-label="Chosen"></i>
              <ion-label>{{ text.title }}</ion-label>
            </ion-item>
          }
        </ion-list>
      }
    </ion-content>
  `,
})
export class CannedNoteModal implements OnInit {
  protected readonly modals = inject(Modals);
  private readonly canned = inject(CannedTexts);
  private readonly overlays = inject(Overlays);

  protected texts: CannedText[] = [];
  protected chosen: CannedText | null = null;
  protected loading = true;

  async ngOnInit(): Promise<void> {
    const texts = await this.canned.load('', {
      on: {
        empty_list: ({ message }) => {
          void this.modals.close();
          this.overlays.show_toast_success_error_msg({ message, status: 'error' });
        },
      },
    });
    this.texts = texts ?? [];
    this.loading = false;
  }
}
