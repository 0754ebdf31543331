import type { IncomingMessage } from 'node:http';
import { HttpError } from './httpError';

export type UploadedFile = { name: string; type: string; bytes: Buffer };
/** Files by form field. A field may have several files. */
export type UploadedFiles = Record<string, UploadedFile[]>;
export type RequestBody = { body: unknown; files: UploadedFiles; bytes: Buffer };

/** Enough for five files of 25 MB and the text fields of a form. */
const MAX_BODY_BYTES = 135_000_000;

async function readBytes(request: IncomingMessage) {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    // Read the rest too: clients may not see the 413 response until they have sent the whole body.
    if (size <= MAX_BODY_BYTES) chunks.push(chunk);
  }
  if (size > MAX_BODY_BYTES)
    throw new HttpError(413, 'This is too much to send at once. Choose fewer or smaller files.');
  return Buffer.concat(chunks);
}

async function readForm(
  bytes: Buffer<ArrayBuffer>,
  type: string,
): Promise<Pick<RequestBody, 'body' | 'files'>> {
  const body: Record<string, string> = {};
  const files: UploadedFiles = {};
  const response = new Response(bytes, { headers: { 'content-type': type } });
  // React Native's types don't declare `FormData` as iterable.
  const form = (await response.formData()) as unknown as Iterable<[name: string, value: string | File]>;
  for (const [name, value] of form) {
    if (typeof value === 'string') body[name] = value;
    else {
      const file = { name: value.name, type: value.type, bytes: Buffer.from(await value.arrayBuffer()) };
      files[name] = [...(files[name] ?? []), file];
    }
  }
  return { body, files };
}

export async function readBody(
  request: IncomingMessage,
  toStoredOrigin = (text: string) => text,
): Promise<RequestBody> {
  const bytes = await readBytes(request);
  const type = request.headers['content-type'] ?? '';
  if (bytes.length === 0) return { body: {}, files: {}, bytes };
  if (/^(multipart\/form-data|application\/x-www-form-urlencoded)/i.test(type)) {
    const form = await readForm(bytes, type).catch(() => {
      throw new HttpError(400, 'The form could not be read.');
    });
    return { ...form, bytes };
  }
  if (!/json/i.test(type)) return { body: {}, files: {}, bytes };
  try {
    return { body: JSON.parse(toStoredOrigin(bytes.toString())), files: {}, bytes };
  } catch {
    throw new HttpError(400, 'The request is not valid JSON.');
  }
}
