import { openers } from '../core/person/card/openers';
import { followupDetails, scoreCard } from '../reminders/open';

/** Gives the card of a person, which knows no area, what other areas open from it. */
export function connectPersonCard(): void {
  Object.assign(openers, { followup_details: followupDetails, score_card: scoreCard } satisfies typeof openers);
}
