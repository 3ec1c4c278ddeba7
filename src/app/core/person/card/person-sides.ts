/*
 * Switches the card of a person between the customer's and the subscriber's block. The chosen side
 * is kept in Common and not in this component, so whatever else reads that field sees the same
 * side. Any value but 'subscriber' shows the customer.
 */
import { Component, inject, input } from '@angular/core';
import type { Choice } from '../../api/records';
import { Common } from '../../common/common';
import { ChoiceRow } from '../../ui/choice-row';
import type { PersonRecord } from '../records';
import { CustomerBlock } from './contact-blocks/customer-block';
import { SubscriberBlock } from './contact-blocks/subscriber-block';

/**
 * Taken from the field itself, so a choice below that Common doesn't allow fails to compile.
 */
type Side = Common['custSubsProfileSegmentValue'];

/** What is known of a person as the shop's customer, and what as a subscriber of its app. */
@Component({
  selector: 'person-sides',
  imports: [ChoiceRow, CustomerBlock, SubscriberBlock],
  styles: `:host { display: contents; }`,
  template: `
    <choice-row label="Side of the record" [choices]="sides" [value]="common.custSubsProfileSegmentValue" [save]="turn" />
    @if (common.custSubsProfileSegmentValue === 'subscriber') {
      <subscriber-block [person]="person()" />
    } @else {
      <customer-block [person]="person()" />
    }
  `,
})
export class PersonSides {
  readonly person = input.required<PersonRecord>();
  protected readonly common = inject(Common);
  protected readonly sides: Choice<Side>[] = [
    { name: 'Customer', value: 'customer' },
    { name: 'Subscriber', value: 'subscriber' },
  ];

  /**
   * An arrow function, since the row gets it as a bare value and would lose 'this' with a method.
   * Nothing is sent, so its promise is fulfilled at once.
   */
  protected readonly turn = async (side: Side): Promise<void> => {
    this.common.custSubsProfileSegmentValue = side;
  };
}
