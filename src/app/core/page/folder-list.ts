import { Component, inject, input } from '@angular/core';
import { isOn, type Flag } from '../api/records';
import { Navigation } from '../navigation/navigation';
import type { TargetName, ValuesOf } from '../navigation/targets';
import { parts } from '../ui/parts';

/** One way to look at a list. */
export interface Folder {
  label: string;
  icon: string;
  /** Lies in the folder above it. */
  inside?: boolean;
  /** Left out when this is there and off. */
  shown?: Flag;
  /** How many wait in it; nobody has to hear of none. */
  count?: number | string;
  /** What it counts waits for nobody, as in the trash. */
  kept?: boolean;
  /** The filters that its list is opened with. */
  values?: ValuesOf<TargetName>;
  /** Heads the list, if the label doesn't. */
  title?: string;
}

/** The folders of a list, each of which opens it. */
@Component({
  selector: 'folder-list',
  imports: [parts],
  template: `
    <ion-list inset>
      @for (folder of shown; track $index) {
        <ion-item button [detail]="true" [class.inside]="folder.inside" (click)="open(folder)">
          <i slot="start" [class]="folder.icon" aria-hidden="true"></i>
          <ion-label>
            @if (folder.inside) {
              {{ folder.label }}
            } @else {
              <h2>{{ folder.label }}</h2>
            }
          </ion-label>
          @if (+(folder.count ?? 0) > 0) {
            <ion-badge slot="end" [class.count]="!folder.kept">{{ folder.count }}</ion-badge>
          }
        </ion-item>
      }
    </ion-list>
  `,
  host: { class: 'narrow', style: 'display: block' },
})
export class FolderList {
  readonly list = input.required<TargetName>();
  readonly folders = input.required<() => Folder[]>();
  private readonly nav = inject(Navigation);

  protected get shown(): Folder[] {
    return this.folders()().filter((folder) => !('shown' in folder) || isOn(folder.shown));
  }

  protected open({ values, title, label }: Folder): void {
    void this.nav.go(this.list(), values, { title: title ?? label });
  }
}
