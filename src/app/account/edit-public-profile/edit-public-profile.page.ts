/*
 * Edits the name, contact details and job texts kept in the user's public profile. The form starts
 * from the signed-in user's data and has a check for each field that must be filled in or well
 * formed. Saving sends the trimmed values and, once they are stored, hands the same values to the
 * session before going back. Removing the photo is a separate action that takes effect without
 * saving the form.
 */
import { Component, inject } from '@angular/core';
import { Actions } from '../../core/page/actions';
import { EditFrame } from '../../core/page/edit-frame';
import { textsOf } from '../../core/page/form';
import { FormFault } from '../../core/page/form-fields';
import { SignedInPage } from '../../core/page/signed-in-page';
import { TextFields, trimmed } from '../../core/page/text-fields';
import { isEmail } from '../../core/text/email';
import { isWholePhone } from '../../core/text/formats';
import { parts } from '../../core/ui/parts';

/** What customers read of the user, as far as the permissions let them. */
@Component({
  selector: 'app-edit-public-profile',
  imports: [parts, EditFrame, FormFault, TextFields],
  template: `
    <edit-frame title="Public Profile" back="Cancel" [form]="form" [over]="session" (left)="back()" (saved)="save_public_profile()">
      <text-fields [form]="form" [fields]="fields.who" />
      <form-fault [form]="form" [of]="['firstname', 'lastname', 'publicemail']" />
      <text-fields [form]="form" [fields]="fields.phone" />
      <form-fault [form]="form" [of]="['publicphone']" />
      <text-fields [form]="form" [fields]="fields.job">
        @if (common.user_data?.profile_img; as photo) {
          <ion-item>
            <ion-avatar slot="start"><img [src]="photo" alt="" /></ion-avatar>
            <ion-button slot="end" fill="outline" (click)="confirm_remove_user_photo()">Remove Photo</ion-button>
          </ion-item>
        }
      </text-fields>
    </edit-frame>
  `,
})
export class EditPublicProfilePage extends SignedInPage {
  private readonly actions = inject(Actions);

  protected override readonly tab = 'usermenu';

  /**
   * The names have to match the keys read into the form below. "as const" keeps them and the kinds
   * as literal types rather than plain strings.
   */
  protected readonly fields = {
    who: [
      { name: 'firstname', label: 'First Name', kind: 'name' },
      { name: 'lastname', label: 'Last Name', kind: 'name' },
      { name: 'publicemail', label: 'Email', kind: 'email', placeholder: 'Your Email' },
    ],
    phone: [{ name: 'publicphone', label: 'Phone', kind: 'phone' }],
    job: [
      { name: 'title', label: 'Title', kind: 'name', placeholder: 'STAFF TITLE' },
      { name: 'certification', label: 'Certification', kind: 'name', placeholder: 'CERTIFICATION' },
    ],
  } as const;

  /**
   * A check returns its message when the field is wrong and false when it is fine. Title and
   * certification have no check, so both may stay empty.
   */
  protected readonly form = this.formOf(
    () => textsOf(this.common.user_data, 'firstname', 'lastname', 'publicemail', 'publicphone', 'title', 'certification'),
    {
      // Trimmed first, so a name of nothing but spaces is refused.
      firstname: ({ firstname }) => !firstname.trim() && 'Enter your first name.',
      lastname: ({ lastname }) => !lastname.trim() && 'Enter your last name.',
      publicemail: ({ publicemail }) => !isEmail(publicemail.trim()) && 'Enter a valid email address.',
      // The phone is optional: an empty one passes, while a number begun has to be complete.
      publicphone: ({ publicphone }) =>
        !!publicphone && !isWholePhone(publicphone) && 'Enter all ten digits of the phone number.',
    },
  );

  protected save_public_profile(): void {
    const { uid, owner_id } = this.common.user_data ?? {};
    // Taken once, so that the request and the session get the same trimmed texts.
    const profile = trimmed(this.form.values);
    void this.actions.do({
      endpoint: 'save_public_profile_data',
      unplaced: true,
      data: { uid, owner_id, ...profile },
      // The full name is put together here from its two parts, so that it doesn't keep the old
      // spelling after a change: "Ann" and "Lee" give "Ann Lee".
      saved: () => this.session.accept({ ...profile, name: `${profile.firstname} ${profile.lastname}` }),
      done: () => this.back(),
    });
  }

  protected confirm_remove_user_photo(): void {
    // The question comes with the action, so the request depends on the user's answer to it.
    void this.actions.do({
      ask: { message: 'Are you sure to remove?' },
      endpoint: 'remove_user_photo',
      // An empty image is what the template's condition treats as no photo, so the picture and its
      // button have nothing to show.
      saved: () => this.session.accept({ profile_img: '' }),
      // Fetches the session anew after the removal; the page stays open, unlike after saving the
      // profile.
      done: () => void this.session.refresh(),
    });
  }

  protected override back(): void {
    void this.nav.go('public-profile-permission');
  }
}
