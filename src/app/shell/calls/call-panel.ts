/*
 * Shows the running call with its caller and offers mute, hang-up and a keypad for tones. The call
 * and the caller come from the parent, while size, keypad and the keys sent are the panel's own
 * state and go with it. The constructor ties dragging, the limits of the screen and the wake lock
 * to the panel's lifetime.
 */
import { CdkDrag } from '@angular/cdk/drag-drop';
import { afterNextRender, Component, DestroyRef, ElementRef, inject, input, output, signal } from '@angular/core';
import { awakeUntil } from '../../core/device/awake';
import type { VoiceCall } from '../../core/live/voice-service';
import { CallKeypad } from './call-keypad';
import { CallerLines } from './caller-lines';
import type { Caller } from './caller-pages';
import { parts } from '../../core/ui/parts';

/** A call that goes on, and what can be done in it. It can be dragged out of the way. */
@Component({
  selector: 'call-panel',
  hostDirectives: [CdkDrag],
  host: { role: 'group', 'aria-label': 'Call in progress', tabindex: '-1', '[class.small]': 'isSmall()' },
  imports: [parts, CallerLines, CallKeypad],
  styleUrl: './call-panel.scss',
  template: `
    <div>
      <h2>
        <i class="fas fa-grip-vertical" aria-hidden="true"></i>
        <i class="fas fa-phone" aria-hidden="true"></i>
        <span>&nbsp;Call in progress</span>
      </h2>
      <caller-lines [caller]="caller()" />
      <div class="buttons">
        <ion-button fill="outline" aria-label="Make small" [attr.aria-pressed]="isSmall()" (click)="toggleSize()">
          <i class="fas" [class]="isSmall() ? 'fa-chevron-up' : 'fa-chevron-down'" aria-hidden="true"></i>
        </ion-button>
        <ion-button class="keypad" fill="outline" aria-label="Keypad" [attr.aria-expanded]="isKeypadOpen()" (click)="toggleKeypad()">
          <i class="fas fa-th" aria-hidden="true"></i>
        </ion-button>
        <ion-button fill="outline" [attr.aria-label]="call().isMuted() ? 'Unmute' : 'Mute'" (click)="toggleMute()">
          <i class="fas" [class]="call().isMuted() ? 'fa-microphone-slash' : 'fa-microphone'" aria-hidden="true"></i>
        </ion-button>
        <ion-button color="danger" aria-label="Hang up" (click)="hungUp.emit()">
          <i class="fas fa-phone-slash" aria-hidden="true"></i>
        </ion-button>
      </div>
    </div>
    @if (isKeypadOpen()) {
      <div class="keys">
        <output aria-label="Keys sent">{{ sent() }}</output>
        <call-keypad [keys]="call_progress_dialpad" (pressed)="send($event)" />
        <div class="buttons">
          <ion-button fill="clear" (click)="sent.set(sent().slice(0, -1))">Delete</ion-button>
          <ion-button fill="clear" (click)="toggleKeypad()">Hide</ion-button>
        </div>
      </div>
    }
  `,
})
export class CallPanel {
  readonly call = input.required<VoiceCall>();
  readonly caller = input.required<Caller>();
  /**
   * The panel doesn't end the call itself; the parent has to act on this.
   */
  readonly hungUp = output();

  protected readonly call_progress_dialpad = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '*', '0', '#'];
  protected readonly isSmall = signal(false);
  protected readonly isKeypadOpen = signal(false);
  /**
   * Only a record for the eye: Delete shortens it, but tones already sent stay sent. It outlives
   * closing the keypad, as it belongs to the panel.
   */
  protected readonly sent = signal('');

  constructor() {
    const panel = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const drag = inject(CdkDrag);
    // Holds the panel inside the app during a drag only; changes of size are dealt with by the
    // observer below.
    drag.boundaryElement = 'ion-app';
    let isDragged = false;
    drag.started.subscribe(() => (isDragged = true));
    // The click follows the release of the pointer, so the flag has to survive until a later task.
    drag.ended.subscribe(() => setTimeout(() => (isDragged = false)));
    // Letting go is no tap on the button that the panel was dragged by.
    panel.addEventListener('click', (event) => isDragged && event.stopPropagation(), { capture: true });

    // Neither the keypad may open outside the screen, nor may the screen turn away from under the panel.
    const sizes = new ResizeObserver(() => {
      // On a screen from 0 to 400, a panel from 300 to 450 gives min(0, -50) = -50 and max(-300,
      // -50) = -50, so it moves 50 to the left. One from -20 to 130 gives max(20, 0) = 20 and
      // moves right. If the panel is wider than the screen, the left edge wins; in height, the top
      // edge does.
      const [own, screen] = [panel, panel.closest('ion-app')!].map((element) => element.getBoundingClientRect());
      const { x, y } = drag.getFreeDragPosition();
      drag.setFreeDragPosition({
        x: x + Math.max(screen.left - own.left, Math.min(0, screen.right - own.right)),
        y: y + Math.max(screen.top - own.top, Math.min(0, screen.bottom - own.bottom)),
      });
    });
    // inject() works here because a promise runs its function at once, still within the
    // constructor.
    const ended = new Promise<void>((resolve) => inject(DestroyRef).onDestroy(resolve));
    void ended.then(() => sizes.disconnect());
    // An iPhone whose screen locks may silence the microphone.
    void awakeUntil(ended);

    // closest() finds the app only once the panel is in the document.
    afterNextRender(() => {
      // Watching the panel catches the keypad opening, and watching the app catches the screen
      // turning.
      sizes.observe(panel);
      sizes.observe(panel.closest('ion-app')!);
      // The button that began the call is gone, and the focus with it.
      if (document.activeElement === document.body) {
        panel.focus();
      }
    });
  }

  protected toggleSize(): void {
    this.isSmall.update((small) => !small);
    // The keypad closes on every change of size, when the panel grows as well.
    this.isKeypadOpen.set(false);
  }

  protected toggleKeypad(): void {
    this.isKeypadOpen.update((open) => !open);
  }

  protected toggleMute(): void {
    this.call().mute(!this.call().isMuted());
  }

  protected send(key: string): void {
    this.call().sendDigits(key);
    this.sent.update((keys) => keys + key);
  }
}
