import { Directive, inject, input, type ModelSignal, type OnInit } from '@angular/core';
import type { Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { CannedChoice } from '../../core/modals/canned/canned-frame';
import { CannedTexts } from '../../core/modals/canned/canned-texts';
import { Modal, sheet } from '../../core/modals/modal';
import { Overlays } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import type { PersonRecord } from '../../core/person/records';

/** How one way of inviting differs from the other for the server. */
export interface InviteKind {
  /** The reply's list of what one can invite to; with "get_" before it, the endpoint. */
  options: string;
  endpoint: string;
  /** The field that names the chosen one. */
  type: string;
  /** The status that somebody else has the address, and what the user may do then instead of looking at him. */
  taken: string;
  another: string;
  /** What the list is asked for with, besides the person. */
  extra?: object;
}

/** What the opener does after an invite: nothing, load the person anew, or open another one. */
export interface InviteResult {
  response_type: 'refresh_page' | 'go_to_cust_profile_page';
  customer_id?: string;
  subscriber_id?: string;
}

/** Sends somebody one of the invites that fit him. */
@Directive()
export abstract class InviteModal extends Modal<InviteResult> implements OnInit {
  static override readonly look = sheet;

  readonly person = input.required<PersonRecord>();

  private readonly actions = inject(Actions);
  private readonly canned = inject(CannedTexts);
  protected readonly common = inject(Common);
  protected readonly overlays = inject(Overlays);

  protected abstract readonly kind: InviteKind;
  protected readonly invites = new CannedChoice(() => this.canned.loadOptions(this.kind.options, { ...this.ids, ...this.kind.extra }));

  /** Whom it goes to, as it is in the field; at first the person's own address. */
  protected abstract readonly address: ModelSignal<string>;
  private own = '';

  ngOnInit(): void {
    this.own = this.address();
    void this.invites.load();
  }

  protected override holdsWork(): boolean {
    return this.address() !== this.own;
  }

  protected send(data: object): void {
    const { endpoint, type, taken } = this.kind;
    void this.actions.do<Reply & { customer_id?: string; subscriber_id?: string }>({
      once: `invite ${this.address()}`,
      endpoint,
      name: `Your invite to ${this.address()}`,
      data: { ...this.ids, ...data, [type]: this.invites.chosen?.id },
      done: () => void this.close({ response_type: 'refresh_page' }),
      on: {
        customer_already_done: ({ message }) => {
          this.overlays.show_toast_success_error_msg({ message, status: 'error' });
          void this.close({ response_type: 'refresh_page' });
        },
        [taken]: async ({ message, customer_id, subscriber_id }) => {
          const isAnother = await this.overlays.decide({ message, no: 'View Subscriber', yes: this.kind.another });
          if (isAnother) {
            this.address.set(this.own);
          } else if (isAnother === false) {
            void this.close({ response_type: 'go_to_cust_profile_page', customer_id, subscriber_id });
          }
        },
      },
    });
  }

  private get ids(): object {
    const { subscriber_id, customer_id } = this.person();
    return { subscriber_id, customer_id };
  }
}
