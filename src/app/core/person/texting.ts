import { inject, Injectable } from '@angular/core';
import { Api } from '../api/api';
import type { Reply } from '../api/records';
import type { TextFiling } from '../common/state/chat.state';
import { AreaModals } from '../modals/area-modals';
import { Modals } from '../modals/modals';
import { Navigation } from '../navigation/navigation';

export interface TextOptions {
  /** What the text is filed under, and begins with. */
  filed?: Partial<TextFiling>;
  /** A conversation opens over the page. Else it takes the page's place and leads back. */
  overPage?: boolean;
  /** A new text leads back, too. */
  backHere?: boolean;
}

interface PhoneCheck extends Reply {
  /** The conversation that exists with this number, if any. */
  chat_id?: string;
  phone_status?: string;
}

/** Leads to the texts with somebody, or to a new one. */
@Injectable({ providedIn: 'root' })
export class Texting {
  private readonly api = inject(Api);
  private readonly nav = inject(Navigation);
  private readonly modals = inject(Modals);
  private readonly areaModals = inject(AreaModals);

  /** Opens the conversation with a number, or a new one to it. */
  async open(phone: string, { filed, overPage, backHere = !overPage }: TextOptions = {}): Promise<void> {
    const found = await this.check_phone_carrier(phone);
    if (!found) {
      return;
    }
    const { chat_id, phone_status } = found;
    if (!chat_id) {
      void this.nav.go('create-chat', {}, { backHere, hand: { ...filed, send_text_sms_data: { name: phone, phone, phone_status } } });
    } else if (overPage) {
      void this.modals.open(this.areaModals.sms_chat_details, { chat_id, filed });
    } else {
      void this.nav.go('chat-details', { chat_id }, { backHere: true, hand: filed });
    }
  }

  /** Looks a number up before a text conversation with it is opened. */
  check_phone_carrier(phone: string): Promise<PhoneCheck | null> {
    return this.api.request<PhoneCheck>(
      'check_phone_carrier',
      { phone },
      { other: 'blocked' },
    );
  }
}
