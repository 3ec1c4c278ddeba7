/*
 * Checks that the description lists the known work line by line and is empty for a fresh draft.
 */
import { newApptDraft } from '../../../core/common/state/drafts.state';
import { descriptionOf } from './appt-texts';

it('describes what is known of the work, a line for each kind', () => {
  const draft = {
    ...newApptDraft(),
    already_added_common_symptom_tag: [{ id: '1', name: 'squeals' }],
    selected_more_symptom_tag_list: [{ id: '2', name: 'Leaks' }],
    selected_more_service_tag_list: [{ id: '3', tag_name: 'Brakes' }],
    optional_service_notes: 'Only if\nbelow $200',
  };
  // Names are sorted by character code, so the capital 'Leaks' precedes 'squeals'. The note keeps
  // its line break and therefore fills two entries.
  expect(descriptionOf(draft, 'Portal').split('\n')).toEqual([
    '[Symptoms] Leaks, squeals',
    '[Services] Brakes',
    '[Extra service notes] Only if',
    'below $200',
    '[Lead Source] Portal',
  ]);
  expect(descriptionOf(newApptDraft())).toBe('');
});
