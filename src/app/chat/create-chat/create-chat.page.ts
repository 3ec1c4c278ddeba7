/*
 * Adds only wording and an opener name to `NewTextPage`, with the template and styles of the
 * new-text folder.
 */
import { Component } from '@angular/core';
import { NewTextPage, newTextParts } from '../new-text/new-text-page';

/** Starts the texts with somebody. */
@Component({
  selector: 'app-create-chat',
  imports: [newTextParts],
  templateUrl: '../new-text/new-text.html',
  styleUrl: '../new-text/new-text.scss',
})
export class CreateChatPage extends NewTextPage {
  protected readonly title = 'New Message';
  protected readonly opener = 'create_chat_page';
  protected override readonly phoneHint = 'Enter Phone Number';

  protected override get searchText(): string {
    // With `rows` at 0 or undefined it reads as a first search.
    return this.list.rows ? 'Search Again' : 'CREATE NEW MESSAGE';
  }
}
