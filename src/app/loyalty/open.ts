/** What other areas open of this one over their pages. */
export { CodeDeeds } from './codes/code-deeds';
/** Stands at the foot of a page about a person. */
export { CheckOutButton } from './check-out/check-out-button';
