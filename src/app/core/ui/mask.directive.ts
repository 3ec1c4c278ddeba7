import { Directive, ElementRef, inject, output } from '@angular/core';
import { currencyFormat, phone } from '../text/formats';

type Field = HTMLInputElement | HTMLIonInputElement | HTMLIonSearchbarElement;

/** Formats a field while it is typed in; the cursor stays behind the character it was behind. */
@Directive()
abstract class FormatDirective {
  private readonly host = inject<ElementRef<Field>>(ElementRef).nativeElement;
  protected abstract format(text: string): string;
  protected abstract announce(text: string): void;

  protected apply(): void {
    const input = this.host.matches('input') ? (this.host as HTMLInputElement) : this.host.querySelector('input');
    const typed = input?.value ?? '';
    const text = this.format(typed);
    if (!input || text === typed) {
      return;
    }
    const behind = typed.length - (input.selectionStart ?? typed.length);
    this.host.value = text;
    input.value = text;
    if (document.activeElement === input) {
      const place = Math.max(0, text.length - behind);
      input.setSelectionRange(place, place);
    }
    this.announce(text);
  }
}

/** A phone number as "xxx-xxx-xxxx". */
@Directive({ selector: '[mask]', host: { '(input)': 'apply()', '(change)': 'apply()' } })
export class MaskDirective extends FormatDirective {
  readonly onChangeMask = output<string>();
  protected format = phone;
  protected announce(text: string): void {
    this.onChangeMask.emit(text);
  }
}

/** An amount of money, typed from the cents up. */
@Directive({ selector: '[CurrencyFormatter]', host: { '(input)': 'apply()', '(change)': 'apply()', '(focusin)': 'apply()' } })
export class CurrencyFormatterDirective extends FormatDirective {
  readonly onChangeCurrency = output<string>();
  protected format = currencyFormat;
  protected announce(text: string): void {
    this.onChangeCurrency.emit(text);
  }
}
