import { inject, Injectable } from '@angular/core';
import { Api, reasonOf } from '../../core/api/api';
import { ApplicationStorage } from '../../core/common/application-storage';
import { Common } from '../../core/common/common';
import { samePage } from '../../core/common/same-page';
import { Live } from '../../core/live/live';
import { Modals } from '../../core/modals/modals';
import { Overlays } from '../../core/overlays/overlays';
import { Session } from '../../core/session/session';
import { SignInSettings } from '../../core/session/sign-in-settings';
import { TaskReturn } from './task-return';

/** Signs the user in to another shop of his. Who is on the line stays there. */
@Injectable({ providedIn: 'root' })
export class ShopChange {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly live = inject(Live);
  private readonly modals = inject(Modals);
  private readonly overlays = inject(Overlays);
  private readonly session = inject(Session);
  private readonly settings = inject(SignInSettings);
  private readonly storage = inject(ApplicationStorage);
  private readonly task = inject(TaskReturn);

  /** `open` shows the first page there. A refusal is told, and the user stays where he is. */
  async change(owner_id: string, location_id: string, open: () => Promise<void>): Promise<void> {
    const session = this.api.session;
    const stillHere = samePage(this.common);
    const login_data = this.api.addDeviceIdOsType(
      { masterstaff_username: this.common.user_data?.masterstaff_username, owner_id, location_id },
      await this.storage.get('PUSHWOOSH_TOKEN_KEY'),
    );
    const reply = await this.api.waitFor(() =>
      this.session.ask('login_with_assigned_shop_id', { login_type: 'change_shop_incoming_call_case', login_data }),
    );
    // Who has gone on without waiting stays in his shop.
    if (!reply || session !== this.api.session || !stillHere()) {
      return;
    }
    if (reply.status !== 'success') {
      await this.settings.remove_keychain_key_saved();
      this.overlays.show_toast_success_error_msg({ message: reasonOf(reply), status: 'error' });
      return;
    }
    await this.session.begin(reply);
    this.modals.hideAll();
    void this.settings.keepAndTell(reply);
    this.live.changeShop();
    await open();
    this.task.forgetSoon();
  }
}
