/*
 * Draws one square tile for each attachment in `files`: the picture where there is a thumbnail,
 * otherwise an icon chosen by extension with the file name below it. It changes nothing in the
 * list itself. A tap on the cross only emits the attachment through `removed`, and the tile goes
 * once the parent has taken that entry out of the list.
 */
import { Component, input, output } from '@angular/core';
import { fileIcon } from '../ui/file-icon';
import type { Attachment } from './attachments';
import { parts } from '../ui/parts';

/** What goes along with a message, each to be taken off again. */
@Component({
  selector: 'attachment-tiles',
  imports: [parts],
  styles: `
    /* All that a message may have stand in one line, so that above a keyboard there is room to read. */
    :host {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 64px));
      gap: 20px;
      padding: 8px 12px;
    }
    figure {
      position: relative;
      display: grid;
      place-items: center;
      align-content: center;
      aspect-ratio: 1;
      margin: 0;
      border-radius: var(--radius-control);
      background: var(--surface);
      font-size: 24px;
    }
    img {
      position: absolute;
      width: 100%;
      height: 100%;
      border-radius: inherit;
      object-fit: cover;
    }
    figcaption {
      max-width: 100%;
      padding-inline: 4px;
      font-size: 12px;
    }
    ion-button {
      position: absolute;
      top: -14px;
      right: -14px;
    }
    ion-button i {
      width: 24px;
      border-radius: 50%;
      background: var(--chosen);
      color: var(--on-chosen);
      font-size: 0.75rem;
      line-height: 24px;
    }
  `,
  template: `
    @for (attachment of files(); track attachment) {
      <figure>
        @if (attachment.thumbnail) {
          <img [src]="attachment.thumbnail" [alt]="attachment.file.name" />
        } @else {
          <i [class]="'fas ' + fileIcon(attachment.ext)" aria-hidden="true"></i>
          <figcaption class="cut">{{ attachment.file.name }}</figcaption>
        }
        <ion-button fill="clear" [attr.aria-label]="'Remove ' + attachment.file.name" (click)="removed.emit(attachment)">
          <i class="fas fa-times" aria-hidden="true"></i>
        </ion-button>
      </figure>
    }
  `,
})
export class AttachmentTiles {
  readonly files = input.required<Attachment[]>();
  /**
   * Carries the very object that came in through `files`, not a copy, so a receiver can find it by
   * identity, as `Attachments.remove` does with `indexOf`.
   */
  readonly removed = output<Attachment>();
  /**
   * A template reaches only members of its class, so the imported function needs a field here.
   */
  protected readonly fileIcon = fileIcon;
}
