/** What customers complain of. The first ones are the usual. */
const symptoms = [
  'Oil light is on',
  'Uneven tire wear',
  'Squealing brakes',
  'Pulls to one side',
  'Check engine light',
  'Hard to start',
  'Noise: rattles or knocks when cold',
  'A/C blows warm',
  'Smoke from the exhaust',
  'Leaks fluid',
  'Steering wheel shakes at highway speed, worse while braking downhill',
  'Overheats',
];

/** What the shop does. */
const services = [
  'Oil Change',
  'Tire Rotation',
  'Brake Inspection',
  'Wheel Alignment',
  'Engine Diagnosis',
  'Battery Test',
  'Brakes: front pads & rotors',
  'Timing Belt Replacement',
  'Power Steering Fluid Exchange',
  'State Inspection',
  'Transmission Service, Including Filter, Gasket and Synthetic Fluid',
];

/**
 * Counts from the front of both lists, so moving an entry across the sixth place changes whether
 * it is usual.
 */
const usual = 6;

/**
 * Ids come from the position: 'Squealing brakes' is '3' and 's3'. Inserting an entry before it
 * would renumber it.
 */
export const symptomTags = symptoms.map((name, i) => ({
  id: String(i + 1),
  symptom_id: `s${i + 1}`,
  name,
  common_status: i < usual ? '1' : '0',
}));

export const serviceTags = services.map((tag_name, i) => ({
  id: String(i + 1),
  tag_id: `t${i + 1}`,
  tag_name,
  popular_status: i < usual ? '1' : '0',
}));

/** What was chosen, as an appointment or a request holds it: the usual, which one taps, and the others, which one picks. */
export function chosenTags(symptoms: string[], services: string[]) {
  // Keeps the order of the names. One that is not in the list gets an id from its place, such as
  // `own0`, and carries both name fields, so it can be read as either kind of tag.
  const known = <T extends object>(all: T[], names: string[], nameOf: (tag: T) => string) =>
    names.map((name, i) => all.find((tag) => nameOf(tag) === name) ?? { id: `own${i}`, name, tag_name: name });
  const [usualSymptoms, otherSymptoms] = halves(known(symptomTags, symptoms, (tag) => tag.name));
  const [usualServices, otherServices] = halves(known(serviceTags, services, (tag) => tag.tag_name));
  return {
    already_added_common_symptom_tag: usualSymptoms,
    selected_more_symptom_tag_list: otherSymptoms,
    already_added_popular_service_tag: usualServices,
    selected_more_service_tag_list: otherServices,
  };
}

/**
 * Symptoms and services name their status differently, so whichever is present is read. A tag with
 * neither lands in the second half. 'Hard to start' is sixth and goes first; 'Overheats' goes
 * second.
 */
const halves = (tags: object[]) => {
  const isUsual = (tag: { common_status?: string; popular_status?: string }) => (tag.common_status ?? tag.popular_status) === '1';
  return [tags.filter(isUsual), tags.filter((tag) => !isUsual(tag))];
};
