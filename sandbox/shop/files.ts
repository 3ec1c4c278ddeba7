import type { RequestHandler } from 'express';
import { randomUUID } from 'node:crypto';

interface Kept {
  type: string;
  bytes: Buffer;
}

/** Files that people sent one another, and recordings of their calls. */
const kept = new Map<string, Kept>();

const address = (name: string) => `/sandbox/files/${name}`;

/** Keeps what came as a data URL, and answers where it can be seen from now on. */
export function keepFile(data: string, ending: string): string {
  const [, type = 'application/octet-stream', payload = ''] = /^data:([^;,]*)[^,]*,(.*)$/s.exec(data) ?? [];
  const name = `${randomUUID()}.${ending}`;
  kept.set(name, { type, bytes: Buffer.from(payload, 'base64') });
  return address(name);
}

/** The address of a recording that is so many seconds long. */
export function recording(seconds: number): string {
  const name = `call-${seconds}s.wav`;
  if (!kept.has(name)) {
    kept.set(name, { type: 'audio/wav', bytes: ringing(seconds) });
  }
  return address(name);
}

export const serveFile: RequestHandler<{ name: string }> = (request, response, next) => {
  const file = kept.get(request.params.name);
  if (file) {
    const { type, bytes } = file;
    const asked = request.range(bytes.length);
    // Without parts, a player could not skip ahead.
    const part = Array.isArray(asked) ? asked[0] : undefined;
    response.type(type).set('Accept-Ranges', 'bytes');
    if (part) {
      response.status(206).set('Content-Range', `bytes ${part.start}-${part.end}/${bytes.length}`);
    }
    response.send(part ? bytes.subarray(part.start, part.end + 1) : bytes);
  } else {
    next();
  }
};

/** A tone that comes and goes, as 8-bit samples behind the head of a WAV file. */
function ringing(seconds: number): Buffer {
  const rate = 8000;
  const size = seconds * rate;
  const file = Buffer.alloc(44 + size, 128);
  file.write('RIFF', 0);
  file.writeUInt32LE(36 + size, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(rate, 24);
  file.writeUInt32LE(rate, 28);
  file.writeUInt16LE(1, 32);
  file.writeUInt16LE(8, 34);
  file.write('data', 36);
  file.writeUInt32LE(size, 40);
  for (let sample = 0; sample < size; sample++) {
    if (sample % (2 * rate) < rate) {
      file[44 + sample] = 128 + Math.round(30 * Math.sin((sample * 2 * Math.PI * 440) / rate));
    }
  }
  return file;
}
