import { isTarget, keysOf, type TargetName } from '../core/navigation/targets';

/** Words that lead to another page than their own: links have names of their own for some, and a step needs what it began with. */
const elsewhere: [words: string[], to: TargetName][] = [
  [['loading', 'app-issue'], 'dashboard'],
  // A reload has forgotten the code, which the new password needs.
  [['forget-pass-step3'], 'forget-pass-step2'],
  [['save-public-profile-permission'], 'public-profile-permission'],
  // The tag editor opens from there.
  [['save-service-tag'], 'cust-subs-single-service-details'],
  [['inbox-folders'], 'inbox-folder'],
  [['inbox-message-more-details'], 'inbox-msg-more-details'],
  [
    [
      'inbox-question-reply',
      'inbox-quote-reply',
      'appointment-request-reply',
      'appointment-reply',
      'choose-or-custom-vehicle-inbox',
      'appt-reply-preview',
      'question-reply-preview',
      'quote-reply-preview',
    ],
    'inbox-message-detail',
  ],
  [['search-tasks'], 'search-task'],
  [['review-folders'], 'review-folder'],
  // The pages of an edit need what was being edited, so their links lead to the list.
  [
    [
      'tolvane-schedule-vehicle',
      'edit-tolvane-schedule-basic-detail',
      'edit-tolvane-schedule-commu-preference',
      'edit-tolvane-schedule-review',
      'edit-manual-schedule-review',
      'edit-manual-schedule-basic-detail',
      'edit-manual-schedule-commu-preference',
      'edit-manual-schedule-datetime',
      'edit-manual-schedule-services',
      'edit-manual-schedule-symptoms',
      'edit-manual-schedule-vehicle-options',
    ],
    'schedule-list',
  ],
  [['appt-action-with-send-msg'], 'single-appt-details'],
  [
    [
      'get-subs-cust-list',
      'create-appt-commu_preference',
      'create-appt-commu-preference',
      'create-appt-datetime',
      'create-appt-last-review',
      'create-appt-services',
      'create-appt-symptoms',
      'create-appt-vehicle-options',
      'appt-choose-vehicle',
      'appt-custom-vehicle',
    ],
    'create-appt-basic-detail',
  ],
  [['create-invoice-search-customer', 'create-invoice-commu-preference', 'create-invoice-step2'], 'create-invoice-basic-detail'],
  [['edit-invoice-step1', 'edit-invoice-commu-pref'], 'edit-invoice-step2'],
  [['invoice-resend-commu-pref', 'invoice-resend-step3'], 'invoice-resend-step1'],
];

/** What links call by another name than the page does, or tell it beside its address. */
const renamed: { [page in TargetName]?: Record<string, string> } = {
  'forget-pass-step2': { email: 'email', token: 'token' },
  'public-chat-list': { chat_list_type: 'public_chat_list_type', chat_status: 'public_chat_status' },
};

/** The page that the word of a link opens, and what each key of the link is for it. An unknown word opens the dashboard. */
export function pageOf(word: string): { to: TargetName; keys: [key: string, own: string][] } {
  const to = elsewhere.find(([words]) => words.includes(word))?.[1] ?? (isTarget(word) ? word : 'dashboard');
  return { to, keys: [...keysOf(to).map((key): [string, string] => [key, key]), ...Object.entries(renamed[to] ?? {})] };
}
