import { searchScope, type Cache } from './lists.state';

export const chatState = () => ({
  chat_list_type: '',
  chat_status: '',
  chat_list_page_name: '',
  public_chat_list_type: '',
  public_chat_status: '',
  public_chat_list_page_name: '',
  /** The rows of its lists. */
  chat_folder_main_list: {} as Cache<unknown>,
});

/** Whom the next text conversation is with. */
export interface TextRecipient {
  name: string;
  phone: string;
  phone_status?: string;
}

/** What a text is filed under. */
export const textOrigin = () => ({
  send_text_msg_fromType: '',
  send_text_msg_fromID: '',
  send_text_msg_CustomerID: '',
  send_text_msg_SubscriberID: '',
});
export type TextOrigin = ReturnType<typeof textOrigin>;

/** What a text is filed under, and the script that it begins with. */
export const textFiling = () => ({
  ...textOrigin(),
  text_script_content: '',
  text_script_image_data: '',
});
export type TextFiling = ReturnType<typeof textFiling>;

/** What the page was handed for its text. */
export const filingOf = (scope: TextFiling): TextFiling =>
  Object.fromEntries(Object.keys(textFiling()).map((name) => [name, scope[name as keyof TextFiling]])) as TextFiling;

export const chatScope = () => ({
  ...searchScope('search_chats_customer_name'),
  ...searchScope('public_search_chats_customer_name'),
  chat_back_list_page: '',
  chat_create_search_back_page: '',
  public_chat_back_list_page: '',
  public_chat_create_search_back_page: '',
  send_text_sms_data: null as TextRecipient | null,
  ...textFiling(),
});
