import type { Routes } from '@angular/router';

/** Settings for the local sandbox, which serves app, API and live services from one address. */
export const environment = {
  /** Ends in "/"; the API version and the endpoint follow. */
  api_base_url: '/api/',
  ZENTOVAR_URL: 'https://www.trellisor.example',
  support_url: 'https://www.trellisor.example/support',
  training_url: 'https://www.trellisor.example/training',
  chat_urls: [] as string[],
  voice_urls: [] as string[],
  push_urls: [] as string[],
  enroll_download_code: 'KEVA',
  PUSHWOOSH_APP_ID: '',
  GOOGLE_PROJECT_NUMBER: '',
  WEBSITE_PUSH_ID: '',
  /** Pages for developers. */
  developerRoutes: [
    { path: 'workbench', loadComponent: () => import('../app/shell/workbench.page').then((m) => m.WorkbenchPage) },
  ] as Routes,
};
