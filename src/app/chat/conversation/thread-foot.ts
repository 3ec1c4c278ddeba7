/*
 * Shows the write bar as long as the desk can be written to, otherwise its obstacle, and nothing
 * while that is empty. Sending and typing go straight to the desk; only `written` is passed on to
 * the parent.
 */
import { Component, input, output, viewChild } from '@angular/core';
import type { ThreadDesk } from './thread-desk';
import { WriteBar } from './write-bar';

/** Where one writes in a conversation, or why nobody can. */
@Component({
  selector: 'thread-foot',
  imports: [WriteBar],
  template: `
    @let thread = desk().thread.record();
    @if (desk().canWrite) {
      <write-bar
        [composer]="desk().composer"
        [connecting]="!!thread?.channel_id && !desk().thread.line.isLive"
        [isStopped]="thread?.cell_phone_status === 'stop'"
        (sent)="desk().check_and_send_chat_message()"
        (typed)="desk().thread.line.type()"
        (written)="written.emit()"
      />
    } @else if (desk().obstacle) {
      <p class="strip off" role="status">{{ desk().obstacle }}</p>
    }
  `,
})
export class ThreadFoot {
  readonly desk = input.required<ThreadDesk>();
  readonly written = output();
  /**
   * Undefined while the bar isn't rendered, as when `canWrite` is false.
   */
  readonly writing = viewChild(WriteBar);
}
