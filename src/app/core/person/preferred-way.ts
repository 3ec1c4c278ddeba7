/*
 * Puts a customer's preferred contact method into words, led by the icons that match it.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';

/**
 * 'email_text' stands in two rows, so it gives the comments icon and then the at icon.
 */
const icons: [string, string[]][] = [
  ['fas fa-comments', ['text', 'email_text']],
  ['fas fa-at', ['email', 'email_text']],
  ['fas fa-phone', ['phone']],
];

/** How a customer wants to hear from the shop. */
@Component({
  selector: 'preferred-way',
  template: `
    @for (icon of shown(); track icon) {
      <i [class]="icon" aria-hidden="true"></i>&ngsp;
    }
    {{ reply() ? '* ' : '' }}Customer prefers {{ method().replace('_', ' & ') }}{{ reply() ? ' reply' : '' }}
  `,
})
export class PreferredWay {
  /**
   * Only the first underscore is replaced: 'email_text' reads 'email & text'. A method outside the
   * table keeps its text but gets no icon.
   */
  readonly method = input.required<string>();
  /** Said where a reply is written. */
  readonly reply = input(false, { transform: booleanAttribute });
  protected readonly shown = computed(() => icons.filter(([, methods]) => methods.includes(this.method())).map(([icon]) => icon));
}
