/*
 * Prepares one conversation for its row in a list. The values are computed from the thread input
 * and follow it when the list replaces the thread. The last message's attachment is shown either
 * as a picture or as an icon with a name, depending on last_message_file_type.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { isOn } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { ListRow, type RowAction } from '../../core/page/list-row';
import type { Selection } from '../../core/page/selection';
import { HrefToJsPipe } from '../../core/text/rich-text';
import { CountPipe } from '../../core/ui/count.pipe';
import { fileIcon } from '../../core/ui/file-icon';
import { parts } from '../../core/ui/parts';
import { ReadMore } from '../../core/ui/read-more';
import { partnerOf, type ThreadListItem } from './thread-kinds';

/**
 * Texts have no chat_type and are looked up as '', which finds nothing, so they get no source.
 */
const sources: Record<string, { icon: string; name: string } | undefined> = {
  facebook_chat: { icon: 'fab fa-facebook-f', name: 'Facebook' },
  google_chat: { icon: 'fab fa-google', name: 'Google' },
  web_chat: { icon: 'fas fa-comments', name: 'Website' },
};

/**
 * Images are left out on purpose of this table's use: picture deals with them, and a type not
 * listed here gives no file label.
 */
const fileNames: Record<string, string | undefined> = {
  pdf: 'PDF',
  video: 'Video',
  audio: 'Audio',
  text: 'Text file',
  vcf: 'Contact',
};

/** A conversation in a list: with whom, what was said last and by whom, and what is unread. */
@Component({
  selector: 'thread-row',
  imports: [parts, CountPipe, HrefToJsPipe, ListRow, ReadMore],
  styleUrl: './thread-row.scss',
  templateUrl: './thread-row.html',
})
export class ThreadRow {
  readonly thread = input.required<ThreadListItem>();
  readonly actions = input<RowAction<ThreadListItem>[]>([]);
  readonly selection = input<Selection<ThreadListItem>>();
  readonly opened = output();

  protected readonly scope = inject(Common).main_scope_data;
  protected readonly isOn = isOn;
  protected readonly source = computed(() => sources[this.thread().chat_type ?? '']);
  /**
   * Undefined for a message without a file or with an unlisted type; 'pdf' gives the name PDF and
   * the icon that fileIcon picks.
   */
  protected readonly file = computed(() => {
    const type = this.thread().last_message_file_type ?? '';
    const name = fileNames[type];
    return name && { icon: `fas ${fileIcon(type)}`, name };
  });

  /**
   * A chat title wins. Otherwise the customer's name is used, but only if there is a chat_phone,
   * and then the number itself.
   */
  protected readonly title = computed(() => partnerOf(this.thread()));

  /**
   * For an image, last_message_image is preferred and the file's own address is the fallback.
   * Other types give '', even if they have a file.
   */
  protected readonly picture = computed(() => {
    const { last_message_file_type, last_message_file_url, last_message_image } = this.thread();
    return last_message_file_type === 'image' ? last_message_image || last_message_file_url : '';
  });
}
