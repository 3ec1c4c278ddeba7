import { Pipe, type PipeTransform } from '@angular/core';

/** An unread counter as its badge shows it: nothing for none, "99+" from a hundred. */
export function countText(count: number | string | null | undefined): string {
  const number = Number(count);
  return number >= 100 ? '99+' : number > 0 ? String(number) : '';
}

@Pipe({ name: 'count' })
export class CountPipe implements PipeTransform {
  transform = countText;
}
