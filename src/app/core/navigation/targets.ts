import type { Common } from '../common/common';
import type { Query } from './query';

/** How one gets to a screen. Its name is its route, unless it says otherwise. */
export interface Target {
  route?: string;
  /** The keys that its page reads, with the values for those that are not given. */
  query?: Query;
  /** The query's values also go into the shared state, where the page's neighbours read them. */
  shared?: boolean;
  /** Fields to set or empty before. */
  prepare?: (common: Common, values: Query) => void;
  /** It is about a person. Without one it leads to the customer search, which may be said or not. */
  person?: 'told' | 'silent' | 'unchecked';
  /** Leaves the time out of the address, so that the same address keeps the page as it is. */
  untimed?: boolean;
}

const targets = {
  dashboard: {},
  login: { untimed: true },
  'member-home': { untimed: true },
  'app-issue': { untimed: true, query: { page_type: 'technical_issue' } },
  loading: { untimed: true },
  'user-account': { untimed: true, prepare: (common) => (common.activeBarName = 'usermenu') },

  customers: { prepare: (common) => (common.activeBarName = 'customers') },
  'cust-subs-profile': {
    person: 'told',
    prepare: (common) => (common.main_scope_data.page_name_type = 'profile_page'),
  },
} satisfies Record<string, Target>;

export type TargetName = keyof typeof targets;
export const target = (name: TargetName): Target => targets[name];
