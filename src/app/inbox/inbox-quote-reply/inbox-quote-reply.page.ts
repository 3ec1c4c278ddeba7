/*
 * Lists the services of the reply draft, each with a field for its estimate, followed by the
 * vehicle. The fields are bound both ways to the service objects, so typing changes the draft in
 * place and no separate step collects the amounts. Rows are tracked by object identity: replacing
 * a service object builds its row anew.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { CurrencyFormatterDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';
import { ReplyComposer } from '../replies/reply-composer';
import { quoteReply } from '../replies/reply-kinds';
import { ReplyPage } from '../replies/reply-page';
import { ReplyVehicle } from '../replies/reply-vehicle';

/** Says what the services cost that a customer has asked for. */
@Component({
  selector: 'app-inbox-quote-reply',
  imports: [parts, CurrencyFormatterDirective, FormsModule, ReplyComposer, ReplyVehicle],
  template: `
    <reply-composer [page]="this">
      @for (service of draft.service_with_estimate_list; track service) {
        <ion-item-divider><ion-label class="caption">CONFIRM ESTIMATE DETAILS</ion-label></ion-item-divider>
        <ion-list inset>
          <ion-item>
            <ion-label>Service</ion-label><b slot="end">{{ service.name }}</b>
          </ion-item>
          <ion-item>
            <ion-input
              CurrencyFormatter
              label="Estimate ($)"
              inputmode="numeric"
              placeholder="Enter Amount"
              [attr.aria-label]="'Estimate for ' + service.name"
              [(ngModel)]="service.estimate"
            />
          </ion-item>
        </ion-list>
      }
      <ion-list inset><reply-vehicle [id]="id" /></ion-list>
    </reply-composer>
  `,
})
export class InboxQuoteReplyPage extends ReplyPage {
  /**
   * Subclass fields are set after the base constructor has run, so ReplyPage can't read the kind
   * in its own constructor or field initializers.
   */
  override readonly kind = quoteReply;
}
