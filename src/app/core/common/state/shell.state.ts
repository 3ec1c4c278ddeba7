import type { Query } from '../../navigation/query';
import type { ApptDraft } from './drafts.state';

/** How far one goes: to another step of the same work, to any other page, or out of the app or the shop, which forget all. */
export type Leaving = 'step' | 'page' | 'app';

/** Where the user is, and what waits to be opened. */
export const shellState = () => ({
  current_page_url: '',
  current_page_params: {} as Query,
  current_page_name: '',
  /** Another page has been chosen and is on its way. Settled when that is there, or when this one is in use again. */
  leaving: null as Promise<void> | null,
  /** The first page is being opened: what is tapped now takes its place. */
  isFirstPageComing: false,
  /** The item of the bars that the page on screen belongs to, and the one that is marked: maybe that of the next page. */
  current_page_tab: '',
  activeBarName: '',
  hash_data: '',
  hash_data_array: [] as string[],
  is_fab_buttons_open: false,
  /** Whether something is being written on the page that would be gone there. */
  holdsWork: (_to: Leaving): boolean => false,
  /** Said in place of that it is lost, where it can be gone on with. */
  howToGoOn: '',
  /** Gives that up. */
  dropWork: (): void => undefined,
  /** How many things that the user has done are on their way to the server. */
  deeds_under_way: 0,
  openModelArray: [] as HTMLIonModalElement[],
  /** A photo was taken and its crop is not used yet: coming back to the app must not reload it. */
  image_capture_success: false,
});

/** Where the header's "Back" leads. */
export const wayBackScope = () => ({
  is_show_action_back: false,
  go_back_url: '',
  go_back_params: {} as Query,
  go_back_state_name: '',
});

/** The navigation that the draft guard holds. */
export const guardScope = () => ({
  draft_action_next_page_url: '',
  draft_action_next_page_params: {} as Query,
  draft_action_next_page_state_name: '',
  is_draft_action_external_url: false,
  draft_action_next_page_external_url: '',
  /** A full copy of the appointment draft, taken when an edit has been loaded. */
  before_edited_appt_data: {} as Partial<ApptDraft>,
});
