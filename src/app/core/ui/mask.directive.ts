import { type AfterViewInit, Directive, ElementRef, inject, input, output, type OutputEmitterRef } from '@angular/core';
import { currencyFormat, numberFormat, typedPhone } from '../text/formats';

/** Where the caret goes: behind the digit that it was behind, whatever separators came or went. */
function caretIn(text: string, before: string): number {
  const digits = before.replace(/\D/g, '').replace(/^0+/, '').length;
  return (new RegExp(`^[^1-9]*(?:\\d\\D*?){${digits}}`).exec(text)?.[0] ?? text).length;
}

/** Formats a field while it is typed in. Works on the kit's inputs and search bars and on plain ones. */
@Directive({ host: { '(input)': 'tell($event)' } })
abstract class FormatDirective {
  protected readonly host = inject<ElementRef<HTMLElement & { value?: string | number | null }>>(ElementRef).nativeElement;
  protected abstract format(text: string): string;
  protected readonly announced?: OutputEmitterRef<string>;

  constructor() {
    // On the way down to the field, so that neither the kit nor a form ever reads the raw text.
    this.host.addEventListener('input', ({ target }) => this.reformat(target as HTMLInputElement), { capture: true });
  }

  protected tell({ target }: Event): void {
    this.announced?.emit((target as HTMLInputElement).value);
  }

  private reformat(input: HTMLInputElement): void {
    const typed = input.value;
    const text = this.format(typed);
    if (text === typed) {
      return;
    }
    const caret = input.selectionStart ?? typed.length;
    input.value = text;
    if (document.activeElement === input) {
      const place = caret === typed.length ? text.length : caretIn(text, typed.slice(0, caret));
      input.setSelectionRange(place, place);
    }
  }
}

/** A phone number as "xxx-xxx-xxxx". */
@Directive({ selector: '[mask]' })
export class MaskDirective extends FormatDirective {
  readonly onChangeMask = output<string>();
  protected override readonly announced = this.onChangeMask;
  protected format = typedPhone;
}

/** A number that is a name and not a quantity. */
@Directive({ selector: '[only-digits]' })
export class OnlyDigitsDirective extends FormatDirective {
  readonly onChangeDigit = output<string>();
  protected override readonly announced = this.onChangeDigit;
  protected format = (text: string) => text.replace(/\D/g, '');
}

/** Whatever else is typed in a form of its own. */
@Directive({ selector: '[typedAs]' })
export class TypedAsDirective extends FormatDirective {
  readonly typedAs = input.required<(text: string) => string>();
  protected format = (text: string) => this.typedAs()(text);
}

/** For what its form may hold before it is typed in. Whoever enters it replaces that: more digits behind it would make it a thousandfold. */
@Directive({ host: { '(focusin)': 'enter($event)', '(click)': 'keepChosen()' } })
abstract class AmountDirective extends FormatDirective implements AfterViewInit {
  /** The field, until the tap that enters it is over. */
  private entered?: HTMLInputElement;

  /** A form hands its field the first value one turn late. */
  ngAfterViewInit(): void {
    void Promise.resolve().then(() => {
      if (this.host.value) {
        this.host.value = this.format(String(this.host.value));
      }
    });
  }

  /** The page may have filled the field since; the form is told as if it had been typed. */
  protected enter({ target }: Event): void {
    const input = target as HTMLInputElement;
    if (input.value && this.format(input.value) !== input.value) {
      input.dispatchEvent(new Event('input', { bubbles: true }));
    }
    input.select();
    this.entered = input;
  }

  /** The tap has put the caret somewhere; the next one may. */
  protected keepChosen(): void {
    this.entered?.select();
    this.entered = undefined;
  }
}

/** An amount of money, typed from the cents up. */
@Directive({ selector: '[CurrencyFormatter]' })
export class CurrencyFormatterDirective extends AmountDirective {
  readonly onChangeCurrency = output<string>();
  protected override readonly announced = this.onChangeCurrency;
  protected format = currencyFormat;
}

/** A count, in groups of three digits. */
@Directive({ selector: '[number-formatter]' })
export class NumberFormatterDirective extends AmountDirective {
  readonly onChangeNumber = output<string>();
  protected override readonly announced = this.onChangeNumber;
  protected format = numberFormat;
}
