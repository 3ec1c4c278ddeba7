import { Component, inject, input } from '@angular/core';
import { CallerPages, type Caller } from './caller-pages';

/** Who is on the line: the name leads to the person, the number to the texts with it. */
@Component({
  selector: 'caller-lines',
  host: { class: 'lines' },
  template: `
    @let who = caller();
    @if (who.name) {
      <p><button type="button" class="link" (click)="pages.openPerson(who)"><b>{{ who.name }}</b></button></p>
    }
    @if (who.shop_name) {
      <p>{{ who.shop_name }}</p>
    }
    <p><button type="button" class="link" (click)="pages.openTexts(who)">{{ who.from_phone }}</button></p>
  `,
})
export class CallerLines {
  readonly caller = input.required<Caller>();
  protected readonly pages = inject(CallerPages);
}
