/*
 * Base for the pages on which a person's points are shown and managed; a subclass supplies the
 * program and the way an entry becomes lines. Loading goes person first, then history, and the
 * history's reply also brings the standing. A counter lets a newer load overrule an older one, and
 * a cover hides the page until the current one has ended. Changes run through one method that
 * renews the person afterwards, and an event handler reloads the page when it hears that the
 * profile is to be refreshed.
 */
import { Directive, inject } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { isOn, listOf, type Reply } from '../../core/api/records';
import { offered, warning, type MenuEntry } from '../../core/overlays/overlays';
import { Actions, type Deed } from '../../core/page/actions';
import { ListFrame } from '../../core/page/list-frame';
import type { RowAction } from '../../core/page/list-row';
import { LoadFailed } from '../../core/page/load-failed';
import { LongList } from '../../core/page/long-list';
import { ConnectSearch } from '../../core/person/connect-search';
import { PersonFrame } from '../../core/person/person-frame';
import { PersonPage } from '../../core/person/person-page';
import { isDormant, type PersonRecord } from '../../core/person/records';
import { parts } from '../../core/ui/parts';
import { ProgramOffer } from '../../core/ui/program-card';
import { SavedToggle } from '../../core/ui/saved-toggle';
import { Invites } from '../../customers/open';
import { CheckOutButton } from '../check-out/check-out-button';
import { PointsBalance } from './points-balance';
import { PointsRow } from './points-row';
import type { PointsLine, PointsProgram, Standing } from './program';

/** What the template of such a page holds. */
export const pointsParts = [
  parts, CheckOutButton, ListFrame, LoadFailed, LongList, PersonFrame, PointsBalance, PointsRow, ProgramOffer, SavedToggle,
] as const;

/** A way on for somebody who can't take part yet, and why he can't. */
interface Way extends MenuEntry<PersonRecord> {
  icon: string;
  why?: (person: PersonRecord) => string;
}

/**
 * A dormant person reads "activated and connected", anyone else just "connected".
 */
const missingFirst = (person: PersonRecord) =>
  `Subscriber is required to be ${isDormant(person) ? 'activated and ' : ''}connected to their customer account on file before they can enroll in the rebate program to start earning rebate balance.`;

/** What a person has saved up in one of the shop's programs: standing, balance and history, and what can be done with them. */
@Directive()
export abstract class PointsPage<Row extends object> extends PersonPage {
  /**
   * A method and not an abstract field, because the fields below need the program while the base
   * class is still being built. An override therefore must not use fields of its own subclass:
   * they aren't set yet.
   */
  protected abstract programOf(): PointsProgram;
  protected readonly program = this.programOf();
  protected abstract readonly lines: (entry: Row) => PointsLine[];
  protected readonly actions: RowAction<Row>[] = [];
  protected override readonly section = this.program.section;

  private readonly deeds = inject(Actions);
  private readonly invites = inject(Invites);
  private readonly search = inject(ConnectSearch);
  protected readonly isOn = isOn;

  /** All shows at once: a balance that comes late would push away what one is about to tap. */
  protected covered = true;
  /** The person has come. */
  protected isLoaded = false;
  protected standing: Standing = {};
  /**
   * Number of the latest load; a load that finds a higher number here has been overtaken.
   */
  private round = 0;

  protected override readonly hears = { 'CUSTOMER:refresh-customer-profile-page': () => void this.reload() };

  protected readonly list = this.pagedList<Row>({
    endpoint: this.program.list.endpoint,
    body: () => this.ids,
    rows: this.program.list.rows,
    more: this.program.list.more,
    allRows: '',
    // The standing has no request of its own, so a person whose history isn't loaded keeps an
    // empty one.
    took: (reply) => (this.standing = this.program.standing(reply as Record<string, string>)),
    refused: () => this.refused(),
  });

