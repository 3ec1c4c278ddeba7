import { Component, computed, input, numberAttribute, signal } from '@angular/core';
import { beginningOf, HrefToJsPipe } from '../text/rich-text';

/** A long text, cut; where the screen allows it, the rest is a tap away. */
@Component({
  selector: 'read-more',
  imports: [HrefToJsPipe],
  template: `
    <span [innerHTML]="shown() | hrefToJs"></span>&ngsp;
    @if (showToggleButton() && isLong()) {
      <button class="link" (click)="isCollapsed.set(!isCollapsed())">{{ isCollapsed() ? 'More' : 'Less' }}</button>
    }
  `,
})
export class ReadMore {
  /** May hold markup; only what is safe of it is shown. */
  readonly text = input<string | null | undefined>('');
  readonly maxLength = input(100, { transform: numberAttribute });
  readonly showToggleButton = input(false);

  protected readonly isCollapsed = signal(true);
  protected readonly isLong = computed(() => (this.text() ?? '').length > this.maxLength());
  protected readonly shown = computed(() => {
    const text = this.text() ?? '';
    return this.isLong() && this.isCollapsed() ? `${beginningOf(text, this.maxLength())}...` : text;
  });
}
