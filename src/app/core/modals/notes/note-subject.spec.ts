/*
 * Checks the table of endpoints and ids a note is sent with, for new notes by source and for
 * written ones by conversation. The functions under test are pure, so each row is one plain call.
 * toMatchObject compares only the ids a row names, and further ids in the result don't fail it.
 */
import { newNote, writtenNote, type NoteChat, type NoteItem, type NoteSource } from './note-subject';

describe('newNote', () => {
  // The last row passes customer_id as undefined and expects '': the defaults are spread after the
  // item's own ids and so win over them.
  it.each<[NoteSource, NoteItem, string, object]>([
    ['appointment', { schedule_id: '5' }, 'global_save_internal_note', { message_type: 'appt_notes', schedule_id: '5', task_id: '' }],
    ['task', { task_id: '7', task_type: 'call' }, 'global_save_internal_note', { message_type: 'call', task_id: '7' }],
    ['inbox', { inbox_msg_id: '3', message_type: 'question' }, 'global_save_internal_note', { message_type: 'question', inbox_msg_id: '3' }],
    ['chat', { create_chat_case: true, phone: '6145550142' }, 'save_chat_note_and_log_entry', { message_type: 'chat', create_chat_case: true, chat_id: '' }],
    ['public_chat', { chat_id: '9', customer_id: undefined }, 'save_public_chat_note_and_log_entry', { chat_id: '9', customer_id: '' }],
  ])('a note on %s goes to its endpoint with its ids', (source, item, endpoint, ids) => {
    expect(newNote(source, item)).toMatchObject({ endpoint, ids, chatIsClosed: false });
  });
});

describe('writtenNote', () => {
  const entry = { log_id: '1', log_table_name: 'log', note: 'Call back' };

  it.each<[NoteChat | undefined, string, object]>([
    [undefined, 'global_update_internal_note', { chat_id: '', is_edit_note_chat_case: false }],
    [{ chat_id: '4', chat_status: '0' }, 'save_chat_note_and_log_entry', { chat_id: '4', is_edit_note_chat_case: true }],
    [{ public_chat_id: '6' }, 'save_public_chat_note_and_log_entry', { chat_id: '6', is_edit_note_chat_case: true }],
  ])('in the conversation %j it goes to %s', (chat, endpoint, ids) => {
    // Only the second row has status "0", so it alone expects a closed conversation; with no chat
    // at all the comparison gives false, too.
    expect(writtenNote(entry, async () => entry, chat)).toMatchObject({ endpoint, ids, chatIsClosed: chat?.chat_status === '0' });
  });
});
