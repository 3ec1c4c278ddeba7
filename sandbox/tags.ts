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
 * Both lists are cut at this place, so the order of the names decides.
 */
const usual = 6;

/**
 * The ids follow the position from 1, so a name put in between shifts the ids of those after it.
 * 'Hard to start' is 6 and s6 with status '1'; the next one is 7 and s7 with '0'.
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
