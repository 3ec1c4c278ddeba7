import { inject, Injectable } from '@angular/core';
import { Attachments, type Attachment } from '../../core/attachments/attachments';
import { Common } from '../../core/common/common';
import { samePage } from '../../core/common/same-page';
import { Actions } from '../../core/page/actions';
import { InvoiceChanges } from '../invoice-changes';

/** The one file of an invoice. All that was sent in one visit to the page counts towards the limit. Provide it with the page. */
@Injectable()
export class InvoiceFiles extends Attachments {
  private readonly actions = inject(Actions);
  private readonly changes = inject(InvoiceChanges);
  private readonly common = inject(Common);

  override readonly allowed = ['pdf', 'jpeg', 'jpg', 'png', 'doc', 'docx'];
  override readonly most = Infinity;
  protected override readonly notAllowed = `We allow only ${this.allowed.join(', ')}`;
  private isWanted = () => false;
  private send = (_file: File) => {};

  open_file_choose_options(invoice_id: string): void {
    // The camera or the cropper may keep the user away for long.
    this.isWanted = samePage(this.common);
    const forget = () => this.changes.forget(invoice_id);
    this.send = (file) =>
      void this.actions.do({
        endpoint: 'upload_invoice_file',
        data: { invoice_id },
        files: { part: 'file', files: [file] },
        saved: forget,
        unsure: forget,
      });
    this.add();
  }

  confirm_remove_invoice_file(invoice_id: string): void {
    const ask = { message: 'Are you sure you want to remove this invoice file?' };
    const forget = () => this.changes.forget(invoice_id);
    void this.actions.do({ endpoint: 'remove_invoice_file', ask, data: { invoice_id }, toast: false, saved: forget, unsure: forget });
  }

  protected override keep(attachment: Attachment): void {
    if (this.isWanted()) {
      super.keep(attachment);
      this.send(attachment.file);
    }
  }
}