  protected readonly ways: Way[] = [
    {
      text: 'Send Email Invite',
      icon: 'fas fa-envelope',
      when: (person) => this.mayEnroll(person),
      does: (person) => void this.invites.byEmail(person),
    },
    {
      text: 'Manually Enroll',
      icon: 'fas fa-user-plus',
      // Narrower than the email invite: someone who is only a customer, without a subscriber
      // account, can be invited but not enrolled by hand.
      when: (person) => this.mayEnroll(person) && !isOn(person.is_standalone_cust),
      does: (person) => this.confirm_manually_enroll_customer(person),
    },
    {
      text: 'Connect To Customer Account',
      icon: 'fas fa-link',
      why: missingFirst,
      // Only for an active subscriber; a dormant one gets the next entry instead, as the account
      // has to be verified before it can be connected.
      when: (person) => this.lacksRecord(person) && !isDormant(person),
      does: (person) => this.search.open_customer_connect_search_options(person),
    },
    {
      text: 'Verify Subscriber First',
      icon: 'fas fa-user-check',
      // Offered whether or not the program needs a record, but the reason speaks of a missing
      // connection, so it stays empty where none is needed.
      why: (person) => (this.program.needsRecord ? missingFirst(person) : ''),
      when: (person) => isOn(person.is_standalone_subs) && isDormant(person),
      does: () => this.openProfile(),
    },
    {
      text: 'How does this work?',
      icon: 'fas fa-question-circle',
      why: () => `Answers to ${this.program.name.toLowerCase()} program questions`,
      when: (person) => !this.isEnrolled(person),
      does: () => void this.modals.open(() => import('../../core/modals/how-it-works.modal'), { about: this.program.explain }),
    },
  ];

  protected waysOf(person: PersonRecord): Way[] {
    return offered(this.ways, person) as Way[];
  }

  protected isEnrolled(person: PersonRecord): boolean {
    return isOn(this.program.isEnrolled(person));
  }

  /** A subscriber whom the shop has no record of, where that is needed to take part. */
  protected lacksRecord(person: PersonRecord): boolean {
    return this.program.needsRecord && isOn(person.is_standalone_subs);
  }

  private mayEnroll(person: PersonRecord): boolean {
    return !this.isEnrolled(person) && !this.lacksRecord(person);
  }

  /** Why earning can't be turned on or off. */
  protected lockOf(person: PersonRecord): string {
    // The first reason that fits wins, and an empty string means the toggle is free. Someone not
    // enrolled reads "Not enrolled" even if the customer record is missing too.
    if (!this.isEnrolled(person)) {
      return 'Not enrolled';
    }
    return this.lacksRecord(person) ? 'No customer record' : isOn(person.is_standalone_cust) ? 'No subscriber account' : '';
  }

  protected override enter(): Promise<void> {
    // Covers before the inherited steps begin, so that what was shown earlier doesn't flash up on
    // return.
    this.cover();
    return super.enter();
  }

  protected override async reload(): Promise<void> {
    this.cover();
    await this.show();
  }

  /**
   * Unlike a reload it doesn't cover, so the old content stays in place while new data comes. The
   * event is optional, for calls that don't come from a pull.
   */
  protected async refresh(pull?: RefresherCustomEvent): Promise<void> {
    await this.show();
    await pull?.target.complete();
  }

  private cover(): void {
    this.covered = true;
    this.isLoaded = false;
    this.standing = {};
    this.list.clear();
  }

  /** Brings the person and his history; what is shown stays until then. */
  private async show(): Promise<void> {
    // Taken before the first wait. If load 1 is still waiting when load 2 starts, the counter
    // stands at 2, and load 1 neither fetches a history nor lifts the cover.
    const round = ++this.round;
    const person = await this.openPerson.reload({ stays: !this.program.leaves });
    if (person && round === this.round) {
      this.isLoaded = true;
      if (this.lacksRecord(person)) {
        // Not awaited: otherwise the page would stay covered until the alert is answered.
        void this.explain(person);
      } else {
        await (this.list.rows ? this.list.reload() : this.list.search());
      }
    }
    // Checked again, since a newer load may have begun while the history was coming. It also runs
    // when no person came: the cover lifts while isLoaded stays false.
    if (round === this.round) {
      this.covered = false;
    }
  }

