/** Gives the open person a tracking id: of a deal, or one that is typed in. */
export const assignTrackingId = () => import('./assign-tracking-id/assign-tracking-id.modal');
/** Stands at the foot of a page about a person. */
export { CheckOutButton } from './check-out/check-out-button';
