/** What other areas open of this one over their pages. */
export { Invites } from './invites/invites';
