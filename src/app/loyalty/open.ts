/** Gives the open person a tracking id: of a deal, or one that is typed in. */
export const assignTrackingId = () => import('./assign-tracking-id/assign-tracking-id.modal');
/** What the open person can use up as his vehicle is handed back. */
export const checkOutVehicle = () => import('./check-out/check-out-vehicle.modal');
