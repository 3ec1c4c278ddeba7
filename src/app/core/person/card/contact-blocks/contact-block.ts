/*
 * Gives the blocks of a profile their person and what is needed to reach him.
 */
import { Directive, inject, input } from '@angular/core';
import { isOn } from '../../../api/records';
import type { Contact } from '../../contact';
import { PersonContact } from '../../person-contact';
import type { PersonRecord } from '../../records';
import { ProfileRefresh } from '../profile-refresh';

/** Shows ways to reach the person of the profile. */
@Directive()
export abstract class ContactBlock {
  readonly person = input.required<PersonRecord>();
  protected readonly reach = inject(PersonContact);
  protected readonly isOn = isOn;
  /**
   * Its class isn't provided in root, so an injector above the block has to provide it.
   */
  private readonly profile = inject(ProfileRefresh);

  /**
   * Built anew at each read, with a callback that reloads the open person.
   */
  protected get contact(): Contact {
    return this.profile.contactOf(this.person());
  }
}
