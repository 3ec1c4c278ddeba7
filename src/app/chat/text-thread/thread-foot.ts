/*
 * Decides by phone_status what stands below the texts: the write bar for "valid", a notice for
 * "invalid", and nothing while the status is unknown. It passes typing and sending on to the desk,
 * and reports what was written so that the frame can scroll.
 */
import { Component, input, output, viewChild } from '@angular/core';
import { WriteBar } from '../conversation/write-bar';
import type { TextThread } from './text-thread';

/** Where a text is written, or why none can be. */
@Component({
  selector: 'thread-foot',
  imports: [WriteBar],
  template: `
    @let thread = desk().thread.record();
    @if (thread?.phone_status === 'valid') {
      <write-bar
        [composer]="desk().composer"
        [connecting]="!!thread?.channel_id && !desk().thread.line.isLive"
        [isStopped]="thread?.cell_phone_status === 'stop'"
        (sent)="desk().check_and_send_chat_message()"
        (typed)="desk().thread.line.type()"
        (written)="written.emit()"
      />
    } @else if (thread?.phone_status === 'invalid') {
      <p class="strip off">This Number Does Not Accept Text Messages</p>
    }
  `,
})
export class ThreadFoot {
  readonly desk = input.required<TextThread>();
  readonly written = output();
  /**
   * Undefined as long as the write bar isn't shown, so whoever wants to focus it has to allow for
   * that.
   */
  readonly writing = viewChild(WriteBar);
}
