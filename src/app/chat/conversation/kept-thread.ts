import type { WritableSignal } from '@angular/core';
import type { Composer } from './composer';
import type { DetailsReply } from './open-thread';
import type { Outgoing } from './outbox';
import type { KeptHistory } from './thread-history';

/** What is kept of a thread for its next visit, however and wherever that is. */
export interface KeptThread {
  details?: DetailsReply;
  history?: KeptHistory;
  outgoing?: WritableSignal<Outgoing[]>;
  composer?: Composer;
}
