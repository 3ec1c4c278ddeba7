/**
 * Finds the icon class for a file ending by exact match: "pdf" gives "fa-file-pdf", while "PDF" or
 * ".pdf" gets the plain "fa-file".
 */
const icons: Record<string, string | undefined> = {
  pdf: 'fa-file-pdf',
  zip: 'fa-file-archive',
  doc: 'fa-file-word',
  docx: 'fa-file-word',
  csv: 'fa-file-excel',
  xls: 'fa-file-excel',
  xlsx: 'fa-file-excel',
  txt: 'fa-file-alt',
  text: 'fa-file-alt',
  video: 'fa-file-video',
  mp4: 'fa-file-video',
  audio: 'fa-file-audio',
  mp3: 'fa-file-audio',
  vcf: 'fa-address-card',
  ics: 'fa-calendar-alt',
};

/** The icon for a file with such an ending. */
export const fileIcon = (ext: string): string => icons[ext] ?? 'fa-file';
