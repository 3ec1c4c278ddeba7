import type { Routes } from '@angular/router';
import { environment } from '../environments/environment';

/** One line a page. An address whose page doesn't exist leads to the dashboard. */
export const routes: Routes = [
  { path: 'login', loadComponent: () => import('./account/login/login.page').then((m) => m.LoginPage) },
  { path: 'loading', loadComponent: () => import('./account/loading/loading.page').then((m) => m.LoadingPage) },
  { path: 'app-issue', loadComponent: () => import('./account/app-issue/app-issue.page').then((m) => m.AppIssuePage) },
  { path: 'member-home', loadComponent: () => import('./account/member-home/member-home.page').then((m) => m.MemberHomePage) },
  { path: 'dashboard', loadComponent: () => import('./account/dashboard/dashboard.page').then((m) => m.DashboardPage) },

  { path: 'customers', loadComponent: () => import('./customers/customers/customers.page').then((m) => m.CustomersPage) },
  { path: 'cust-subs-profile', loadComponent: () => import('./customers/cust-subs-profile/cust-subs-profile.page').then((m) => m.CustSubsProfilePage) },

  { path: 'schedule-list', loadComponent: () => import('./appointments/schedule-list/schedule-list.page').then((m) => m.ScheduleListPage) },
  { path: 'single-appt-details', loadComponent: () => import('./appointments/single-appt-details/single-appt-details.page').then((m) => m.SingleApptDetailsPage) },

  ...environment.developerRoutes,
  { path: '**', redirectTo: 'dashboard' },
];
