import { Component, input } from '@angular/core';

/** What a customer gives, out of five stars: seen at a glance, and in words. */
@Component({
  selector: 'star-rating',
  styles: `
    span {
      background: linear-gradient(90deg, var(--amber) var(--share), var(--line) var(--share));
      background-clip: text;
      color: transparent;
      font-size: 1.125em;
      letter-spacing: 1px;
    }
  `,
  template: `
    @if (points(); as points) {
      <span aria-hidden="true" [style.--share]="+points * 20 + '%'">★★★★★</span> {{ points }} (of 5) Star Rating
    } @else {
      N/A Star Rating
    }
  `,
})
export class StarRating {
  /** "0" to "5"; "" is no rating. */
  readonly points = input.required<string | undefined>();
}
