import { Component, computed, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { typedPhone } from '../text/formats';
import { TypedAsDirective } from '../ui/mask.directive';
import { parts } from '../ui/parts';
import type { Checks } from './form';

const plain = { type: 'text', autocapitalize: 'off', autocorrect: false, autocomplete: 'off', typedAs: (text: string) => text } as const;

/** How the keyboard helps, and what becomes of what is typed. */
const kinds = {
  plain,
  words: { ...plain, autocapitalize: 'words' },
  name: { ...plain, autocapitalize: 'words', autocorrect: true },
  code: { ...plain, autocapitalize: 'characters' },
  email: { ...plain, type: 'email' },
  password: { ...plain, type: 'password' },
  digits: { ...plain, type: 'tel' },
  phone: { ...plain, type: 'tel', placeholder: 'xxx-xxx-xxxx', typedAs: typedPhone },
} as const;

export interface TextField<Name extends string = string> {
  /** That of its value in the form. */
  name: Name;
  label: string;
  /** The label, unless there is more to say. */
  placeholder?: string;
  kind?: keyof typeof kinds;
  typedAs?: (text: string) => string;
  /** What the browser may fill in of the user's own. */
  autocomplete?: 'given-name' | 'family-name' | 'email' | 'tel-national' | 'username' | 'new-password';
}

/** A group of fields that are typed in. Other rows may stand below them. */
@Component({
  selector: 'text-fields',
  imports: [parts, FormsModule, TypedAsDirective],
  styles: `:host { display: contents; }`,
  template: `
    <ion-list inset>
      @for (field of shown(); track field.name) {
        <ion-item>
          <ion-input
            labelPlacement="stacked"
            [name]="field.name"
            [label]="field.label"
            [placeholder]="field.placeholder"
            [type]="field.type"
            [autocapitalize]="field.autocapitalize"
            [autocorrect]="field.autocorrect"
            [autocomplete]="field.autocomplete"
            [typedAs]="field.typedAs"
            [(ngModel)]="form().values[field.name]"
          />
        </ion-item>
      }
      <ng-content />
    </ion-list>
  `,
})
export class TextFields<T extends object> {
  readonly form = input.required<Checks<T>>();
  readonly fields = input.required<readonly TextField<string & keyof T>[]>();
  protected readonly shown = computed(() =>
    this.fields().map((field) => ({ placeholder: field.label, ...kinds[field.kind ?? 'plain'], ...field })),
  );
}

/** What was typed, without the blanks around it. */
export const trimmed = <T extends Record<string, string>>(values: T): T =>
  Object.fromEntries(Object.entries(values).map(([name, text]) => [name, text.trim()])) as T;
