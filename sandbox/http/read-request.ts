/*
 * Turns the body of a request into two records and a list of files, whichever of the two formats
 * it came in. Whatever can't be parsed is thrown as Malformed, which carries the HTTP status 400.
 */
import type { Request as HttpRequest } from 'express';
import { Readable } from 'node:stream';
import { text } from 'node:stream/consumers';
import type { Upload } from './area';
import { isRecord, recordOf } from './data';

class Malformed extends Error {
  readonly status = 400;
}

interface Sent {
  post_data: Record<string, unknown>;
  auto_append_data: Record<string, unknown>;
  files: Upload[];
}

/** Reads what the app sent: JSON, or a form whose records are JSON texts beside the files. */
export async function readRequest(request: HttpRequest): Promise<Sent> {
  const type = request.headers['content-type'] ?? '';
  if (!type.startsWith('multipart/form-data')) {
    const { post_data, auto_append_data } = record(await text(request));
    return { post_data: recordOf(post_data), auto_append_data: recordOf(auto_append_data), files: [] };
  }
  // Node refuses a Request whose body is a stream unless duplex is "half".
  const sent = { method: 'POST', headers: { 'content-type': type }, body: Readable.toWeb(request), duplex: 'half' };
  const form = await new Request('http://form', sent as RequestInit).formData().catch(() => {
    throw new Malformed('The form cannot be read.');
  });
  // A part left out becomes an empty record. One that holds a JSON list is refused, whereas in a
  // plain JSON body recordOf turns such a value into an empty record.
  const part = (name: string) => record(String(form.get(name) ?? ''));
  return {
    post_data: part('post_data'),
    auto_append_data: part('auto_append_data'),
    files: [...form.values()].filter((value) => typeof value !== 'string'),
  };
}

function record(json: string): Record<string, unknown> {
  let value: unknown;
  try {
    // An empty body counts as an empty record, as JSON.parse would throw on it.
    value = JSON.parse(json || '{}');
  } catch {
    throw new Malformed('The request is not proper JSON.');
  }
  if (!isRecord(value)) {
    throw new Malformed('The request has to be a record.');
  }
  return value;
}
