import { Component } from '@angular/core';
import type { MediaFile } from '../conversation/outbox';
import { NewTextPage, newTextParts } from '../new-text/new-text-page';

/** Finds the texts with somebody, or starts them. */
@Component({
  selector: 'app-search-chats',
  imports: [newTextParts],
  templateUrl: '../new-text/new-text.html',
  styleUrl: '../new-text/new-text.scss',
})
export class SearchChatsPage extends NewTextPage {
  protected readonly title = 'Search Messages';
  protected readonly opener = 'search_chat_page';
  protected override readonly onlyPictures = true;

  /** A message that was begun elsewhere may hold other files, too. */
  protected override filesOf(media_files: MediaFile[]): object {
    const isPictures = media_files.every(({ file_type }) => file_type === 'image');
    return isPictures ? { images: media_files.map(({ data }) => data) } : super.filesOf(media_files);
  }
}
