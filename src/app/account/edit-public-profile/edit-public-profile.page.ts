import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Actions } from '../../core/page/actions';
import { EditFrame } from '../../core/page/edit-frame';
import { textsOf } from '../../core/page/form';
import { FormFault } from '../../core/page/form-fields';
import { SignedInPage } from '../../core/page/signed-in-page';
import { isEmail } from '../../core/text/email';
import { isWholePhone } from '../../core/text/formats';
import { MaskDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';

/** What customers read of the user, as far as the permissions let them. */
@Component({
  selector: 'app-edit-public-profile',
  imports: [parts, EditFrame, FormFault, FormsModule, MaskDirective],
  templateUrl: './edit-public-profile.page.html',
})
export class EditPublicProfilePage extends SignedInPage {
  private readonly actions = inject(Actions);

  protected override readonly tab = 'usermenu';

  protected readonly form = this.formOf(
    () => textsOf(this.common.user_data, 'firstname', 'lastname', 'publicemail', 'publicphone', 'title', 'certification'),
    {
      firstname: ({ firstname }) => !firstname.trim() && 'Enter your first name.',
      lastname: ({ lastname }) => !lastname.trim() && 'Enter your last name.',
      publicemail: ({ publicemail }) => !isEmail(publicemail.trim()) && 'Enter a valid email address.',
      publicphone: ({ publicphone }) =>
        !!publicphone && !isWholePhone(publicphone) && 'Enter all ten digits of the phone number.',
    },
  );

  protected save_public_profile(): void {
    const { uid, owner_id } = this.common.user_data ?? {};
    const { firstname, lastname, publicemail, title, certification, publicphone } = this.form.values;
    const profile = {
      firstname: firstname.trim(),
      lastname: lastname.trim(),
      publicemail: publicemail.trim(),
      title: title.trim(),
      certification: certification.trim(),
      publicphone,
    };
    void this.actions.do({
      endpoint: 'save_public_profile_data',
      unplaced: true,
      data: { uid, owner_id, ...profile },
      saved: () => this.session.accept({ ...profile, name: `${profile.firstname} ${profile.lastname}` }),
      done: () => this.back(),
    });
  }

  protected confirm_remove_user_photo(): void {
    void this.actions.do({
      ask: { message: 'Are you sure to remove?' },
      endpoint: 'remove_user_photo',
      saved: () => this.session.accept({ profile_img: '' }),
      done: () => void this.session.refresh(),
    });
  }

  protected override back(): void {
    void this.nav.go('public-profile-permission');
  }
}
