import { Component, computed, input } from '@angular/core';

/** An e-mail address; one that is too long for its line breaks before the "@" rather than anywhere. */
@Component({ selector: 'email-text', template: `{{ parts()[0] }}<wbr />{{ parts()[1] }}` })
export class EmailText {
  readonly address = input.required<string | null | undefined>();
  protected readonly parts = computed(() => (this.address() ?? '').split(/(?=@[^@]*$)/));
}
