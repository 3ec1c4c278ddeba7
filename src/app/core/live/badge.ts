import { Injectable } from '@angular/core';

/** The number on the app's icon. The push service brings the way to set it. */
@Injectable({ providedIn: 'root' })
export class Badge {
  private show: ((count: number) => void) | null = null;
  private count = 0;

  use(show: (count: number) => void): void {
    this.show = show;
    show(this.count);
  }

  SetBadge(count: number | string | undefined): void {
    this.count = Number(count) || 0;
    this.show?.(this.count);
  }
}
