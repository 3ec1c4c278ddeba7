/**
 * Two ids of an appointment; either may be missing.
 */
export interface ApptRecord {
  manual_schedule_id?: string;
  schedule_id?: string;
}