  private async explain(person: PersonRecord): Promise<void> {
    // The dormant person is sent to the profile first, the other straight to the search, matching
    // the entries in the menu.
    const way = isDormant(person)
      ? { text: 'Check Profile', handler: () => this.openProfile() }
      : { text: 'Connect To Customer Record', handler: () => this.search.open_customer_connect_search_options(person) };
    await this.overlays.alert({ message: missingFirst(person), cssClass: 'question' }, [way, { text: 'Cancel', role: 'cancel' }]);
  }

  /**
   * An arrow function in a field, so it can be handed on as a value and keeps its `this`. The
   * promise tells the caller whether the change went through.
   */
  protected readonly change_customer_earning_status = (on: boolean): Promise<boolean> => {
    const { earn, earner, name } = this.program;
    const id = this.person![earner];
    return this.change({
      ask: { message: `Are you sure you want to Turn ${on ? 'on' : 'off'} ${name} Earning Status for this customer?` },
      endpoint: earn,
      data: { [earner]: id, earn_status: on ? '1' : '0' },
    });
  };

  private confirm_manually_enroll_customer(person: PersonRecord): void {
    const { enroll, earner, page, name } = this.program;
    // Lowercased for the middle of a sentence: "Rewards" and "Reward" become "rewards program" and
    // "reward program terms".
    const [pages, programs] = [page.toLowerCase(), name.toLowerCase()];
    void this.change({
      ask: {
        ...warning(
          '',
          `Only take this step to manually enroll your customer in your ${pages} program if you have discussed your ${programs} program terms & conditions with them directly.`,
        ),
        no: 'No',
        yes: 'Yes',
      },
      endpoint: enroll,
      data: { ...this.ids, [earner]: person[earner] },
    });
  }

  /** Balance, standing and history change with it: all comes anew, also for whoever has left meanwhile and come back. */
  protected change(deed: Deed<Reply>): Promise<boolean> {
    const person = this.person!;
    // Without the id by which the server knows the person nothing is sent; the caller gets false,
    // just as for a change that failed.
    if (!person[this.program.earner]) {
      this.overlays.show_toast_success_error_msg({ message: 'Sorry! We have some technical issue.', status: 'error' });
      this.refused();
      return Promise.resolve(false);
    }
    const renew = () => this.openPerson.renew(person);
    // The callbacks come after the spread, so a deed can't bring its own. An unanswered request
    // renews as well, because it may have been carried out.
    return this.deeds.do({ ...deed, saved: renew, unsure: renew, refused: () => this.refused() });
  }

  /** Where the account can be verified. */
  private openProfile(): void {
    void this.nav.go('cust-subs-profile', this.ids);
  }

  /**
   * Leaves the page only for programs that ask for it; for the others a refusal changes nothing
   * here.
   */
  private refused(): void {
    if (this.program.leaves) {
      void this.nav.go('customers');
    }
  }

  protected open_terms(person: PersonRecord): void {
    const { name, offer } = this.program;
    void this.modals.open(() => import('./terms.modal'), {
      title: `${name} Terms & Conditions`,
      terms: listOf(offer(person)?.terms_list),
    });
  }

  protected open_change_points(): void {
    const { program } = this;
    // The standing goes in as a function because each reply replaces the object; a copy handed
    // over once would grow old in the open sheet.
    void this.modals.open(() => import('./change-points.modal'), { program, standing: () => this.standing }, { stops: program.change.stops });
  }

  protected open(what: NonNullable<PointsLine['opens']>): void {
    // Tests for the key and not its value, so an undefined coupon id still leads to the coupon
    // page. Visits need the person's ids added, while coupon links are passed on as they are.
    if ('coupon_id' in what) {
      void this.nav.go('cust-subs-coupon-detail', what, { backHere: true });
    } else {
      void this.nav.go('cust-subs-single-service-details', { ...this.ids, ...what }, { backHere: true });
    }
  }
}
