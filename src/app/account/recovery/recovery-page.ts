import { Directive, inject } from '@angular/core';
import { Api, reasonOf } from '../../core/api/api';
import type { Reply } from '../../core/api/records';
import { samePage } from '../../core/common/same-page';
import { Overlays } from '../../core/overlays/overlays';
import { GuestPage } from '../guest-page';

/** A step on the way back in, for somebody who has forgotten the password or the user name. */
@Directive()
export abstract class RecoveryPage extends GuestPage {
  private readonly api = inject(Api);
  private readonly overlays = inject(Overlays);

  /** What the steps gather. */
  protected readonly data = this.common.forget_pass_data;

  /** The code comes by e-mail: who returns from there goes on where he was. */
  protected override holdsWork(): boolean {
    return Object.values(this.data).some((text) => !!text);
  }

  /** Sends some of it, and tells the server's answer: whether it is accepted, or nothing when none came. */
  protected async ask(endpoint: string, ...fields: (keyof typeof this.data)[]): Promise<boolean | undefined> {
    if (this.api.isWaiting) {
      return undefined;
    }
    const stillHere = samePage(this.common);
    const post_data = Object.fromEntries(fields.map((field) => [field, this.data[field]]));
    const reply = await this.api.waitFor(() => this.api.post<Reply>(endpoint, { post_data }), { changes: true, wanted: stillHere });
    if (!reply || !stillHere()) {
      return undefined;
    }
    const accepted = reply.status === 'success';
    this.overlays.show_toast_success_error_msg(
      accepted ? { message: reply.message, status: 'success' } : { message: reasonOf(reply, true), status: 'error' },
    );
    return accepted;
  }

  protected override back(): void {
    void this.nav.go('login');
  }
}
