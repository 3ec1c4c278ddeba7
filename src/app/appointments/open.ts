/** What other areas open of this one over their pages. */
export { NewAppointment } from './new-appointment';
