/** What other areas and the shell open of this one over their pages. */
export { LeaveDraft } from './draft/leave-draft';
export { NewAppointment } from './new-appointment';
