/*
 * Gathers the app's fixed settings, mostly taken from the environment, and two messages for failed
 * connections.
 */
import { environment } from '../../environments/environment';

const api_version = 'v7.9';

/**
 * The version is joined to the base address without a separator, so the base must end with a
 * slash; the result ends in 'v7.9/'. The const assertion makes the fields readonly for the
 * compiler only.
 */
export const constant = {
  api_version,
  APP_DATA_API_URL: `${environment.api_base_url}${api_version}/`,
  PUSHWOOSH_APP_ID: environment.PUSHWOOSH_APP_ID,
  GOOGLE_PROJECT_NUMBER: environment.GOOGLE_PROJECT_NUMBER,
  WEBSITE_PUSH_ID: environment.WEBSITE_PUSH_ID,
  ZENTOVAR_URL: environment.ZENTOVAR_URL,
  support_url: environment.support_url,
  training_url: environment.training_url,
  enroll_download_code: environment.enroll_download_code,
  custom_scheme: 'trellisor',
} as const;

export const lostConnection =
  "We've lost your connection.Please check your device internet connection and try again.";

export const unknownOutcome = 'There was no answer, but it may have been done. Please check before you try again.';
