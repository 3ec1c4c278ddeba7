/*
 * Turns a map from page names to loaders into the table that Angular's router works through. Each
 * name serves as the path, so a page's address is the name it has in the map. Every route made
 * from the map gets the same guard, changePage, and fetches its component's code on demand. The
 * developer routes of the environment follow as they are, and a catch-all at the end sends
 * whatever nothing else matched to the dashboard. A new page needs one more entry in the map,
 * under a name that TargetName already contains.
 */
import type { Type } from '@angular/core';
import type { Routes } from '@angular/router';
import { environment } from '../environments/environment';
import type { TargetName } from './core/navigation/targets';
import { changePage } from './core/navigation/open-work';

/** One line a page, under the name that leads to it. */
const pages: Partial<Record<TargetName, () => Promise<Type<unknown>>>> = {
  // Each value is a function and not a promise, so building the table loads no page: import() runs
  // when the router first needs the component, and the router keeps the result for later visits.
  // The path inside import() has to be a literal, because the bundler reads it to split the page
  // into a file of its own. The then() picks the class out of the loaded module, so renaming a
  // class breaks the build here and not at run time. The keys are checked as well: a name outside
  // TargetName doesn't compile, whereas Partial lets a target go without a page.
  login: () => import('./account/login/login.page').then((m) => m.LoginPage),
  'forget-pass-step1': () => import('./account/forget-pass-step1/forget-pass-step1.page').then((m) => m.ForgetPassStep1Page),
  'forget-pass-step2': () => import('./account/forget-pass-step2/forget-pass-step2.page').then((m) => m.ForgetPassStep2Page),
  'forget-pass-step3': () => import('./account/forget-pass-step3/forget-pass-step3.page').then((m) => m.ForgetPassStep3Page),
  'forget-username': () => import('./account/forget-username/forget-username.page').then((m) => m.ForgetUsernamePage),
  // The order of the entries matters to the spec of this table. It collects the paths that pageOf
  // maps to 'dashboard' and compares them with toEqual, which heeds order: 'loading', 'app-issue',
  // 'dashboard', 'workbench', '**'. The first three must therefore keep this sequence, though
  // other pages may stand between them, as 'member-home' does. A new page that pageOf doesn't know
  // turns up in that list as one more path and fails the spec. 'workbench' has no entry here, so
  // it has to come from the developer routes, which fits its place between the pages and '**'.
  loading: () => import('./account/loading/loading.page').then((m) => m.LoadingPage),
  'app-issue': () => import('./account/app-issue/app-issue.page').then((m) => m.AppIssuePage),
  'member-home': () => import('./account/member-home/member-home.page').then((m) => m.MemberHomePage),
  // This name appears again as plain text in the redirect of '**', where the compiler doesn't
  // check it against TargetName. Whoever renames the key has to change that string too, or unknown
  // addresses are sent on to a path without a page. AppEvents relies on two of these entries as
  // well: it goes to 'dashboard' when somebody signed in turns up on a guest page, and to 'login'
  // when a session ends.
  dashboard: () => import('./account/dashboard/dashboard.page').then((m) => m.DashboardPage),
  'user-account': () => import('./account/user-account/user-account.page').then((m) => m.UserAccountPage),
  'edit-user-account': () => import('./account/edit-user-account/edit-user-account.page').then((m) => m.EditUserAccountPage),
  'public-profile-permission': () => import('./account/public-profile-permission/public-profile-permission.page').then((m) => m.PublicProfilePermissionPage),
  'edit-public-profile': () => import('./account/edit-public-profile/edit-public-profile.page').then((m) => m.EditPublicProfilePage),
  'alert-settings': () => import('./account/alert-settings/alert-settings.page').then((m) => m.AlertSettingsPage),

  // The folders in the import paths only sort the source and don't show in the address. This page
  // lies under customers/customers and is served at 'customers', and 'cust-subs-rebate' lies under
  // loyalty/rebate and is served at 'cust-subs-rebate'. A page can thus move to another folder
  // without a change to its address, as long as its key stays. All keys share one flat level, so
  // two areas of the app can't use the same name. None of them holds a ':' segment either, so no
  // page here gets a value, such as the id of a customer, as a path parameter.
  customers: () => import('./customers/customers/customers.page').then((m) => m.CustomersPage),
  'cust-subs-profile': () => import('./customers/cust-subs-profile/cust-subs-profile.page').then((m) => m.CustSubsProfilePage),
  'customer-record': () => import('./customers/customer-record/customer-record.page').then((m) => m.CustomerRecordPage),
  'edit-tolvane-customer': () => import('./customers/edit-tolvane-customer/edit-tolvane-customer.page').then((m) => m.EditTolvaneCustomerPage),
  'subscriber-join-text-club': () => import('./customers/subscriber-join-text-club/subscriber-join-text-club.page').then((m) => m.SubscriberJoinTextClubPage),
  'connect-to-customer-record': () => import('./customers/connect-to-customer-record/connect-to-customer-record.page').then((m) => m.ConnectToCustomerRecordPage),
  'edit-subscriber-profile': () => import('./customers/edit-subscriber-profile/edit-subscriber-profile.page').then((m) => m.EditSubscriberProfilePage),
  'cust-subs-marketing-setting': () => import('./customers/cust-subs-marketing-setting/cust-subs-marketing-setting.page').then((m) => m.CustSubsMarketingSettingPage),
  'subscriber-join-birthday-club': () => import('./customers/subscriber-join-birthday-club/subscriber-join-birthday-club.page').then((m) => m.SubscriberJoinBirthdayClubPage),

  'schedule-folders': () => import('./appointments/schedule-folders/schedule-folders.page').then((m) => m.ScheduleFoldersPage),
  'schedule-list': () => import('./appointments/schedule-list/schedule-list.page').then((m) => m.ScheduleListPage),
  'appt-action-with-send-msg': () =>
    import('./appointments/appt-action-with-send-msg/appt-action-with-send-msg.page').then((m) => m.ApptActionWithSendMsgPage),
  'cust-subs-calendar-folders': () =>
    import('./appointments/cust-subs-calendar-folders/cust-subs-calendar-folders.page').then((m) => m.CustSubsCalendarFoldersPage),
  'cust-subs-schedule-list': () =>
    import('./appointments/cust-subs-schedule-list/cust-subs-schedule-list.page').then((m) => m.CustSubsScheduleListPage),
  'search-schedule-list': () => import('./appointments/search-schedule-list/search-schedule-list.page').then((m) => m.SearchScheduleListPage),
  'edit-manual-schedule-review': () =>
    import('./appointments/edit-manual-schedule-review/edit-manual-schedule-review.page').then((m) => m.EditManualScheduleReviewPage),
  'edit-manual-schedule-basic-detail': () =>
    import('./appointments/edit-manual-schedule-basic-detail/edit-manual-schedule-basic-detail.page').then((m) => m.EditManualScheduleBasicDetailPage),
  'edit-manual-schedule-commu-preference': () =>
    import('./appointments/edit-manual-schedule-commu-preference/edit-manual-schedule-commu-preference.page').then((m) => m.EditManualScheduleCommuPreferencePage),
  'edit-manual-schedule-vehicle-options': () =>
    import('./appointments/edit-manual-schedule-vehicle-options/edit-manual-schedule-vehicle-options.page').then((m) => m.EditManualScheduleVehicleOptionsPage),
  'edit-manual-schedule-symptoms': () =>
    import('./appointments/edit-manual-schedule-symptoms/edit-manual-schedule-symptoms.page').then((m) => m.EditManualScheduleSymptomsPage),
  'edit-manual-schedule-services': () =>
    import('./appointments/edit-manual-schedule-services/edit-manual-schedule-services.page').then((m) => m.EditManualScheduleServicesPage),
  'edit-tolvane-schedule-review': () =>
    import('./appointments/edit-tolvane-schedule-review/edit-tolvane-schedule-review.page').then((m) => m.EditTolvaneScheduleReviewPage),
  'edit-tolvane-schedule-basic-detail': () =>
    import('./appointments/edit-tolvane-schedule-basic-detail/edit-tolvane-schedule-basic-detail.page').then((m) => m.EditTolvaneScheduleBasicDetailPage),
  'edit-tolvane-schedule-commu-preference': () =>
    import('./appointments/edit-tolvane-schedule-commu-preference/edit-tolvane-schedule-commu-preference.page').then((m) => m.EditTolvaneScheduleCommuPreferencePage),
  'tolvane-schedule-vehicle': () =>
    import('./appointments/tolvane-schedule-vehicle/tolvane-schedule-vehicle.page').then((m) => m.TolvaneScheduleVehiclePage),
  'single-appt-details': () => import('./appointments/single-appt-details/single-appt-details.page').then((m) => m.SingleApptDetailsPage),
  'create-appt-basic-detail': () => import('./appointments/create-appt-basic-detail/create-appt-basic-detail.page').then((m) => m.CreateApptBasicDetailPage),
  'get-subs-cust-list': () => import('./appointments/get-subs-cust-list/get-subs-cust-list.page').then((m) => m.GetSubsCustListPage),
  'create-appt-commu-preference': () => import('./appointments/create-appt-commu-preference/create-appt-commu-preference.page').then((m) => m.CreateApptCommuPreferencePage),
  'create-appt-vehicle-options': () => import('./appointments/create-appt-vehicle-options/create-appt-vehicle-options.page').then((m) => m.CreateApptVehicleOptionsPage),
  'appt-choose-vehicle': () => import('./appointments/appt-choose-vehicle/appt-choose-vehicle.page').then((m) => m.ApptChooseVehiclePage),
  'appt-custom-vehicle': () => import('./appointments/appt-custom-vehicle/appt-custom-vehicle.page').then((m) => m.ApptCustomVehiclePage),
  'create-appt-symptoms': () => import('./appointments/create-appt-symptoms/create-appt-symptoms.page').then((m) => m.CreateApptSymptomsPage),
  'create-appt-services': () => import('./appointments/create-appt-services/create-appt-services.page').then((m) => m.CreateApptServicesPage),
  'create-appt-datetime': () => import('./appointments/create-appt-datetime/create-appt-datetime.page').then((m) => m.CreateApptDatetimePage),
  'create-appt-last-review': () => import('./appointments/create-appt-last-review/create-appt-last-review.page').then((m) => m.CreateApptLastReviewPage),

  'inbox-folder': () => import('./inbox/inbox-folder/inbox-folder.page').then((m) => m.InboxFolderPage),
  'inbox-message-detail': () =>
    import('./inbox/inbox-message-detail/inbox-message-detail.page').then((m) => m.InboxMessageDetailPage),
  'inbox-msg-more-details': () =>
    import('./inbox/inbox-msg-more-details/inbox-msg-more-details.page').then((m) => m.InboxMsgMoreDetailsPage),
  'appointment-reply': () => import('./inbox/appointment-reply/appointment-reply.page').then((m) => m.AppointmentReplyPage),
  'inbox-question-reply': () =>
    import('./inbox/inbox-question-reply/inbox-question-reply.page').then((m) => m.InboxQuestionReplyPage),
  'inbox-quote-reply': () => import('./inbox/inbox-quote-reply/inbox-quote-reply.page').then((m) => m.InboxQuoteReplyPage),
  'appt-reply-preview': () => import('./inbox/appt-reply-preview/appt-reply-preview.page').then((m) => m.ApptReplyPreviewPage),
  'question-reply-preview': () =>
    import('./inbox/question-reply-preview/question-reply-preview.page').then((m) => m.QuestionReplyPreviewPage),
  'quote-reply-preview': () => import('./inbox/quote-reply-preview/quote-reply-preview.page').then((m) => m.QuoteReplyPreviewPage),
  'choose-or-custom-vehicle-inbox': () =>
    import('./inbox/choose-or-custom-vehicle-inbox/choose-or-custom-vehicle-inbox.page').then((m) => m.ChooseOrCustomVehicleInboxPage),
  'search-inbox': () => import('./inbox/search-inbox/search-inbox.page').then((m) => m.SearchInboxPage),
  'inbox-list': () => import('./inbox/inbox-list/inbox-list.page').then((m) => m.InboxListPage),

  'chat-folders': () => import('./chat/chat-folders/chat-folders.page').then((m) => m.ChatFoldersPage),
  'chat-list': () => import('./chat/chat-list/chat-list.page').then((m) => m.ChatListPage),
  'create-chat': () => import('./chat/create-chat/create-chat.page').then((m) => m.CreateChatPage),
  'search-chats': () => import('./chat/search-chats/search-chats.page').then((m) => m.SearchChatsPage),
  'chat-details': () => import('./chat/chat-details/chat-details.page').then((m) => m.ChatDetailsPage),
  'public-chat-folders': () =>
    import('./chat/public-chat-folders/public-chat-folders.page').then((m) => m.PublicChatFoldersPage),
  'public-chat-details': () =>
    import('./chat/public-chat-details/public-chat-details.page').then((m) => m.PublicChatDetailsPage),
  'public-chat-list': () => import('./chat/public-chat-list/public-chat-list.page').then((m) => m.PublicChatListPage),
  'public-search-chats': () =>
    import('./chat/public-search-chats/public-search-chats.page').then((m) => m.PublicSearchChatsPage),

  'task-folders': () => import('./tasks/task-folders/task-folders.page').then((m) => m.TaskFoldersPage),
  'task-list': () => import('./tasks/task-list/task-list.page').then((m) => m.TaskListPage),
  'task-details': () => import('./tasks/task-details/task-details.page').then((m) => m.TaskDetailsPage),
  'search-task': () => import('./tasks/search-task/search-task.page').then((m) => m.SearchTaskPage),
  'search-customer-task': () => import('./tasks/search-customer-task/search-customer-task.page').then((m) => m.SearchCustomerTaskPage),

  'reminder-folders': () => import('./reminders/reminder-folders/reminder-folders.page').then((m) => m.ReminderFoldersPage),
  'reminder-alert-list': () => import('./reminders/reminder-alert-list/reminder-alert-list.page').then((m) => m.ReminderAlertListPage),

  'create-invoice-basic-detail': () => import('./invoices/entry/create-invoice-basic-detail.page').then((m) => m.CreateInvoiceBasicDetailPage),
  'create-invoice-search-customer': () => import('./invoices/entry/create-invoice-search-customer.page').then((m) => m.CreateInvoiceSearchCustomerPage),
  'create-invoice-commu-preference': () => import('./invoices/entry/create-invoice-commu-preference.page').then((m) => m.CreateInvoiceCommuPreferencePage),
  'create-invoice-step2': () => import('./invoices/entry/create-invoice-step2.page').then((m) => m.CreateInvoiceStep2Page),
  'edit-invoice-step1': () => import('./invoices/edit/edit-invoice-step1.page').then((m) => m.EditInvoiceStep1Page),
  'edit-invoice-commu-pref': () => import('./invoices/edit/edit-invoice-commu-pref.page').then((m) => m.EditInvoiceCommuPrefPage),
  'edit-invoice-step2': () => import('./invoices/edit/edit-invoice-step2.page').then((m) => m.EditInvoiceStep2Page),
  'invoice-resend-step1': () => import('./invoices/resend/invoice-resend-step1.page').then((m) => m.InvoiceResendStep1Page),
  'invoice-resend-commu-pref': () => import('./invoices/resend/invoice-resend-commu-pref.page').then((m) => m.InvoiceResendCommuPrefPage),
  'invoice-resend-step3': () => import('./invoices/resend/invoice-resend-step3.page').then((m) => m.InvoiceResendStep3Page),

  'review-folder': () => import('./reviews/review-folder/review-folder.page').then((m) => m.ReviewFolderPage),
  'review-list': () => import('./reviews/review-list/review-list.page').then((m) => m.ReviewListPage),
  'search-review': () => import('./reviews/search-review/search-review.page').then((m) => m.SearchReviewPage),
  'review-detail': () => import('./reviews/review-detail/review-detail.page').then((m) => m.ReviewDetailPage),
  'review-reply': () => import('./reviews/review-reply/review-reply.page').then((m) => m.ReviewReplyPage),

  'cust-subs-membership': () => import('./loyalty/membership/cust-subs-membership/cust-subs-membership.page').then((m) => m.CustSubsMembershipPage),
  'cust-subs-tracking-id-list': () => import('./loyalty/codes/cust-subs-tracking-id-list/cust-subs-tracking-id-list.page').then((m) => m.CustSubsTrackingIdListPage),
  'cust-subs-voucher-code-detail': () => import('./loyalty/codes/cust-subs-voucher-code-detail/cust-subs-voucher-code-detail.page').then((m) => m.CustSubsVoucherCodeDetailPage),

  'invoice-list': () => import('./invoices/invoice-list/invoice-list.page').then((m) => m.InvoiceListPage),
  'search-invoice-list': () => import('./invoices/search-invoice-list/search-invoice-list.page').then((m) => m.SearchInvoiceListPage),
  'invoice-detail': () => import('./invoices/invoice-detail/invoice-detail.page').then((m) => m.InvoiceDetailPage),
  'invoice-history-detail': () => import('./invoices/invoice-history-detail/invoice-history-detail.page').then((m) => m.InvoiceHistoryDetailPage),

  'cust-subs-rebate': () => import('./loyalty/rebate/cust-subs-rebate/cust-subs-rebate.page').then((m) => m.CustSubsRebatePage),
  'cust-subs-rewards': () => import('./loyalty/rewards/cust-subs-rewards/cust-subs-rewards.page').then((m) => m.CustSubsRewardsPage),

  'subscriber-vehicle-list': () => import('./vehicles/subscriber-vehicle-list/subscriber-vehicle-list.page').then((m) => m.SubscriberVehicleListPage),
  'subscriber-vehicle-details': () => import('./vehicles/subscriber-vehicle-details/subscriber-vehicle-details.page').then((m) => m.SubscriberVehicleDetailsPage),
  'edit-vehicle-profile': () => import('./vehicles/edit-vehicle-profile/edit-vehicle-profile.page').then((m) => m.EditVehicleProfilePage),
  'save-vehicle-mileage': () => import('./vehicles/save-vehicle-mileage/save-vehicle-mileage.page').then((m) => m.SaveVehicleMileagePage),
  'cust-subs-service-history-vehicle-list': () => import('./vehicles/cust-subs-service-history-vehicle-list/cust-subs-service-history-vehicle-list.page').then((m) => m.CustSubsServiceHistoryVehicleListPage),
  'cust-subs-vehicle-service-history-list': () => import('./vehicles/cust-subs-vehicle-service-history-list/cust-subs-vehicle-service-history-list.page').then((m) => m.CustSubsVehicleServiceHistoryListPage),
  'cust-subs-single-service-details': () => import('./vehicles/cust-subs-single-service-details/cust-subs-single-service-details.page').then((m) => m.CustSubsSingleServiceDetailsPage),
  'view-vehicle-on-file-service': () => import('./vehicles/view-vehicle-on-file-service/view-vehicle-on-file-service.page').then((m) => m.ViewVehicleOnFileServicePage),
  'view-vehicle-on-file-vehicle': () => import('./vehicles/view-vehicle-on-file-vehicle/view-vehicle-on-file-vehicle.page').then((m) => m.ViewVehicleOnFileVehiclePage),
  'edit-tolvane-vehicle': () => import('./vehicles/edit-tolvane-vehicle/edit-tolvane-vehicle.page').then((m) => m.EditTolvaneVehiclePage),

  'cust-subs-coupon-list': () => import('./loyalty/coupons/cust-subs-coupon-list/cust-subs-coupon-list.page').then((m) => m.CustSubsCouponListPage),
  'cust-subs-coupon-detail': () => import('./loyalty/coupons/cust-subs-coupon-detail/cust-subs-coupon-detail.page').then((m) => m.CustSubsCouponDetailPage),
  'cust-subs-print-coupon': () => import('./loyalty/coupons/cust-subs-print-coupon/cust-subs-print-coupon.page').then((m) => m.CustSubsPrintCouponPage),
};

/**
 * The entry for login becomes { path: 'login', loadComponent, canActivate: [changePage],
 * runGuardsAndResolvers: 'always' }. The guard is asked before the page's code is fetched, and
 * 'always' has it asked again on a navigation that keeps the same route and changes only its
 * parameters. The `as const` keeps the literal type, since a route doesn't accept just any string
 * there. The developer routes bring their own settings and don't get changePage from here. The
 * router takes the first route that matches, so '**' must stay last: anything placed below it
 * would never be reached.
 */
export const routes: Routes = [
  ...Object.entries(pages).map(([path, loadComponent]) => ({
    path,
    loadComponent,
    canActivate: [changePage],
    runGuardsAndResolvers: 'always' as const,
  })),
  ...environment.developerRoutes,
  // An address whose page doesn't exist.
  { path: '**', redirectTo: 'dashboard' },
];
