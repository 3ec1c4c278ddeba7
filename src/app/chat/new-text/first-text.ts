import { ShopCache } from '../../core/common/shop-cache';
import type { TextFiling } from '../../core/common/state/chat.state';
import type { Composer } from '../conversation/composer';
import type { Message } from '../conversation/outbox';

type Script = 'text_script_content' | 'text_script_image_data';

/** What is written to a number that has no conversation yet. */
export interface FirstText {
  readonly composer: Composer;
  /** Whose it is: what is written to one is never filed under another. */
  filed: Partial<Omit<TextFiling, Script>>;
}

/** The texts that are begun, by `typedPhone`. They go on in the conversation, once that is there. */
export const firstTexts = new ShopCache<FirstText>();

/** What a text is filed under, and the script that it begins with, if there is one. */
export function readFiling({ text_script_content: text = '', text_script_image_data: image, ...filed }: Partial<TextFiling>): {
  filed: FirstText['filed'];
  script?: Message;
} {
  const script = { chat_message: text, media_files: image ? [{ data: image, file_type: 'image' }] : [] };
  return { filed, script: text || image ? script : undefined };
}
