/*
 * Lists the profile values that the user has filled in, each with a switch for showing it to
 * customers. The values array drives the template: an entry names the field in user_data, its
 * switch and the callback that saves it. A flip is sent to the server, the session takes over the
 * accepted value, and a refresh follows. The photo has a row of its own, which offers an upload
 * while there is no picture to show.
 */
import { Component, inject } from '@angular/core';
import { isOn } from '../../core/api/records';
import { Actions } from '../../core/page/actions';
import { PageFrame } from '../../core/page/page-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { PhotoButton } from '../../core/photo/photo-button';
import { EmailText } from '../../core/ui/email-text';
import { parts } from '../../core/ui/parts';
import { SavedToggle } from '../../core/ui/saved-toggle';
import { OwnPhoto } from '../own-photo';

/** What the shop may show of the user to its customers; each switch is saved at once. */
@Component({
  selector: 'app-public-profile-permission',
  imports: [parts, EmailText, PageFrame, PhotoButton, SavedToggle],
  styles: `
    small { display: block; color: var(--muted); }
    saved-toggle { overflow-wrap: anywhere; }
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
                  <saved-toggle [on]="isOn(user[value.switch])" [save]="value.save">
                    <small>{{ value.label }}</small> <email-text [address]="user[value.name]" />
                  </saved-toggle>
                </ion-item>
              }
            }
            <ion-item>
              <photo-button slot="start" [image]="user.profile_img" (pressed)="photo.choose()" />
              @if (user.profile_img) {
                <saved-toggle [on]="isOn(user.show_photo)" [save]="savePhoto">Photo</saved-toggle>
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
  /**
   * The template sees only members of the class, so the imported function needs a field here.
   */
  protected readonly isOn = isOn;

  protected override readonly tab = 'usermenu';
  /**
   * Ties a type to a callback that takes just the new state, which is all that saved-toggle
   * passes. It must stay above savePhoto and values, whose initialisers call it.
   */
  private readonly saving = (type: string) => (on: boolean) => this.save_public_profile_permission(type, on);
  protected readonly savePhoto = this.saving('photo');
  /**
   * Built once, so each switch keeps the same callback across renderings. The pair 'title',
   * 'Title' becomes name 'title', label 'Title' and switch 'show_title'. With as const these names
   * stay literal types, and the template's lookups in user_data can be checked by the compiler.
   */
  protected readonly values = (
    [
      ['firstname', 'First Name'],
      ['lastname', 'Last Name'],
      ['publicemail', 'Email'],
      ['publicphone', 'Phone'],
      ['title', 'Title'],
      ['certification', 'Certification'],
    ] as const
  ).map(([name, label]) => ({ name, label, switch: `show_${name}` as const, save: this.saving(name) }));

  /**
   * Turning off the title sends type 'title' with show_title '0'. The promise's boolean goes back
   * to the switch that asked for the saving.
   */
  private save_public_profile_permission(type: string, on: boolean): Promise<boolean> {
    const permission = { [`show_${type}`]: on ? '1' : '0' };
    return this.actions.do({
      endpoint: 'save_public_profile_permission',
      unplaced: true,
      row: type,
      data: { type, ...permission },
      // Takes over this one switch from the same object that was sent, so the session and the
      // request can't differ.
      saved: () => this.session.accept(permission),
      done: () => void this.session.refresh(),
    });
  }

  protected override back(): void {
    void this.nav.go('user-account');
  }
}
