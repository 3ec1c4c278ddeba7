import type { Reply } from '../../src/app/core/api/records';
import type { Upload } from './area';

/** What happens to the next requests of an endpoint. */
export interface Next {
  /** Answers this HTTP status, or drops the connection; the request then changes nothing. "lose" does it, and only its answer is lost. */
  fail?: number | 'drop' | 'lose';
  /** Replies in place of the endpoint, which doesn't see the request. */
  refuse?: Reply;
  /** Milliseconds until the answer, or what it waits for. It is the answer of the moment the request came. */
  delay?: number | Promise<void>;
  /** For how many requests; one by default. */
  times?: number;
}

export interface Received {
  endpoint: string;
  post_data: Record<string, unknown>;
  /** Who asked. */
  auto_append_data: Record<string, unknown>;
  files: Upload[];
}

/** Keeps what tests ask of the server: requests that are to go wrong, and those it received. */
export class Control {
  private readonly planned: ({ endpoint: string; times: number } & Next)[] = [];
  private readonly received: Received[] = [];

  next(endpoint: string, next: Next): void {
    this.planned.push({ ...next, endpoint, times: next.times ?? 1 });
  }

  take(endpoint: string): Next {
    const index = this.planned.findIndex((plan) => plan.endpoint === endpoint);
    if (index < 0) {
      return {};
    }
    const plan = this.planned[index];
    if (--plan.times <= 0) {
      this.planned.splice(index, 1);
    }
    return plan;
  }

  note(request: Received): void {
    this.received.push(request);
  }

  requests(endpoint: string): Received[] {
    return this.received.filter((request) => request.endpoint === endpoint);
  }
}
