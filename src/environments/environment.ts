import type { Routes } from '@angular/router';

/** Settings of the released app. The sandbox's stand in `environment.sandbox.ts`. */
export const environment = {
  /** Ends in "/"; the API version and the endpoint follow. */
  api_base_url: 'https://api.trellisor.example/',
  ZENTOVAR_URL: 'https://www.trellisor.example',
  support_url: 'https://www.trellisor.example/support',
  training_url: 'https://www.trellisor.example/training',
  /** Where the clients of the live services connect to; the app can reach nobody else. */
  chat_urls: ['wss://*.twilio.com', 'https://*.twilio.com'],
  voice_urls: ['wss://*.twilio.com', 'https://*.twilio.com'],
  push_urls: ['https://*.pushwoosh.com'],
  /** Gets a shop the instructions for enrolling at Apple. */
  enroll_download_code: 'KEVA',
  /** What the push service knows the app by. Without it, nothing of push is started. */
  PUSHWOOSH_APP_ID: '',
  /** For Android phones. */
  GOOGLE_PROJECT_NUMBER: '',
  /** For Safari. */
  WEBSITE_PUSH_ID: '',
  /** Pages that only developers need. */
  developerRoutes: [] as Routes,
};
