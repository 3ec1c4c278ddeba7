import type { PhoneEntry } from './records';

export interface Badge {
  text?: string;
  look?: string;
}

const looks: Record<string, string | undefined> = {
  UNSUBSCRIBED: 'failed',
  CLEANED: 'failed',
  SPAM: 'failed',
  STOPPED: 'failed',
  'SOFT BOUNCED': 'pending',
  PENDING: 'pending',
  VERIFIED: 'delivered',
  VALID: 'delivered',
};
const lines: Record<string, Badge | undefined> = {
  stop: { text: 'Stopped', look: 'failed' },
  pending: { text: 'Pending', look: 'pending' },
  verified: { text: 'Verified', look: 'delivered' },
};

/** Whether messages get through to an address or a number, in the server's words. */
export const statusBadges = (text?: string): Badge[] => (text ? [{ text, look: looks[text] }] : []);

/** What is known of a number's line. */
export const lineBadges = ({ cell_phone_status, phone_carrier_display_name, label }: PhoneEntry): Badge[] =>
  [lines[cell_phone_status ?? ''] ?? {}, { text: phone_carrier_display_name }, { text: label }].filter(({ text }) => text);
