/*
 * Shows a given text in a sheet, passed through `nl2br`, `linkify` and `hrefToJs` in that order
 * before it is set as HTML.
 */
import { Component, input } from '@angular/core';
import { Modal } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { HrefToJsPipe, LinkifyPipe, Nl2brPipe } from '../../core/text/rich-text';
import { parts } from '../../core/ui/parts';

/** What to say on the phone, to be read while one talks. */
@Component({
  selector: 'app-phone-script-details',
  imports: [parts, HrefToJsPipe, LinkifyPipe, ModalHead, Nl2brPipe],
  styles: `p { font-size: 1.0625rem; line-height: 1.6; }`,
  template: `
    <modal-head title="Phone Script" />
    <ion-content>
      <div class="narrow"><ion-card><p [innerHTML]="text() | nl2br | linkify | hrefToJs"></p></ion-card></div>
    </ion-content>
  `,
})
export default class PhoneScript extends Modal {
  /**
   * Static, so it can be read from the class before a sheet has been made.
   */
  static override readonly look = { stops: [0.7, 0.96] };
  /**
   * Stays empty when the opener gives no text.
   */
  readonly text = input('');
}
