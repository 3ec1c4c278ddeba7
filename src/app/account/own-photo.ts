/*
 * Opens the photo chooser for the signed-in user, with the current image and the endpoints for
 * upload and removal. A saved change refreshes the session, so the pages don't have to update the
 * photo themselves.
 */
import { inject, Injectable } from '@angular/core';
import { Common } from '../core/common/common';
import { Photos } from '../core/photo/photos';
import { Session } from '../core/session/session';

/** The signed-in user's photo, as the account's pages change it. */
@Injectable({ providedIn: 'root' })
export class OwnPhoto {
  private readonly common = inject(Common);
  private readonly photos = inject(Photos);
  private readonly session = inject(Session);

  choose(): void {
    // Read at each call, so the ids belong to whoever is signed in now. Without user data both are
    // undefined.
    const { uid, owner_id } = this.common.user_data ?? {};
    this.photos.open_image_choose_options({
      image: this.common.main_scope_data.profile_img,
      upload: { endpoint: 'upload_user_photo_webview', unplaced: true },
      removal: {
        question: 'Are you sure you want to remove your profile photo?',
        endpoint: 'remove_user_photo',
        data: { uid, owner_id, type: 'own' },
        unplaced: true,
      },
      saved: () => void this.session.refresh(),
    });
  }
}
