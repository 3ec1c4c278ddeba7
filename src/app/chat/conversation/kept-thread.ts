import type { Composer } from './composer';
import type { DetailsReply } from './open-thread';
import { Outbox } from './outbox';
import type { KeptHistory } from './thread-history';

/** What is kept of a thread for its next visit, however and wherever that is. */
export class KeptThread {
  details?: DetailsReply;
  history?: KeptHistory;
  readonly outbox = new Outbox();
  composer?: Composer;
  /** Somebody would read what is written here. */
  canWrite = () => true;

  /** What can't be sent to anybody any more needs no care. */
  get holdsWork(): boolean {
    return this.canWrite() && (this.outbox.holdsWork || !!this.composer?.holdsWork);
  }
}
