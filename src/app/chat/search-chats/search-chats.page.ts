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

  protected override filesOf(media_files: MediaFile[]): object {
    return { images: media_files.map(({ data }) => data) };
  }
}
