import { booleanAttribute, Directive, ElementRef, inject, input, type OnChanges, type OnInit } from '@angular/core';

const shape = (tag: string, type = '') => {
  const template = document.createElement('template');
  template.innerHTML = `
    <${tag} part="native" ${type}>
      <slot name="start"></slot>
      <div part="inner"><div part="container"><slot></slot></div><slot name="end"></slot></div>
    </${tag}>`.replace(/\n */g, '');
  return template.content;
};
const tapped = shape('button', 'type="button"');
const still = shape('div');

const look = `
  :host {
    display: block;
    position: relative;
    overflow: hidden;
    color: var(--ion-text-color);
    font-size: 1rem;
    text-align: initial;
  }

  [part] {
    box-sizing: border-box;
    display: flex;
    align-items: center;
    overflow: hidden;
  }

  [part='native'] {
    width: 100%;
    min-height: var(--min-height);
    padding: 0;
    padding-inline-start: calc(var(--padding-start) + var(--ion-safe-area-left, 0px));
    border: 0;
    background: var(--surface);
    color: inherit;
    font: inherit;
    line-height: normal;
    text-align: inherit;
    transition: background-color 200ms linear;
  }

  button {
    cursor: pointer;
    user-select: none;
  }

  [part='inner'] {
    flex: 1;
    align-self: stretch;
    min-height: var(--min-height);
    padding-inline-end: calc(var(--inner-padding-end) + var(--ion-safe-area-right, 0px));
    border: 0 solid var(--line);
    border-width: var(--inner-border-width, 0 0 0.55px);
  }

  [part='container'] {
    align-self: stretch;
  }

  ::slotted(:is(ion-label, .words)) {
    flex: 1;
    width: min-content;
    max-width: 100%;
    margin-inline-end: 8px;
  }

  ::slotted([slot='start']) {
    margin-block: 2px;
  }

  ::slotted(:is(ion-avatar, .face)) {
    width: 36px;
    height: 36px;
  }

  @media (any-hover: hover) {
    :host(:hover) button {
      background: color-mix(in srgb, currentColor 4%, var(--surface));
    }
  }

  :host(.ion-activated) button {
    background: color-mix(in srgb, currentColor 12%, var(--surface));
    transition: none;
  }
`;
let sheet: CSSStyleSheet | undefined;

/**
 * A row that takes a tap. It looks like an `ion-item`, with its slots and parts, at a fraction of the cost: that counts
 * where rows fly by in their thousands. As cheap are plain elements of the class `words` in place of an `ion-label`, `side`
 * of an `ion-note` and `face` of an `ion-avatar`.
 */
@Directive({ selector: 'tap-row', host: { class: 'item ion-activatable', role: 'listitem' } })
export class TapRow implements OnChanges, OnInit {
  /** It takes no tap, or something in it does. */
  readonly still = input(false, { transform: booleanAttribute });

  private readonly root = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.attachShadow({ mode: 'open' });

  ngOnInit(): void {
    if (!sheet) {
      sheet = new CSSStyleSheet();
      sheet.replaceSync(look);
    }
    this.root.adoptedStyleSheets = [sheet];
    if (!this.root.hasChildNodes()) {
      this.ngOnChanges();
    }
  }

  ngOnChanges(): void {
    this.root.replaceChildren((this.still() ? still : tapped).cloneNode(true));
  }
}
