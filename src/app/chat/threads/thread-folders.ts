import { Component, inject, input } from '@angular/core';
import { Common } from '../../core/common/common';
import { FolderList, type Folder } from '../../core/page/folder-list';
import type { ThreadKind } from './thread-kinds';

/** Conversations that are open and those that are closed: all, one's own, and the others'. */
@Component({
  selector: 'thread-folders',
  imports: [FolderList],
  template: `<folder-list [list]="kind().pages.list" [folders]="folders" />`,
})
export class ThreadFolders {
  readonly kind = input.required<ThreadKind>();
  private readonly scope = inject(Common).main_scope_data;

  protected readonly folders = (): Folder[] => {
    const { word, fields, counter } = this.kind();
    const group = (status: string, name: string, icon: string, count?: number | string): Folder[] => {
      const folder = (label: string, type: string): Folder => ({
        label,
        icon: 'far fa-folder',
        inside: true,
        values: { [fields.type]: type, [fields.status]: status },
      });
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
