import { inject, Injectable } from '@angular/core';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { readAsDataURL } from '../modals/pictures/data-url';
import { Pictures } from '../modals/pictures/pictures';
import { Overlays } from '../overlays/overlays';
import { Actions, type Deed } from '../page/actions';
import type { Reply } from '../api/records';
import { extensionOf, PictureSource } from './picture-source';

type Request = Pick<Deed<Reply>, 'endpoint' | 'data' | 'unplaced'>;

/** Somebody with a photo, and how the server is told of another one. */
export interface Portrait extends Pick<Deed<Reply>, 'saved' | 'done'> {
  /** Its address; empty when there is none. */
  image: string | undefined;
  /** Gets the picture as `profile_photo_data`. */
  upload: Request;
  /** Left out where a photo can only be exchanged. */
  removal?: Request & { question: string };
}

/** Where the photo of a customer or subscriber goes. */
export const personUpload = ({ customer_id, subscriber_id }: { customer_id: string; subscriber_id: string }): Request => ({
  endpoint: 'upload_cust_subs_profile_image_webView',
  data: { customer_id, subscriber_id },
});

const allowed = ['jpg', 'jpeg', 'png'];

/** Gives somebody a photo, cut to a square, or takes it away. */
@Injectable({ providedIn: 'root' })
export class Photos {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  private readonly pictures = inject(Pictures);
  private readonly source = inject(PictureSource);

  open_image_choose_options(portrait: Portrait): void {
    // The camera may keep the user away for long.
    const wanted = samePage(this.common);
    const ways = this.source.ways({
      upload: 'Upload Photo',
      allowed,
      file: (file) => this.take(file, portrait, wanted),
      photo: (path) => this.send(path, portrait, wanted),
    });
    const remove = { text: 'Remove Photo', when: !!portrait.image && !!portrait.removal, does: () => this.confirm_remove_photo(portrait) };
    void this.overlays.choose([...ways, remove]);
  }

  private async take(file: File, portrait: Portrait, wanted: () => boolean): Promise<void> {
    if (allowed.includes(extensionOf(file))) {
      await this.send(readAsDataURL(file), portrait, wanted);
    } else {
      this.overlays.show_toast_success_error_msg({ message: 'Only jpg/jpeg and png files are allowed!', status: 'error' });
    }
  }

  private async send(image: string | Promise<string>, { upload, saved, done }: Portrait, wanted: () => boolean): Promise<void> {
    const profile_photo_data = wanted() && (await this.pictures.crop(image, { square: true }));
    if (profile_photo_data && wanted()) {
      await this.actions.do({ ...upload, data: { profile_photo_data, ...upload.data }, saved, done });
    }
  }

  private confirm_remove_photo({ removal, saved, done }: Portrait): void {
    const { question, ...deed } = removal!;
    const ask = { message: question, no: 'Cancel', yes: "Yes, I'm Sure" };
    void this.actions.do({ ...deed, ask, saved, done });
  }
}
