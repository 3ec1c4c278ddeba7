/** The notes and activity feed of the open person, or of the task's. */
export const followupDetails = () => import('./followup-details/followup-details.modal');
/** How loyal a customer on file is. */
export const scoreCard = () => import('./score-card/score-card.modal');
