/*
 * Puts two buttons into a toolbar, one with the desk's title and one for actions. Neither is there
 * until the thread has its record, because each click hands that record to the desk, which offers
 * the choices. Below 30em the title wraps and the word "Actions" goes, leaving the icon and the
 * `aria-label` to name the button.
 */
import { Component, input } from '@angular/core';
import { parts } from '../../core/ui/parts';
import type { ThreadDesk } from './thread-desk';

/** Whom the conversation is with, and what can be done. Goes into a toolbar. */
@Component({
  selector: 'thread-title',
  imports: [parts],
  styles: `
    :host {
      display: flex;
      flex: 1;
      justify-content: space-between;
      gap: 8px;
      min-width: 0;
    }
    .cut {
      max-width: 100%;
    }
    ion-button:last-child {
      flex: none;
    }
    /* It must be clear whom one writes to: the name takes the room it needs. */
    @media (max-width: 30em) {
      .cut {
        white-space: normal;
      }
      .word {
        display: none;
      }
    }
    @media (max-width: 18em) {
      :host {
        flex-wrap: wrap;
      }
    }
  `,
  template: `
    @if (desk().thread.record(); as thread) {
      <ion-button fill="solid" color="light" class="cut" (click)="desk().open_call_options_on_chat_detail_page(thread)">
        <i class="fas fa-plus" slot="start" aria-hidden="true"></i><span class="cut">{{ desk().title }}</span>
      </ion-button>
      <ion-button fill="solid" color="light" aria-label="Actions" (click)="desk().open_chat_detail_page_action_options(thread)">
        <span class="word">Actions</span><i class="fas fa-ellipsis-v" slot="end" aria-hidden="true"></i>
      </ion-button>
    }
  `,
})
export class ThreadTitle {
  /**
   * Being a signal input, it lets a parent swap in another thread's desk without making this
   * component anew.
   */
  readonly desk = input.required<ThreadDesk>();
}
