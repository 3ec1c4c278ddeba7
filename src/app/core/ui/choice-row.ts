/*
 * Shows one button per choice and marks the one that is being saved or is held by the record. A
 * tap goes through `tap`, which drops the second half of a double tap, and then to `choose` of the
 * base class, which saves it and lets `shown` move the mark meanwhile.
 */
import { Component, input } from '@angular/core';
import type { Choice } from '../api/records';
import { SavedControl } from './saved-control';

/**
 * A row of buttons for a choice that is saved at once. It takes taps only: a segment also takes the thumb that
 * scrolls past it.
 */
@Component({
  selector: 'choice-row',
  host: { role: 'group', '[attr.aria-label]': 'label()' },
  styles: `
    :host {
      display: grid;
      grid-auto-flow: column;
      justify-content: stretch;
      container-type: inline-size;
      border-radius: var(--radius-control);
      background: var(--line);
    }
    button {
      position: relative;
      min-height: 44px;
      padding: 0 4px;
      border: 3px solid transparent;
      border-radius: 13px;
      background: none padding-box;
      color: inherit;
      font: inherit;
      font-size: 0.875rem;
      font-weight: 600;
      line-height: 1.15;
      overflow-wrap: break-word;
      cursor: pointer;
    }
    button:active {
      opacity: 0.6;
    }
    [aria-pressed='true'] {
      background-color: var(--chosen);
      color: var(--on-chosen);
    }
    @container (max-width: 15em) {
      button { grid-column: 1; }
    }
    [aria-pressed='false'] + [aria-pressed='false']::before {
      position: absolute;
      inset: 7px auto 7px -3px;
      border-inline-start: 1px solid color-mix(in srgb, currentColor 14%, transparent);
      content: '';
    }
  `,
  template: `
    @for (choice of choices(); track choice.value) {
      <button type="button" [attr.aria-pressed]="choice.value === shown" (click)="tap(choice.value, $event)">
        {{ choice.name }}
      </button>
    }
  `,
})
export class ChoiceRow<Value extends string> extends SavedControl<Value> {
  readonly label = input.required<string>();
  readonly choices = input.required<Choice<Value>[]>();
  readonly value = input.required<Value>();
  /**
   * The signal itself and not its present value, so that `shown` follows the input. It has to
   * stand below `value`, as fields are set in order.
   */
  protected readonly held = this.value;
  /**
   * The latest tap. With -Infinity no tap can count as its second.
   */
  private last: { value?: Value; at: number } = { at: -Infinity };

  /** What is held can be saved again, but not by a double tap. */
  protected async tap(value: Value, { timeStamp: at }: Event): Promise<void> {
    // Tapping the same button at 1000 and 1300 ms makes the later tap a second one, as 300 is
    // below 500; another button at 1300 ms is a choice of its own.
    const isSecond = value === this.last.value && at - this.last.at < 500;
    // Set before the save is awaited, or a second tap during the save would not be recognised.
    this.last = { value, at };
    if (!isSecond && !(await this.choose(value))) {
      // Nothing was saved, so the same button may be tried again at once.
      this.last = { at: -Infinity };
    }
  }
}
