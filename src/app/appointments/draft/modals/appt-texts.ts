import type { ApptDraft } from '../../../core/common/state/drafts.state';
import { namesOf, services, symptoms } from '../tag-kinds';

/** How the shop's own software heads an appointment. */
export function titleOf({ cust_subs_data, b_name, b_last_name, vehicle_year, vehicle_make, vehicle_model }: ApptDraft): string {
  const name = (cust_subs_data && cust_subs_data.cust_name) || `${b_name} ${b_last_name}`.trim();
  return [`${name}'s`, vehicle_year, vehicle_make, vehicle_model].filter(Boolean).join(' ');
}

/** What the mechanics read: a line for everything that is known of the work. */
export function descriptionOf(draft: ApptDraft, leadSource = ''): string {
  const lines = [
    ['Symptoms', namesOf(draft, symptoms).sort().join(', ')],
    ['Services', namesOf(draft, services).sort().join(', ')],
    ['Extra symptom notes', draft.optional_symptom_notes],
    ['Extra service notes', draft.optional_service_notes],
    ['Lead Source', leadSource],
  ];
  return lines.flatMap(([name, text]) => (text ? [`[${name}] ${text}`] : [])).join('\n');
}
