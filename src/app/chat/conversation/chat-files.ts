import { Attachments, type Attachment } from '../../core/attachments/attachments';
import { dataURItoBlob, readAsDataURL } from '../../core/modals/pictures/data-url';
import type { MediaFile } from './outbox';

type ChatAttachment = Attachment & Partial<MediaFile>;

/** A picture may also be an address; nothing of it is known then. */
function attachmentOf({ data, file_type }: MediaFile): ChatAttachment {
  const isPicture = file_type === 'image';
  const ext = isPicture ? 'jpg' : file_type;
  const file = new File(data.startsWith('data:') ? [dataURItoBlob(data)] : [], `${isPicture ? 'image' : 'file'}.${ext}`);
  return { file, ext, thumbnail: isPicture ? data : '', data, file_type };
}

/** The pictures and canned files of one text. Make it in an injection context. */
export class ChatFiles extends Attachments {
  override readonly allowed = ['jpg', 'jpeg', 'png'];
  override readonly chosen: ChatAttachment[] = [];
  protected override readonly upload = 'Upload Photo';
  protected override readonly notAllowed = 'Only jpg/jpeg and png files are allowed!';

  /** The files as a message takes them. */
  get all(): MediaFile[] {
    return this.chosen.map(({ thumbnail, data = thumbnail, file_type = 'image' }) => ({ data, file_type }));
  }

  put(files: MediaFile[]): void {
    this.chosen.push(...files.map(attachmentOf));
  }

  /** Adds what belongs to a canned text, as far as there is room. */
  putFitting(files: MediaFile[]): void {
    for (const attachment of files.map(attachmentOf)) {
      if (this.chosen.length < this.most && this.bytes + attachment.file.size < this.mostBytes) {
        this.chosen.push(attachment);
      }
    }
  }

  /** Takes the pictures of a paste. */
  async paste({ clipboardData }: ClipboardEvent): Promise<void> {
    const files = Array.from(clipboardData?.items ?? []).flatMap((item) =>
      item.type.includes('image') ? (item.getAsFile() ?? []) : [],
    );
    for (const file of files) {
      if (this.hasRoom(file.size)) {
        await this.crop(readAsDataURL(file));
      }
    }
  }
}
