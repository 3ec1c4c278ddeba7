import type { TargetName } from '../core/navigation/targets';

/** Where a word of a link leads: to its own page, or to the one named, with the values taken from the link. */
export interface LinkWord {
  to?: TargetName;
  keys?: string[];
  /** Link keys that the page knows by another name. */
  renamed?: Record<string, string>;
}

const person = ['customer_id', 'subscriber_id'];
const service = [...person, 'vehicle_filter', 'manual_service_id', 'ronumber'];

const several = (words: string[], word: LinkWord) => Object.fromEntries(words.map((name) => [name, word]));

/** The vocabulary of links. An unknown word opens the dashboard. */
export const linkWords: Record<string, LinkWord> = {
  login: {},
  'forget-username': {},
  'forget-pass-step1': {},
  // A reload has forgotten the code, which the new password needs.
  ...several(['forget-pass-step2', 'forget-pass-step3'], { to: 'forget-pass-step2', keys: ['email', 'token'] }),

  'member-home': {},
  'user-account': {},
  'edit-user-account': {},
  'edit-public-profile': {},
  'public-profile-permission': {},
  'save-public-profile-permission': { to: 'public-profile-permission' },
  'alert-settings': {},

  customers: {},
  'cust-subs-profile': { keys: person },
  'connect-to-customer-record': { keys: person },
  'customer-record': { keys: person },
  'cust-subs-marketing-setting': { keys: person },
  'edit-subscriber-profile': { keys: person },
  'edit-tolvane-customer': { keys: person },
  'subscriber-join-birthday-club': { keys: person },
  'subscriber-join-text-club': { keys: person },

  'cust-subs-calendar-folders': { keys: person },
  'cust-subs-schedule-list': { keys: [...person, 'cal_type'] },
  'cust-subs-coupon-list': { keys: [...person, 'coupon_list_mode'] },
  'cust-subs-coupon-detail': { keys: [...person, 'coupon_id'] },
  'cust-subs-print-coupon': { keys: [...person, 'coupon_id'] },
  'cust-subs-membership': { keys: person },
  'cust-subs-rewards': { keys: person },
  'cust-subs-rebate': { keys: person },
  'cust-subs-tracking-id-list': { keys: [...person, 'tracking_activated_mode'] },
  'cust-subs-voucher-code-detail': { keys: [...person, 'voucher_id'] },

  'subscriber-vehicle-list': { keys: person },
  ...several(['subscriber-vehicle-details', 'edit-vehicle-profile', 'save-vehicle-mileage'], { keys: [...person, 'vehicle_profile_id'] }),
  'view-vehicle-on-file-vehicle': { keys: [...person, 'vehicle_filter'] },
  'view-vehicle-on-file-service': { keys: [...person, 'vehicle_filter'] },
  'edit-tolvane-vehicle': { keys: [...person, 'vehicle_filter', 'from_page'] },
  'cust-subs-service-history-vehicle-list': { keys: person },
  'cust-subs-vehicle-service-history-list': { keys: [...person, 'vehicle_filter', 'service_history_mode'] },
  'cust-subs-single-service-details': { keys: service },
  // The tag editor opens from there.
  'save-service-tag': { to: 'cust-subs-single-service-details', keys: service },

  'inbox-list': { keys: ['template_id', 'trash_status'] },
  'search-inbox': {},
  ...several(['inbox-folders', 'inbox-folder'], { to: 'inbox-folder' }),
  ...several(['inbox-message-more-details', 'inbox-msg-more-details'], {
    to: 'inbox-msg-more-details',
    keys: ['inbox_msg_id'],
  }),
  ...several(
    [
      'inbox-message-detail',
      'inbox-question-reply',
      'inbox-quote-reply',
      'appointment-request-reply',
      'appointment-reply',
      'choose-or-custom-vehicle-inbox',
      'appt-reply-preview',
      'question-reply-preview',
      'quote-reply-preview',
    ],
    { to: 'inbox-message-detail', keys: ['inbox_msg_id'] },
  ),

  'task-list': { keys: ['task_template_id', 'task_completed_status', 'task_archive_status', 'task_filter_type'] },
  'task-folders': {},
  ...several(['search-tasks', 'search-task'], { to: 'search-task' }),
  'task-details': { keys: ['task_id'] },
  'search-customer-task': {
    keys: ['task_customer_id', 'task_completed_status', 'task_subscriber_id', 'task_filter_type'],
  },

  'review-list': { keys: ['star_point', 'review_publish_status', 'review_archive_status'] },
  ...several(['review-folders', 'review-folder'], { to: 'review-folder' }),
  'search-review': {},
  'review-detail': { keys: ['review_id'] },
  'review-reply': { keys: ['review_id'] },

  'chat-list': { keys: ['chat_list_type', 'chat_status'] },
  'chat-details': { keys: ['chat_id'] },
  'chat-folders': {},
  'create-chat': {},
  'search-chats': {},
  'public-chat-list': {
    keys: ['chat_list_type', 'chat_status'],
    renamed: { chat_list_type: 'public_chat_list_type', chat_status: 'public_chat_status' },
  },
  'public-chat-details': { keys: ['chat_id'] },
  'public-chat-folders': {},
  'public-search-chats': {},

  // The pages of an edit need what was being edited, so their links lead to the list.
  ...several(
    [
      'schedule-list',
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
    { to: 'schedule-list', keys: ['appt_mode', 'upcoming_type'] },
  ),
  ...several(['single-appt-details', 'appt-action-with-send-msg'], {
    to: 'single-appt-details',
    keys: ['manual_schedule_id', 'schedule_id'],
  }),
  'schedule-folders': {},
  'search-schedule-list': {},
  ...several(
    [
      'get-subs-cust-list',
      'create-appt-basic-detail',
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
    { to: 'create-appt-basic-detail' },
  ),

  'reminder-alert-list': { keys: ['reminder_mode', 'reminder_type'] },
  'reminder-folders': {},

  'invoice-list': { keys: ['invoice_list_status', 'invoice_customer_id', 'invoice_subscriber_id'] },
  'search-invoice-list': {},
  'invoice-detail': { keys: ['invoice_id'] },
  'invoice-history-detail': { keys: ['invoice_id', 'log_id'] },
  ...several(
    ['create-invoice-basic-detail', 'create-invoice-search-customer', 'create-invoice-commu-preference', 'create-invoice-step2'],
    { to: 'create-invoice-basic-detail' },
  ),
  ...several(['edit-invoice-step1', 'edit-invoice-commu-pref', 'edit-invoice-step2'], { to: 'edit-invoice-step2', keys: ['invoice_id'] }),
  ...several(['invoice-resend-step1', 'invoice-resend-commu-pref', 'invoice-resend-step3'], { to: 'invoice-resend-step1', keys: ['invoice_id'] }),
};
