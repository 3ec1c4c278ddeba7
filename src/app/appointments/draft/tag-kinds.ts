import type { ApptDraft, DraftTag } from '../../core/common/state/drafts.state';

/** A tag as the shop offers it: the usual ones to tap, the others to pick. */
export interface TagRow extends DraftTag {
  common_status?: string;
  popular_status?: string;
}

/** Symptoms and services are chosen alike; this is what differs. */
export interface TagKind {
  endpoint: string;
  rows: string;
  /** The draft's fields: what was tapped, what was picked, and the note. */
  tapped: 'already_added_common_symptom_tag' | 'already_added_popular_service_tag';
  picked: 'selected_more_symptom_tag_list' | 'selected_more_service_tag_list';
  notes: 'optional_symptom_notes' | 'optional_service_notes';
  /** "Symptoms", as in "Add More Symptoms". */
  title: string;
  one: string;
  heading: string;
}

export const symptoms: TagKind = {
  endpoint: 'get_symptom_tag_list',
  rows: 'symptom_tag_list',
  tapped: 'already_added_common_symptom_tag',
  picked: 'selected_more_symptom_tag_list',
  notes: 'optional_symptom_notes',
  title: 'Symptoms',
  one: 'Symptom',
  heading: 'Select from common reasons',
};

export const services: TagKind = {
  endpoint: 'get_service_tag_list',
  rows: 'service_tag_list',
  tapped: 'already_added_popular_service_tag',
  picked: 'selected_more_service_tag_list',
  notes: 'optional_service_notes',
  title: 'Services',
  one: 'Service',
  heading: 'Select from popular services',
};

export const tagName = ({ name, tag_name }: DraftTag): string => name ?? tag_name ?? '';

export const isUsual = ({ common_status, popular_status }: TagRow): boolean => (common_status ?? popular_status) === '1';

/** What an appointment names of a kind. */
export const namesOf = (draft: ApptDraft, { tapped, picked }: TagKind): string[] => [...draft[tapped], ...draft[picked]].map(tagName);
