/**
 * Converts between base64 data URLs and blobs. The type is cut from between the first colon and
 * semicolon; atob gives one character per byte, hence the character codes.
 */
export function dataURItoBlob(url: string): Blob {
  const [head, data] = url.split(',');
  const bytes = Uint8Array.from(atob(data), (letter) => letter.charCodeAt(0));
  return new Blob([bytes], { type: head.slice(head.indexOf(':') + 1, head.indexOf(';')) });
}

export const readAsDataURL = (blob: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
