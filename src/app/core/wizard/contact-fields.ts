/*
 * Edits the name, email and phone of a customer's draft in place and shows the warnings that its
 * checks bring. Content passed in goes to two places: an item joins the list of the name, and the
 * rest follows further down. That rest is declared once as a template and rendered at one of two
 * spots, after the name or, when folded, after the phone. When folded, the email, the phone and
 * the rest appear only once the toggle is on.
 */
import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { MaskDirective } from '../ui/mask.directive';
import { parts } from '../ui/parts';
import type { DraftCustomer } from './draft-customer';

/**
 * Name, address and cell as they are typed, each with the server's warning about it. What stands in it comes after the
 * name, and an item right below it.
 */
@Component({
  selector: 'contact-fields',
  imports: [parts, FormsModule, MaskDirective, NgTemplateOutlet],
  styles: `
    /* Its line is kept free: the warning comes late, when a finger may be on its way to what is below. */
    .note {
      min-height: 1.35em;
    }
  `,
  template: `
    @let draft = customer().draft;
    <ion-list inset>
      <ion-item>
        <ion-input
          name="b_name"
          labelPlacement="stacked"
          autocorrect="on"
          autocapitalize="words"
          [label]="nameLabel() || customer().words.name"
          [placeholder]="namePlaceholder() || customer().words.nameHint"
          [(ngModel)]="draft.b_name"
          (ionFocus)="lookUpName()"
          (ionBlur)="lookUpName()"
        />
      </ion-item>
      <ng-content select="ion-item" />
    </ion-list>
    @if (checksName()) {
      <p class="fault note" role="status">{{ customer().note('name') }}</p>
    }
    <ng-template #rest><ng-content /></ng-template>
    @if (folded()) {
      <ion-list inset>
        <ion-item>
          <ion-toggle [(ngModel)]="draft.show_customer_communication_method">Enter Communication Preferences</ion-toggle>
        </ion-item>
      </ion-list>
    } @else {
      <ng-container [ngTemplateOutlet]="rest" />
    }
    @if (!folded() || draft.show_customer_communication_method) {
      <ion-list inset>
        <ion-item>
          <ion-input
            name="b_email"
            type="email"
            label="Email"
            labelPlacement="stacked"
            [placeholder]="folded() ? 'Customer Email Address' : customer().words.emailHint"
            autocapitalize="off"
            [(ngModel)]="draft.b_email"
            (ngModelChange)="customer().check('email')"
          />
        </ion-item>
        <ion-item>
          <ion-input
            name="b_cell_phone"
            type="tel"
            label="Phone"
            labelPlacement="stacked"
            placeholder="xxx-xxx-xxxx"
            mask="999-999-9999"
            [(ngModel)]="draft.b_cell_phone"
            (ngModelChange)="customer().check('phone')"
          />
        </ion-item>
      </ion-list>
      @if (folded()) {
        <ng-container [ngTemplateOutlet]="rest" />
      }
      <!-- Under all: a warning that comes late must not move what is typed in or tapped next. -->
      @for (warned of lookedUp; track warned.field) {
        @if (customer().note(warned.field); as note) {
          <p class="fault" role="status"><b>{{ warned.label }}:</b> {{ note }}</p>
        }
      }
    }
  `,
})
export class ContactFields {
  /**
   * The inputs bind to fields of its draft and change them directly; the checks and the notes they
   * lead to are asked of this same object.
   */
  readonly customer = input.required<DraftCustomer>();
  /**
   * Left empty, this and the placeholder fall back to the customer's own wording.
   */
  readonly nameLabel = input('');
  readonly namePlaceholder = input('');
  /** Warns when somebody of that name is on record already. */
  readonly checksName = input(false, { transform: booleanAttribute });
  /** Opens address and number on demand, with what stands in it after them. */
  readonly folded = input(false, { transform: booleanAttribute });
  /**
   * The name is not among them, as its warning has a line of its own right below the name. The
   * constant types keep each field a literal, which is what the note is looked up by.
   */
  protected readonly lookedUp = [
    { field: 'email', label: 'Email' },
    { field: 'phone', label: 'Phone' },
  ] as const;

  /**
   * Called when the name gains and when it loses focus, not at each key, unlike email and phone,
   * which are checked at every change. A name that was already filled in is thus looked up as soon
   * as the field is entered.
   */
  protected lookUpName(): void {
    if (this.checksName()) {
      this.customer().check('name');
    }
  }
}
