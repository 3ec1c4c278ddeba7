/*
 * Lays out six folders for one kind of conversation, three of open and three of closed ones, below
 * a toolbar for searching and, if the kind allows it, for beginning a new one. The values of a
 * folder go by the kind's own field names, the same that ThreadListPage reads from its query.
 */
import { Component, inject, input } from '@angular/core';
import { Common } from '../../core/common/common';
import { FolderList, type Folder } from '../../core/page/folder-list';
import { PageFrame } from '../../core/page/page-frame';
import { parts } from '../../core/ui/parts';
import type { ThreadKind } from './thread-kinds';
import { ThreadWays } from './thread-ways';

/** The page of folders: of conversations that are open and of those that are closed, all, one's own, and the others'. */
@Component({
  selector: 'thread-folders',
  styles: `:host { display: contents; }`,
  imports: [parts, FolderList, PageFrame],
  template: `
    <page-frame [title]="kind().word + ' Folders'">
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="ways.search(kind(), 'chat_folder')">
            <i class="fas fa-search" slot="start" aria-hidden="true"></i>Search
          </ion-button>
        </ion-buttons>
        @if (kind().canBegin) {
          <ion-buttons slot="end">
            <ion-button fill="solid" color="light" (click)="ways.create('chat_folder')">
              <i class="far fa-plus-square" slot="start" aria-hidden="true"></i>New
            </ion-button>
          </ion-buttons>
        }
      </ion-toolbar>
      <folder-list [list]="kind().pages.list" [folders]="folders" />
    </page-frame>
  `,
})
export class ThreadFolders {
  readonly kind = input.required<ThreadKind>();
  protected readonly ways = inject(ThreadWays);
  private readonly scope = inject(Common).main_scope_data;

  /**
   * Reads the kind and the counter when it is called, so it gives current numbers and doesn't
   * touch the required input during construction.
   */
  protected readonly folders = (): Folder[] => {
    const { word, fields, counter } = this.kind();
    const group = (status: string, name: string, icon: string, count?: number | string): Folder[] => {
      // For texts, "My Messages" among the open ones gets { chat_list_type: 'my', chat_status: '1'
      // }.
      const folder = (label: string, type: string): Folder => ({
        label,
        icon: 'far fa-folder',
        inside: true,
        values: { [fields.type]: type, [fields.status]: status },
      });
      // The spread has to come first, so that the group's icon and inside: false replace the
      // defaults from folder().
      return [
        { ...folder(`${name} ${word}s`, 'all'), icon, inside: false, count },
        { ...folder(`My ${word}s`, 'my'), count },
        folder(`Other ${word}s`, 'other'),
      ];
    };
    return [
      ...group('1', 'Open', counter.icon, this.scope[counter.field]),
      ...group('0', 'Closed', 'fas fa-archive'),
    ];
  };
}
