import type { Api } from '../api/api';
import { isOn, type Flag, type Reply } from '../api/records';
import { isEmail } from '../text/email';
import { phone } from '../text/formats';
import { wait } from '../wait';
import type { ContactDraft } from './contact-draft';

/** What is typed of a customer and looked up while it is typed. */
export type TypedField = 'name' | 'email' | 'phone';

interface Lookup {
  endpoint: string;
  key: string;
  /** What to ask about; empty until it is complete. */
  value: (draft: ContactDraft) => string;
  /** The warning, if there is one. */
  note: (reply: LookupReply) => string;
  /** Held for a doubtful value, and given up once another one is fine. */
  ignored?: 'email_spam_ignore' | 'cell_spam_ignore';
}

interface LookupReply extends Reply {
  email_check_data?: { is_email_unsubscribe?: Flag; is_email_already_verified?: Flag };
  phone_check_data?: { is_cell_phone_stopped?: Flag; is_phone_already_verified?: Flag };
  subsc_cust_list_data?: unknown[] | null;
}

const lookups: Record<TypedField, Lookup> = {
  name: {
    endpoint: 'get_subs_cust_search_list',
    key: 'searchby',
    value: ({ b_name }) => b_name.trim(),
    note: ({ subsc_cust_list_data }) => (subsc_cust_list_data?.length ? 'This name is found in existing records' : ''),
  },
  email: {
    endpoint: 'check_cust_subs_email_status',
    key: 'email',
    value: ({ b_email }) => (isEmail(b_email.trim()) ? b_email.trim() : ''),
    note: ({ email_check_data: found, message = '' }) =>
      isOn(found?.is_email_unsubscribe) || isOn(found?.is_email_already_verified) ? message : '',
    ignored: 'email_spam_ignore',
  },
  phone: {
    endpoint: 'check_cust_subs_phone_status',
    key: 'phone',
    value: ({ b_cell_phone }) => (phone(b_cell_phone).length === 12 ? phone(b_cell_phone) : ''),
    note: ({ phone_check_data: found, message = '' }) =>
      isOn(found?.is_cell_phone_stopped) || isOn(found?.is_phone_already_verified) ? message : '',
    ignored: 'cell_spam_ignore',
  },
};

/** Asks the server what it knows of a typed name, address or number. Its warnings never block anything. */
export class TypedContact {
  private readonly notes: { [field in TypedField]?: { value: string; text: string } } = {};
  private readonly newest: { [field in TypedField]?: symbol } = {};

  constructor(
    private readonly api: Api,
    private readonly draft: ContactDraft,
  ) {}

  /** The warning about what is typed now; one about an earlier value is none. */
  note(field: TypedField): string {
    const note = this.notes[field];
    return note?.value === lookups[field].value(this.draft) ? note.text : '';
  }

  async check(field: TypedField, stillHere: () => boolean): Promise<void> {
    const { endpoint, key, value, note, ignored } = lookups[field];
    const asked = value(this.draft);
    if (!asked) {
      return;
    }
    const check = (this.newest[field] = Symbol());
    const isMeant = () => asked === value(this.draft);
    // Somebody may still be typing.
    await wait(300);
    if (check !== this.newest[field] || !isMeant()) {
      return;
    }
    const reply = await this.api.request<LookupReply>(
      endpoint,
      { [key]: asked },
      { overlay: false, lasting: true, wanted: () => isMeant() && stillHere() },
    );
    if (!reply || !isMeant()) {
      return;
    }
    const text = note(reply);
    this.notes[field] = { value: asked, text };
    if (ignored && !text) {
      this.draft[ignored] = '';
    }
  }
}
