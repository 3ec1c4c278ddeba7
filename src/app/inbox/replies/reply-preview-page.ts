import { Directive, viewChild } from '@angular/core';
import type { Leaving } from '../../core/common/state/shell.state';
import { ReplyPage } from './reply-page';
import { ReplyPreview } from './reply-preview';

/** The last step of an answer. What is changed in the message itself belongs to this page alone, until it is sent. */
@Directive()
export abstract class ReplyPreviewPage extends ReplyPage {
  private readonly preview = viewChild(ReplyPreview);

  protected override holdsWork(to: Leaving): boolean {
    const isKept = to !== 'app' && this.drafts.isSending(this.id);
    return (!isKept && !!this.preview()?.text?.isEdited) || super.holdsWork(to);
  }
}
