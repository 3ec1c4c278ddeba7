import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import type { SessionReply } from '../../core/api/records';
import { ApplicationStorage } from '../../core/common/application-storage';
import { Common } from '../../core/common/common';
import type { IncomingCall } from '../../core/common/state/calls.state';
import { Live } from '../../core/live/live';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays } from '../../core/overlays/overlays';
import { ContactActions } from '../../core/person/contact-actions';
import { Session } from '../../core/session/session';
import { SignInSettings } from '../../core/session/sign-in-settings';
import { OpenWork } from '../open-work';
import { TaskReturn } from './task-return';

/** Whom a call is with. Without a shop it is the one that the user works in. */
export type Caller = Omit<IncomingCall, 'call'>;

/** Leads from a call to the person and to the texts with the number, in the shop that the call belongs to. */
@Injectable({ providedIn: 'root' })
export class CallerPages {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly contact = inject(ContactActions);
  private readonly live = inject(Live);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);
  private readonly session = inject(Session);
  private readonly settings = inject(SignInSettings);
  private readonly storage = inject(ApplicationStorage);
  private readonly task = inject(TaskReturn);
  private readonly work = inject(OpenWork);
  private isUnderWay = false;

  openPerson(caller: Caller): Promise<void> {
    return this.inShopOf(caller, () => this.showPerson(caller));
  }

  openTexts({ from_phone = '', ...caller }: Caller): Promise<void> {
    return this.inShopOf(caller, async (changed) => {
      if (changed) {
        // The number is looked up first, and the page on screen is still the other shop's.
        await this.nav.go('dashboard');
      }
      await this.contact.converse(from_phone);
    });
  }

  private async showPerson({ customer_id, subscriber_id, from_phone = '' }: Caller): Promise<void> {
    if (customer_id || subscriber_id) {
      await this.nav.go('cust-subs-profile', { customer_id, subscriber_id });
      return;
    }
    if (from_phone) {
      Object.assign(this.common.main_scope_data, {
        customer_search_keyword: from_phone,
        customer_search_keyword_type: 'phone',
      });
    }
    await this.nav.go('customers');
  }

  private async inShopOf({ owner_id, location_id }: Caller, open: (changed: boolean) => Promise<void>): Promise<void> {
    if (this.isUnderWay) {
      return;
    }
    this.isUnderWay = true;
    try {
      const { user_data } = this.common;
      const isHere = String(owner_id) === String(user_data?.owner_id) && String(location_id) === String(user_data?.location_id);
      if (!(await this.work.mayLeave())) {
        return;
      }
      if (!owner_id || !location_id || isHere) {
        await open(false);
      } else {
        await this.changeShop(owner_id, location_id, () => open(true));
      }
    } finally {
      this.isUnderWay = false;
    }
  }

  private async changeShop(owner_id: string, location_id: string, open: () => Promise<void>): Promise<void> {
    const session = this.api.session;
    const login_data = this.api.addDeviceIdOsType(
      { masterstaff_username: this.common.user_data?.masterstaff_username, owner_id, location_id },
      await this.storage.get('PUSHWOOSH_TOKEN_KEY'),
    );
    this.overlays.showLoading();
    const reply = await this.api
      .post<SessionReply>('login_with_assigned_shop_id', {
        post_data: { login_type: 'change_shop_incoming_call_case', login_data },
      })
      .catch(() => null);
    this.overlays.hideLoading();
    if (!reply || session !== this.api.session) {
      return;
    }
    if (reply.status !== 'success') {
      await this.settings.remove_keychain_key_saved();
      this.overlays.show_toast_success_error_msg({ message: reply.message, status: 'error' });
      return;
    }
    await this.session.begin(reply);
    void this.settings.keepAndTell(reply);
    this.live.changeShop();
    await open();
    this.task.forgetSoon();
  }
}
