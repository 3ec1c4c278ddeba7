import { inject, Injectable } from '@angular/core';
import { Attachments, type Attachment } from '../../core/attachments/attachments';
import { Common } from '../../core/common/common';
import { samePage } from '../../core/common/same-page';
import { InvoiceChanges } from '../invoice-changes';

/** The one file of an invoice. All that was sent in one visit to the page counts towards the limit. Provide it with the page. */
@Injectable()
export class InvoiceFiles extends Attachments {
  private readonly changes = inject(InvoiceChanges);
  private readonly common = inject(Common);

  override readonly allowed = ['pdf', 'jpeg', 'jpg', 'png', 'doc', 'docx'];
  override readonly most = Infinity;
  protected override readonly notAllowed = `We allow only ${this.allowed.join(', ')}`;
  private invoice_id = '';
  private isWanted = () => false;

  open_file_choose_options(invoice_id: string): void {
    // The camera or the cropper may keep the user away for long.
    this.isWanted = samePage(this.common);
    this.invoice_id = invoice_id;
    this.add();
  }

  confirm_remove_invoice_file(invoice_id: string): void {
    const ask = { message: 'Are you sure you want to remove this invoice file?' };
    void this.changes.do(invoice_id, { endpoint: 'remove_invoice_file', ask, toast: false });
  }

  protected override keep(attachment: Attachment): void {
    if (this.isWanted()) {
      super.keep(attachment);
      const upload = { endpoint: 'upload_invoice_file', files: { part: 'file', files: [attachment.file] } };
      void this.changes.do(this.invoice_id, upload).then((isSent) => isSent || this.remove(attachment));
    }
  }
}
