import { booleanAttribute, Component, inject, input, output, type DoCheck } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { offered, Overlays, type MenuEntry } from '../overlays/overlays';
import { TapRow } from '../ui/tap-row';
import type { Selection } from './selection';
import { Slide } from './slide';

/** What a row shows when it slides aside. A new line in the text makes a second one there. */
export interface RowAction<Row> extends MenuEntry<Row> {
  /** What it says of the row itself, on the second line. */
  about?: (row: Row) => string | undefined;
  icon: string;
  color?: string;
}

/**
 * A row that opens at a tap and slides aside to show what can be done with it; in selection mode it is ticked instead.
 * Its content is that of a `tap-row`.
 */
@Component({
  selector: 'list-row',
  imports: [IonCheckbox, TapRow],
  styleUrl: './list-row.scss',
  template: `
    @let ticks = selection()?.on;
    <tap-row
      [still]="ticks || (still() && !offered().length)"
      [class.aside]="slide.isAside()"
      (click)="tap($event)"
      (contextmenu)="showActions($event)"
    >
      @if (ticks) {
        <ion-checkbox
          slot="start"
          [attr.aria-label]="name()"
          [checked]="selection()!.is_selected(row())"
          (ionChange)="selection()!.toggle(row())"
        />
      }
      <ng-content />
    </tap-row>
    @if (slide.isAside()) {
      <div class="behind">
        @for (action of offered(); track action.text) {
          <button type="button" class="ion-color-{{ action.color ?? 'medium' }}" (click)="slide.close(); action.does?.(row())">
            <i [class]="action.icon" aria-hidden="true"></i>{{ textOf(action) }}
          </button>
        }
      </div>
    }
  `,
})
export class ListRow<Row extends object> implements DoCheck {
  readonly row = input.required<Row>();
  /** Names the row's checkbox. */
  readonly name = input.required<string>();
  readonly actions = input<RowAction<Row>[]>([]);
  readonly selection = input<Selection<Row>>();
  /** Nothing opens at a tap: it offers what can be done, if anything. */
  readonly still = input(false, { transform: booleanAttribute });
  readonly opened = output();

  private readonly overlays = inject(Overlays);
  protected readonly slide = new Slide('tap-row', '.behind', () => !this.selection()?.on && !!this.offered().length);

  /** A row that stands aside would hide its checkbox. */
  ngDoCheck(): void {
    if (this.slide.isAside() && this.selection()?.on) {
      this.slide.close();
    }
  }

  protected offered(): RowAction<Row>[] {
    return offered(this.actions(), this.row()) as RowAction<Row>[];
  }

  protected textOf({ text, about }: RowAction<Row>): string {
    return about ? `${text}\n${about(this.row()) ?? ''}` : text;
  }

  protected tap({ target }: Event): void {
    const selection = this.selection();
    if (!selection?.on) {
      if (!this.still()) {
        this.opened.emit();
      } else if (this.offered().length) {
        this.offer();
      }
    } else if (!(target as Element).closest('ion-checkbox')) {
      selection.toggle(this.row());
    }
  }

  /** A mouse and the keyboard can't slide. */
  protected showActions(event: MouseEvent): void {
    if (!this.selection()?.on && this.offered().length && (event as PointerEvent).pointerType !== 'touch') {
      event.preventDefault();
      this.offer();
    }
  }

  private offer(): void {
    void this.overlays.choose(
      this.offered().map((action) => ({ text: this.textOf(action).replace('\n', ' '), does: () => action.does?.(this.row()) })),
    );
  }
}
