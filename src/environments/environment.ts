import type { Routes } from '@angular/router';

/** Settings of the released app. The sandbox's stand in `environment.sandbox.ts`. */
export const environment = {
  /** Ends in "/"; the API version and the endpoint follow. */
  api_base_url: 'https://api.trellisor.example/',
  ZENTOVAR_URL: 'https://www.trellisor.example',
  support_url: 'https://www.trellisor.example/support',
  training_url: 'https://www.trellisor.example/training',
  PUSHWOOSH_APP_ID: '',
  GOOGLE_PROJECT_NUMBER: '',
  WEBSITE_PUSH_ID: '',
  /** Pages that only developers need. */
  developerRoutes: [] as Routes,
};
