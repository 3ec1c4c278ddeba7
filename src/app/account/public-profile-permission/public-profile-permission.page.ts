import { Component, inject } from '@angular/core';
import type { ToggleCustomEvent } from '@ionic/angular';
import { isOn } from '../../core/api/records';
import { Actions } from '../../core/page/actions';
import { PageFrame } from '../../core/page/page-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { PhotoButton } from '../../core/photo/photo-button';
import { parts } from '../../core/ui/parts';
import { OwnPhoto } from '../own-photo';

/** What the shop may show of the user to its customers; each switch is saved at once. */
@Component({
  selector: 'app-public-profile-permission',
  imports: [parts, PageFrame, PhotoButton],
  styles: `
    ion-toggle small { display: block; color: var(--muted); }
    ion-toggle { overflow-wrap: anywhere; }
    photo-button { margin-block: 12px; }
  `,
  template: `
    <page-frame title="Public Profile">
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="back()"><i slot="start" class="fas fa-chevron-left" aria-hidden="true"></i>User</ion-button>
        </ion-buttons>
        <ion-buttons slot="end">
          <ion-button fill="solid" color="light" (click)="nav.go('edit-public-profile')">Edit</ion-button>
        </ion-buttons>
      </ion-toolbar>

      @if (common.user_data; as user) {
        <div class="narrow">
          <ion-list inset>
            @for (value of values; track value.name) {
              @if (user[value.name]) {
                <ion-item>
                  <ion-toggle [checked]="isOn(user[value.switch])" (ionChange)="save_public_profile_permission(value.name, $event)">
                    <small>{{ value.label }}</small> {{ user[value.name] }}
                  </ion-toggle>
                </ion-item>
              }
            }
            <ion-item>
              <photo-button slot="start" [image]="user.profile_img" (pressed)="photo.choose()" />
              @if (user.profile_img) {
                <ion-toggle [checked]="isOn(user.show_photo)" (ionChange)="save_public_profile_permission('photo', $event)">Photo</ion-toggle>
              } @else {
                <ion-label>Upload Photo</ion-label>
              }
            </ion-item>
          </ion-list>
        </div>
      }
    </page-frame>
  `,
})
export class PublicProfilePermissionPage extends SignedInPage {
  private readonly actions = inject(Actions);
  protected readonly photo = inject(OwnPhoto);
  protected readonly isOn = isOn;

  protected override readonly tab = 'usermenu';
  protected readonly values = [
    { name: 'firstname', switch: 'show_firstname', label: 'First Name' },
    { name: 'lastname', switch: 'show_lastname', label: 'Last Name' },
    { name: 'publicemail', switch: 'show_publicemail', label: 'Email' },
    { name: 'publicphone', switch: 'show_publicphone', label: 'Phone' },
    { name: 'title', switch: 'show_title', label: 'Title' },
    { name: 'certification', switch: 'show_certification', label: 'Certification' },
  ] as const;

  protected async save_public_profile_permission(
    type: (typeof this.values)[number]['name'] | 'photo',
    { target, detail: { checked } }: ToggleCustomEvent,
  ): Promise<void> {
    const permission = { [`show_${type}`]: checked ? '1' : '0' };
    const saved = await this.actions.do({
      endpoint: 'save_public_profile_permission',
      row: type,
      data: { type, ...permission },
      done: () => {
        Object.assign(this.common.user_data!, permission);
        void this.session.refresh();
      },
    });
    if (!saved) {
      target.checked = !checked;
    }
  }

  protected override back(): void {
    void this.nav.go('user-account');
  }
}
