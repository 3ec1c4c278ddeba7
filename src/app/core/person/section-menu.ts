/*
 * Draws a tab bar from a fixed table of sections and leads to the page of the one that is pressed.
 * The tab whose name equals the shared page_name_type is selected, and a small directive scrolls
 * it into view. Link addresses and presses get their parameters from the same private method,
 * which adds the open person's ids to the fixed values of a section. Badge numbers come from the
 * shared single_cust_subs_data.
 */
import { Component, Directive, effect, ElementRef, inject, input, type OnInit } from '@angular/core';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { Common } from '../common/common';
import { Navigation, type GoOptions } from '../navigation/navigation';
import type { TargetName, ValuesOf } from '../navigation/targets';
import { CountPipe } from '../ui/count.pipe';
import { OpenPerson } from './open-person';
import type { PersonRecord } from './records';
import { parts } from '../ui/parts';

interface Section {
  /**
   * Compared with page_name_type to select the tab, and the track key of the list, so it must be
   * unique.
   */
  name: string;
  label: string;
  icon: string;
  target: TargetName;
  /**
   * Fixed parameters only; the person's ids are added when an address or a move is made.
   */
  values?: ValuesOf<TargetName>;
  options?: GoOptions;
  /**
   * Here count is the name of a field in the person's record, not a number. Setting quiet adds a
   * class of that name to the badge.
   */
  before?: { count: keyof PersonRecord; quiet?: boolean };
  after?: { count: keyof PersonRecord; quiet?: boolean };
}

const sections: Section[] = [
  { name: 'profile_page', label: 'Profile', icon: 'fas fa-user', target: 'cust-subs-profile' },
  {
    name: 'search_customer_task_page',
    label: 'Tasks',
    icon: 'fas fa-list-ul',
    target: 'search-customer-task',
    values: { task_filter_type: 'current', task_filter_vehicle_id: 'all' },
    before: { count: 'cust_subs_unread_pending_task_count' },
    after: { count: 'cust_subs_unread_upcoming_task_count', quiet: true },
  },
  {
    name: 'calendar_page',
    label: 'Calendar',
    icon: 'far fa-calendar',
    target: 'cust-subs-schedule-list',
    options: { title: 'Upcoming Appointments' },
    before: { count: 'cust_subs_upcoming_white_badge_appt_count', quiet: true },
    after: { count: 'cust_subs_upcoming_red_badge_appt_count' },
  },
  { name: 'reward_page', label: 'Rewards', icon: 'fas fa-star', target: 'cust-subs-rewards' },
  { name: 'rebate_page', label: 'Rebate', icon: 'fas fa-undo', target: 'cust-subs-rebate' },
  { name: 'membership_page', label: 'Membership', icon: 'fas fa-percent', target: 'cust-subs-membership' },
  { name: 'history_page', label: 'History', icon: 'fas fa-wrench', target: 'cust-subs-service-history-vehicle-list' },
  { name: 'vehicle_page', label: 'Vehicles', icon: 'fas fa-tachometer-alt', target: 'subscriber-vehicle-list' },
  { name: 'coupon_page', label: 'Coupons', icon: 'fas fa-gift', target: 'cust-subs-coupon-list' },
  { name: 'tracking_id_page', label: 'Tracking ID', icon: 'fas fa-tags', target: 'cust-subs-tracking-id-list' },
];

/** Scrolls to the section that the page belongs to: a phone has no room for all of them. */
@Directive({ selector: '[inSight]' })
export class InSight {
  readonly inSight = input.required<boolean>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // It has no place before it has a size.
    const sizes = new ResizeObserver(() => element.scrollIntoView({ block: 'nearest', inline: 'center' }));
    // The required input has no value yet while the constructor runs, so it is read in an effect.
    // Observing reports an element that has a size once at the start, which does the first scroll;
    // each later change of size scrolls again.
    effect((onCleanup) => {
      if (this.inSight()) {
        sizes.observe(element);
        // Runs when inSight turns false or the directive is destroyed. Without it a tab that is no
        // longer selected would still pull the bar back to itself.
        onCleanup(() => sizes.disconnect());
      }
    });
  }
}

/** Leads between everything that the shop knows about one person. Stands under the head of each such page. */
@Component({
  selector: 'page-cust-subs-menu',
  imports: [parts, CountPipe, InSight, IonTabBar, IonTabButton],
  styles: `
    ion-tab-bar {
      padding-top: 0;
    }
    ion-tab-button {
      max-width: 120px;
    }
  `,
  template: `
    <!-- At any other place the kit hides it while a phone's keyboard is open. -->
    <ion-tab-bar slot="top" [selectedTab]="scope.page_name_type" aria-label="Sections of this person">
      @for (section of sections; track section.name) {
        <ion-tab-button
          [tab]="section.name"
          [href]="address(section)"
          [selected]="section.name === scope.page_name_type"
          [inSight]="section.name === scope.page_name_type"
          (click)="open(section)"
          (keyup.space)="open(section)"
        >
          <i [class]="section.icon" aria-hidden="true"></i>
          <ion-label>{{ section.label }}</ion-label>
          @if (count(section.before) | count; as waiting) {
            <ion-badge class="count before" [class.quiet]="section.before?.quiet">{{ waiting }}</ion-badge>
          }
          @if (count(section.after) | count; as waiting) {
            <ion-badge class="count" [class.quiet]="section.after?.quiet">{{ waiting }}</ion-badge>
          }
        </ion-tab-button>
      }
    </ion-tab-bar>
  `,
})
export class PageCustSubsMenu implements OnInit {
  private readonly common = inject(Common);
  private readonly nav = inject(Navigation);
  private readonly person = inject(OpenPerson);
  /**
   * Has to stand after common, because fields are initialized in order.
   */
  protected readonly scope = this.common.main_scope_data;
  protected readonly sections = sections;

  ngOnInit(): void {
    void this.person.ensure();
  }

  protected count(badge: Section['before']): number {
    // A section without a badge, a record that isn't there yet and a field that is no number all
    // end as 0, since NaN is falsy; '3' becomes 3.
    return Number(badge && this.common.single_cust_subs_data?.[badge.count]) || 0;
  }

  /** For another tab; in this one the section opens as the others do. */
  protected address(section: Section): string {
    // A missing id becomes an empty string instead of the text "undefined": Rewards for customer
    // 12 without a subscriber gives #/cust-subs-rewards?customer_id=12&subscriber_id=.
    const known = Object.entries(this.valuesOf(section)).map(([name, value]) => [name, String(value ?? '')]);
    return `#/${section.target}?${new URLSearchParams(known)}`;
  }

  protected open(section: Section): void {
    const { customer_id, subscriber_id } = this.person.ids;
    const tasks = section.target === 'search-customer-task';
    // The profile says when there is nobody, and leads to the search; the lists don't.
    const to = tasks || customer_id || subscriber_id ? section.target : 'cust-subs-profile';
    // Spread first, the section's options can add a title but can't switch guarded off.
    void this.nav.go(to, this.valuesOf(section), { ...section.options, guarded: true });
  }

  private valuesOf({ target, values }: Section): ValuesOf<TargetName> {
    const { customer_id, subscriber_id } = this.person.ids;
    // The task page takes the ids under names of its own. They come after the fixed values and
    // would win over an equal name there.
    return target === 'search-customer-task'
      ? { ...values, task_customer_id: customer_id, task_subscriber_id: subscriber_id }
      : { ...values, customer_id, subscriber_id };
  }
}
