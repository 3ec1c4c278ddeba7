/*
 * Offers three large buttons: finding a customer, writing a text message and asking for a payment.
 * The first two navigate from here, while the third leaves everything to NewInvoice, which decides
 * how to resume. Back asks about leaving the app, since this page can be the first one after
 * signing in.
 */
import { Component, inject } from '@angular/core';
import { PrivateBottomBar, PrivateHeaderTopBar } from '../../core/page/bars';
import { Exit } from '../exit';
import { SignedInPage } from '../../core/page/signed-in-page';
import { parts } from '../../core/ui/parts';
import { NewInvoice } from '../../invoices/open';

/** Starts the three everyday jobs. */
@Component({
  selector: 'app-member-home',
  imports: [parts, PrivateBottomBar, PrivateHeaderTopBar],
  styles: `
    .jobs { display: grid; align-content: center; gap: 12px; max-width: 440px; min-height: 100%; padding: 24px 12px; }
    ion-button { min-height: 72px; font-size: 1.125rem; }
    .logo { width: 160px; margin: 28px auto 0; }
  `,
  template: `
    <ion-header>
      <ion-toolbar class="top-bar"><private-header-top-bar /></ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="narrow jobs">
        <ion-button color="light" (click)="go_to_customers_page()">
          Search Customer<i class="fas fa-user" slot="end" aria-hidden="true"></i>
        </ion-button>
        <ion-button color="light" (click)="go_to_create_chat_step1()">
          Send Text Message<i class="fas fa-comment" slot="end" aria-hidden="true"></i>
        </ion-button>
        <ion-button color="light" (click)="newInvoice.resume()">
          Send Payment Request<i class="fas fa-credit-card" slot="end" aria-hidden="true"></i>
        </ion-button>
        <img class="logo" [class]="common.LOGO_CLASS_NAME" src="assets/imgs/logo.svg" alt="Trellisor" />
      </div>
    </ion-content>
    <ion-footer><private-bottom-bar /></ion-footer>
  `,
})
export class MemberHomePage extends SignedInPage {
  private readonly exit = inject(Exit);
  /**
   * The template calls resume() on it directly, so it has to be protected: Angular templates can't
   * reach private members.
   */
  protected readonly newInvoice = inject(NewInvoice);

  protected override readonly tab = 'member_home';

  protected go_to_customers_page(): void {
    void this.nav.go('customers', {}, { guarded: true });
  }

  /**
   * Both values go along on each visit, so the chat page is told where its search leads back to
   * and which name to start from, whatever an earlier visit used.
   */
  protected go_to_create_chat_step1(): void {
    void this.nav.go('create-chat', {}, { hand: { chat_create_search_back_page: 'chat_list', search_chats_customer_name: '' } });
  }

  protected override back(): void {
    void this.exit.presentConfirm();
  }
}
