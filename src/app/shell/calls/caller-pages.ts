import { inject, Injectable } from '@angular/core';
import { Common } from '../../core/common/common';
import type { IncomingCall } from '../../core/common/state/calls.state';
import { Navigation } from '../../core/navigation/navigation';
import { OpenWork } from '../../core/navigation/open-work';
import { Texting } from '../../core/person/texting';
import { ShopChange } from './shop-change';

/** Whom a call is with. Without a shop it is the one that the user works in. */
export type Caller = Omit<IncomingCall, 'call'>;

/** Leads from a call to the person and to the texts with the number, in the shop that the call belongs to. */
@Injectable({ providedIn: 'root' })
export class CallerPages {
  private readonly common = inject(Common);
  private readonly nav = inject(Navigation);
  private readonly shops = inject(ShopChange);
  private readonly texting = inject(Texting);
  private readonly work = inject(OpenWork);
  private isUnderWay = false;

  openPerson(caller: Caller): Promise<void> {
    return this.inShopOf(caller, (changed) => this.showPerson(caller, !changed));
  }

  openTexts({ from_phone = '', ...caller }: Caller): Promise<void> {
    return this.inShopOf(caller, async (changed) => {
      if (changed) {
        // The number is looked up first, and the page on screen is still the other shop's.
        await this.nav.go('dashboard');
      }
      await this.texting.open(from_phone);
    });
  }

  /** The page on screen may be another shop's, to which nothing leads back. */
  private async showPerson({ customer_id, subscriber_id, from_phone = '' }: Caller, backHere: boolean): Promise<void> {
    if (customer_id || subscriber_id) {
      await this.nav.go('cust-subs-profile', { customer_id, subscriber_id }, { backHere });
      return;
    }
    const hand = { customer_search_keyword: from_phone, customer_search_keyword_type: 'phone' } as const;
    await this.nav.go('customers', {}, { backHere, ...(from_phone && { hand }) });
  }

  private async inShopOf({ owner_id, location_id }: Caller, open: (changed: boolean) => Promise<void>): Promise<void> {
    if (this.isUnderWay) {
      return;
    }
    this.isUnderWay = true;
    try {
      const { user_data } = this.common;
      const isHere = String(owner_id) === String(user_data?.owner_id) && String(location_id) === String(user_data?.location_id);
      const changes = !!owner_id && !!location_id && !isHere;
      if (!(await this.work.mayLeave({ to: changes ? 'app' : 'page' }))) {
        return;
      }
      if (changes) {
        await this.shops.change(owner_id, location_id, () => open(true));
      } else {
        await open(false);
      }
    } finally {
      this.isUnderWay = false;
    }
  }
}
