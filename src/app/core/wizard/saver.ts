import { inject, Injectable } from '@angular/core';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { noTexts, type MessageTexts } from '../messages/customer-message';
import { Messages } from '../messages/messages';
import { Overlays } from '../overlays/overlays';
import type { Look, Sent } from '../page/once';
import type { ContactDraft } from './contact-draft';
import { chosenContact, isWritten } from './contact-rules';
import { DraftSender, type DraftDeed } from './draft-sender';
import type { Flow } from './flow';

export interface SaveChoice<Action extends string = string> {
  text: string;
  /** What the server is to do; one that ends so has a message go out with it. */
  action: Action;
}

/** What one kind of review saves, and where. */
export interface SaveJob<Step extends string, Draft extends ContactDraft, Saved extends Reply, Action extends string>
  extends Pick<DraftDeed<Saved>, 'name' | 'id' | 'endpoint' | 'saved'> {
  flow: Flow<Step, Draft>;
  data: () => object;
  /** Asks for the message to begin with. */
  template: (action: Action) => { endpoint: string; data: object };
  /** Leads on from the review. */
  done: (reply: Saved) => void;
  /** The server refuses it for another reason than the customer's address or number. */
  refused?: () => void;
  /** Remembers what is being sent, to look for it should no answer come. */
  look?: () => Look<Saved> | undefined;
  /** Saves what has changed since over what was found. */
  over?: (seen: Saved, data: object) => Sent;
  /** Ends the draft, which would be saved a second time. */
  forget: (reply: Saved) => void;
}

export const sendsMessage = (action: string): boolean => action.endsWith('_n_send');

/** Leaves out what would send a message to nobody. */
export const sendable = <C extends SaveChoice>(choices: C[], { contact_method }: ContactDraft): C[] =>
  isWritten(contact_method) ? choices : choices.filter(({ action }) => !sendsMessage(action));

/** Asks how a draft is to be saved, and saves it, with the message that goes out with it. */
@Injectable({ providedIn: 'root' })
export class Saver {
  private readonly common = inject(Common);
  private readonly messages = inject(Messages);
  private readonly overlays = inject(Overlays);
  private readonly sender = inject(DraftSender);
  private last?: { texts: MessageTexts; about: object; stillHere: () => boolean };
  private whom = { entry: {}, subscriber_id: '', customer_id: '' };

  offer<Step extends string, Draft extends ContactDraft, Saved extends Reply, Action extends string>(
    choices: SaveChoice<Action>[],
    job: SaveJob<Step, Draft, Saved, Action>,
  ): void {
    void this.overlays.choose(
      sendable(choices, job.flow.draft).map(({ text, action }) => ({ text, does: () => void this.save(job, action) })),
    );
  }

  /** Stands for a draft as long as it is for the same customer: what was written to one is nothing for the next. */
  private whomOf({ entry, subscriber_id, customer_id }: ContactDraft): object {
    const { whom } = this;
    const isSame = whom.entry === entry && whom.subscriber_id === subscriber_id && whom.customer_id === customer_id;
    return (this.whom = isSame ? whom : { entry, subscriber_id, customer_id });
  }

  /** Nothing is saved when the user leaves the message. */
  private async write(draft: ContactDraft, template: { endpoint: string; data: object }): Promise<MessageTexts | undefined> {
    const about = this.whomOf(draft);
    const texts = await this.messages.preview({ contact_method: draft.contact_method, to: chosenContact(draft), template, about });
    this.last = texts && { texts, about, stillHere: samePage(this.common) };
    return texts;
  }

  /** What was written for a save that was refused goes along with the next one, as long as the user stays. */
  private written(draft: ContactDraft): MessageTexts {
    return this.last?.about === this.whomOf(draft) && this.last.stillHere() ? this.last.texts : noTexts;
  }

  private async save<Step extends string, Draft extends ContactDraft, Saved extends Reply, Action extends string>(
    { flow, data, template, look, over, ...deed }: SaveJob<Step, Draft, Saved, Action>,
    action_type: Action,
  ): Promise<void> {
    const { draft } = flow;
    if (!this.sender.maySend(draft)) {
      return;
    }
    flow.settle();
    if (!flow.isReady()) {
      return;
    }
    const texts = sendsMessage(action_type) ? await this.write(draft, template(action_type)) : this.written(draft);
    if (!texts) {
      return;
    }
    const refused = (mend: () => void) => (reply: Saved) => {
      flow.say(reply.message);
      mend();
    };
    const mendCustomer = refused(() => flow.mendCustomer());
    const sent = { ...data(), action_type, ...texts };
    await this.sender.send<Saved>(draft, {
      ...deed,
      data: sent,
      tells: sendsMessage(action_type),
      isShown: () => flow.isShown,
      look: look?.(),
      over: over && ((seen) => over(seen, sent)),
      on: {
        email_unsubscribed: mendCustomer,
        option_b_already_verified: mendCustomer,
        cellphone_stopped: mendCustomer,
        cellphone_invalid: refused(() => flow.mendPhone()),
      },
    });
  }
}
