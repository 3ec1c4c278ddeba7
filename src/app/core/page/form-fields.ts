import { Component, Directive, ElementRef, inject, input, output } from '@angular/core';
import type { AnyChecks, Checks } from './form';

type Field = HTMLElement & { name?: string; disabled?: boolean; readonly?: boolean; setFocus(): Promise<void> };

/**
 * Leads the keyboard through the fields of a form: Enter goes on to the next one, and from the last one out. A field
 * whose `name` is that of a value is tied to what is wrong with it.
 */
@Directive({
  selector: '[fields]',
  host: {
    '(focusin)': 'arrive($event)',
    '(focusout)': 'leave($event)',
    '(keydown.enter)': 'goOn($event)',
    // A plain button in the form would reload the app.
    '(submit)': '$event.preventDefault()',
  },
})
export class FormFields {
  readonly fields = input<AnyChecks>();
  /** Enter in the last field. */
  readonly finished = output();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected arrive({ target }: FocusEvent): void {
    const field = this.fieldOf(target);
    if (!field) {
      return;
    }
    const input = target as HTMLInputElement;
    if (field.localName === 'ion-input') {
      input.enterKeyHint = this.after(field) ? 'next' : 'done';
    }
    const isWrong = !!field.name && !!this.fields()?.faultOf(field.name);
    input.ariaInvalid = isWrong ? 'true' : null;
    input.setAttribute('aria-describedby', `fault-${field.name}`);
  }

  protected leave({ target }: FocusEvent): void {
    const name = this.fieldOf(target)?.name;
    if (name) {
      this.fields()?.leave(name);
    }
  }

  protected goOn(event: Event): void {
    const field = this.fieldOf(event.target);
    // A new line, or a word that is still being composed.
    if (field?.localName !== 'ion-input' || (event as KeyboardEvent).isComposing) {
      return;
    }
    event.preventDefault();
    const next = this.after(field);
    if (next) {
      void next.setFocus();
    } else {
      this.finished.emit();
    }
  }

  private fieldOf(target: EventTarget | null): Field | null {
    return (target as HTMLElement).closest<Field>('ion-input, ion-textarea');
  }

  private after(field: Field): Field | undefined {
    const all = [...this.host.querySelectorAll<Field>('ion-input, ion-textarea')];
    return all.slice(all.indexOf(field) + 1).find(({ disabled, readonly }) => !disabled && !readonly);
  }
}

/** Says under a group of fields what to put right next; in red once the user has been there. */
@Component({
  selector: 'form-fault',
  template: `
    @if (form().fault(of()); as fault) {
      @if (fault.isMade) {
        <p class="fault" role="alert" [id]="'fault-' + fault.field">
          <i class="fas fa-exclamation-circle" aria-hidden="true"></i> {{ fault.text }}
        </p>
      } @else {
        <p class="hint" [id]="'fault-' + fault.field">{{ fault.text }}</p>
      }
    }
  `,
})
export class FormFault<T extends object> {
  readonly form = input.required<Checks<T>>();
  readonly of = input.required<(string & keyof T)[]>();
}
