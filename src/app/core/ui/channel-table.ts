/*
 * Draws a heading with one column per channel, and below it a row per message with a checkbox
 * where that message has a box for the channel. The headings and the boxes run through the same
 * list of channels, which keeps them in line. The table keeps no state of its own: what is ticked
 * comes in with the rows, and a change goes out through the function in the box concerned.
 */
import { Component, input } from '@angular/core';
import { parts } from './parts';

/**
 * The keys are also the channel names on screen, and the `Channel` type is taken from them, so a
 * new channel starts with an entry here.
 */
const icons = { Email: 'fas fa-envelope', Text: 'fas fa-comment', Push: 'fas fa-mobile-alt' };

/** A way by which messages come. */
export type Channel = keyof typeof icons;

export interface ChannelRow {
  title: string;
  /** None where the message never comes by the channel. */
  boxes: { [channel in Channel]?: Box | false };
}

interface Box {
  /**
   * Undefined is shown as not ticked.
   */
  checked: boolean | undefined;
  disabled?: boolean;
  /**
   * Gets the new state of the box; without it a change goes nowhere.
   */
  change?: (on: boolean) => void;
}

/** Which message comes by which channel: a group of rows, its channels named above their boxes. */
@Component({
  selector: 'channel-table',
  imports: [parts],
  styles: `
    ion-item-divider { --inner-padding-end: 26px; }
    .channel,
    .box {
      flex: none;
      width: 48px;
      margin: 0;
    }
    .channel {
      color: var(--muted);
      font-size: min(0.75rem, 15px);
      text-align: center;
    }
    .channel i {
      display: block;
      margin: 0 auto 2px;
      font-size: 1rem;
    }
    /* All of its cell can be hit. */
    ion-checkbox {
      box-sizing: border-box;
      padding-inline-start: 12px;
    }
  `,
  template: `
    <ion-item-group>
      <ion-item-divider sticky>
        <ion-label>{{ heading() }}</ion-label>
        @for (channel of channels(); track channel) {
          <div slot="end" class="channel"><i [class]="icons[channel]" aria-hidden="true"></i>{{ channel }}</div>
        }
      </ion-item-divider>
      @if (rows().length) {
        <ion-list inset>
          @for (row of rows(); track $index) {
            <ion-item>
              <ion-label>{{ row.title }}</ion-label>
              @for (channel of channels(); track channel) {
                <div slot="end" class="box">
                  @if (row.boxes[channel]; as box) {
                    <ion-checkbox
                      [attr.aria-label]="row.title + ': ' + channel"
                      [checked]="!!box.checked"
                      [disabled]="!!box.disabled"
                      (ionChange)="box.change?.($event.detail.checked)"
                    />
                  }
                </div>
              }
            </ion-item>
          }
        </ion-list>
      }
    </ion-item-group>
  `,
})
export class ChannelTable {
  readonly heading = input.required<string>();
  /**
   * Sets the order of the columns. The name is the key of each column, so each should be listed
   * once.
   */
  readonly channels = input.required<Channel[]>();
  /**
   * With no rows the heading stands alone, without an empty list below it.
   */
  readonly rows = input.required<ChannelRow[]>();
  protected readonly icons = icons;
}
