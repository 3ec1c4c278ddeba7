import { Component, input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { offered, type MenuEntry } from '../overlays/overlays';
import { parts } from '../ui/parts';

/** Something to do with all ticked rows at once. */
export interface BulkDeed<Row> extends MenuEntry<Row[]> {
  icon: string;
}

/**
 * The rows of a list that are ticked. They stay so when fresh rows come and when the mode is left by its button;
 * whatever is done with them ends both, as does another list in the place of this one. `rows` gives those that can be
 * ticked.
 */
export class Selection<Row extends object> {
  private isWanted = false;
  private readonly ticked = new Set<unknown>();
  /** What the rows answer among which these were ticked. */
  private asked: object | null = null;

  constructor(
    private readonly list: { readonly asked: object | null; idOf(row: never): unknown },
    private readonly rows: () => Row[],
  ) {}

  /** Whether rows are ticked now instead of opened. */
  get on(): boolean {
    this.follow();
    return this.isWanted && this.isPossible;
  }

  get isPossible(): boolean {
    return this.rows().length > 0;
  }

  get selected(): Row[] {
    return this.rows().filter((row) => this.is_selected(row));
  }

  get isAllSelected(): boolean {
    return this.rows().every((row) => this.is_selected(row));
  }

  is_selected(row: Row): boolean {
    this.follow();
    return this.ticked.has(this.idOf(row));
  }

  toggleMode(): void {
    this.isWanted = !this.isWanted;
  }

  toggle(row: Row): void {
    this.set(row, !this.is_selected(row));
  }

  toggleAll(): void {
    const isTicked = !this.isAllSelected;
    this.rows().forEach((row) => this.set(row, isTicked));
  }

  end(): void {
    this.isWanted = false;
    this.ticked.clear();
  }

  private follow(): void {
    if (this.asked !== this.list.asked) {
      this.asked = this.list.asked;
      this.end();
    }
  }

  private idOf(row: Row): unknown {
    return this.list.idOf(row as never);
  }

  private set(row: Row, isTicked: boolean): void {
    this.ticked[isTicked ? 'add' : 'delete'](this.idOf(row));
  }
}

/** Turns the selection on and off. */
@Component({
  selector: 'edit-button',
  imports: [parts],
  template: `
    @if (selection().isPossible) {
      <ion-button fill="solid" color="light" (click)="selection().toggleMode()">
        <i slot="start" [class]="selection().on ? 'fas fa-times' : 'fas fa-pencil-alt'" aria-hidden="true"></i>
        {{ selection().on ? 'Cancel' : 'Edit' }}
      </ion-button>
    }
  `,
})
export class EditButton<Row extends object> {
  readonly selection = input.required<Selection<Row>>();
}

/** Ticks all rows, or none. */
@Component({
  selector: 'mark-all',
  imports: [IonCheckbox],
  template: `
    <ion-checkbox
      labelPlacement="end"
      [checked]="selection().isAllSelected"
      [indeterminate]="!selection().isAllSelected && !!selection().selected.length"
      (ionChange)="selection().toggleAll()"
    >
      Mark
    </ion-checkbox>
  `,
})
export class MarkAll<Row extends object> {
  readonly selection = input.required<Selection<Row>>();
}

/** What can be done with the ticked rows, over the tabs: `<bulk-deeds foot ...>` in a page frame. */
@Component({
  selector: 'bulk-deeds',
  imports: [parts],
  template: `
    @if (selection().on && selection().selected.length) {
      <ion-toolbar>
        <div class="deeds">
          @for (deed of offered(); track deed.text) {
            <ion-button fill="outline" (click)="do(deed)">
              <i slot="start" [class]="deed.icon" aria-hidden="true"></i>{{ deed.text }}
            </ion-button>
          }
        </div>
      </ion-toolbar>
    }
  `,
})
export class BulkDeeds<Row extends object> {
  readonly selection = input.required<Selection<Row>>();
  readonly deeds = input.required<BulkDeed<Row>[]>();

  protected offered(): BulkDeed<Row>[] {
    return offered(this.deeds(), this.selection().selected) as BulkDeed<Row>[];
  }

  protected do(deed: BulkDeed<Row>): void {
    const { selected } = this.selection();
    this.selection().end();
    // A second tap can come before the buttons have gone.
    if (selected.length) {
      deed.does?.(selected);
    }
  }
}
