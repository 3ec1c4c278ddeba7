import { Directive } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import type { LogHistoryEntry } from '../log-history/log-history-entry';
import type { MailAbout } from '../modals/mail/mail';
import type { Contact } from '../person/contact';
import type { RecordLoader } from './record-loader';
import { SignedInPage } from './signed-in-page';

/**
 * A page about one record of the shop, beside which stands what has happened to it. Its template is a `record-frame`;
 * who changes the record calls `reload`, who only adds to its history `reloadHistory`.
 */
@Directive()
export abstract class RecordPage<T extends object> extends SignedInPage {
  abstract readonly shown: RecordLoader<T>;
  abstract readonly history: RecordLoader<LogHistoryEntry[]>;
  /** That of the list which it was opened from. */
  abstract get title(): string;

  /** Names the record itself, for who can't see what stands below. */
  get heading(): string {
    return '';
  }

  readonly reload = (): void => {
    this.reloadRecord();
    this.reloadHistory();
  };

  readonly reloadHistory = (): void => void this.history.reload();

  /** The history tells that it is on its way when the page is pulled down, and doesn't stay like the record. */
  protected readonly coversHistory: boolean = true;

  /** Pulled down. */
  refresh({ target }: RefresherCustomEvent): void {
    void target.complete();
    this.reloadRecord();
    void this.history.reload(this.coversHistory ? { cover: true } : undefined);
  }

  /** The page's own "Back", if that leads elsewhere than the phone's. */
  leave(): void {
    this.back();
  }

  protected reloadRecord(): void {
    void this.shown.reload();
  }

  protected override load(): void {
    void this.shown.enter();
    void this.history.enter();
  }

  /** The ways to reach whom the record is about; what comes of them is kept with the record, which `about` names. */
  protected contactWith(
    { customer_id = '', subscriber_id = '', name = '', phones = [], emails = {} }: Partial<Pick<Contact, 'customer_id' | 'subscriber_id' | 'name' | 'phones' | 'emails'>>,
    about: MailAbout,
  ): Contact {
    return {
      customer_id,
      subscriber_id,
      name,
      phones,
      emails,
      mail: { ...about, customer_id, subscriber_id, member_first_name: name },
      log: { about, done: this.reloadHistory },
      changed: this.reload,
    };
  }
}
