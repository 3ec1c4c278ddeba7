import { booleanAttribute, Component, inject, input, output, viewChild, type DoCheck } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { offered, Overlays, type MenuEntry } from '../overlays/overlays';
import { parts } from '../ui/parts';
import type { Selection } from './selection';

/** What a row shows when it slides aside. A new line in the text makes a second one there. */
export interface RowAction<Row> extends MenuEntry<Row> {
  /** What it says of the row itself, on the second line. */
  about?: (row: Row) => string | undefined;
  icon: string;
  color?: string;
}

/**
 * A row that opens at a tap and slides aside to show what can be done with it; in selection mode it is ticked instead.
 * Its content is that of an `ion-item`.
 */
@Component({
  selector: 'list-row',
  imports: [parts, IonCheckbox, IonItemOption, IonItemOptions, IonItemSliding],
  styleUrl: './list-row.scss',
  template: `
    @let ticks = selection()?.on;
    <ion-item-sliding #sliding [disabled]="ticks || !offered().length">
      <ion-item [button]="!ticks && (!still() || offered().length > 0)" [detail]="false" (click)="tap($event)" (contextmenu)="showActions($event)">
        @if (ticks) {
          <ion-checkbox
            slot="start"
            [attr.aria-label]="name()"
            [checked]="selection()!.is_selected(row())"
            (ionChange)="selection()!.toggle(row())"
          />
        }
        <ng-content />
      </ion-item>
      <ion-item-options>
        @for (action of offered(); track action.text) {
          <ion-item-option [color]="action.color ?? 'medium'" (click)="sliding.close(); action.does?.(row())">
            <i slot="top" [class]="action.icon" aria-hidden="true"></i>{{ textOf(action) }}
          </ion-item-option>
        }
      </ion-item-options>
    </ion-item-sliding>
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
  private readonly sliding = viewChild(IonItemSliding);
  private wasTicked = false;

  /** What was slid aside would hide the row's checkbox. */
  ngDoCheck(): void {
    const isTicked = !!this.selection()?.on;
    if (isTicked && !this.wasTicked) {
      void this.sliding()?.close();
    }
    this.wasTicked = isTicked;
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
      // The kit lets a tap beside the text tick the box, but not one on the text.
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
