import { Component, input, output } from '@angular/core';

/** Who is on the line: the name leads to the person, the number to the texts with it. */
@Component({
  selector: 'caller-lines',
  host: { class: 'lines' },
  template: `
    @if (name()) {
      <p><button type="button" class="link" (click)="person.emit()"><b>{{ name() }}</b></button></p>
    }
    @if (shop()) {
      <p>{{ shop() }}</p>
    }
    <p><button type="button" class="link" (click)="texts.emit()">{{ phone() }}</button></p>
  `,
})
export class CallerLines {
  readonly name = input<string>();
  readonly shop = input<string>();
  readonly phone = input<string>();
  readonly person = output();
  readonly texts = output();
}
