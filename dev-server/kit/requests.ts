import type { IncomingMessage } from 'node:http';
import { Refusal } from './refusals';

export type Upload = { name: string; type: string; bytes: Buffer };
/** Files by the name of their part; a form may send several under one name. */
export type Uploads = Record<string, Upload[]>;
export type Content = { body: unknown; files: Uploads; bytes: Buffer };

/** Five files of 25 MB and a few words: the most that any form sends. */
const LIMIT_BYTES = 135_000_000;

async function readBytes(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    // The rest is still read, as a client hears no answer before it has sent everything.
    if (size <= LIMIT_BYTES) chunks.push(chunk);
  }
  if (size > LIMIT_BYTES)
    throw new Refusal(413, 'This is too much to send at once. Choose fewer or smaller files.');
  return Buffer.concat(chunks);
}

function readParts(bytes: Buffer, boundary: string): Pick<Content, 'body' | 'files'> {
  const body: Record<string, string> = {};
  const files: Uploads = {};
  const mark = Buffer.from(`--${boundary}`);
  let start = bytes.indexOf(mark) + mark.length;
  for (let end = bytes.indexOf(mark, start); end !== -1; end = bytes.indexOf(mark, start)) {
    // Each part stands between line breaks: its headers, an empty line, its content.
    const part = bytes.subarray(start + 2, end - 2);
    const split = part.indexOf('\r\n\r\n');
    const headers = part.subarray(0, split).toString();
    const content = part.subarray(split + 4);
    const name = /[\s;]name="([^"]*)"/i.exec(headers)?.[1] ?? '';
    const fileName = /filename="([^"]*)"/i.exec(headers)?.[1];
    const type = /content-type:\s*([^\r\n]+)/i.exec(headers)?.[1] ?? 'text/plain';
    const sent = files[name] ?? [];
    if (fileName === undefined) body[name] = content.toString();
    else files[name] = [...sent, { name: fileName, type, bytes: Buffer.from(content) }];
    start = end + mark.length;
  }
  return { body, files };
}

/** The body of a request: JSON, a form with files, or plain bytes. */
export async function readContent(
  request: IncomingMessage,
  inOwnWords = (text: string) => text,
): Promise<Content> {
  const bytes = await readBytes(request);
  const type = request.headers['content-type'] ?? '';
  const boundary = /multipart\/form-data;.*boundary="?([^";]+)/i.exec(type)?.[1];
  if (boundary) return { ...readParts(bytes, boundary), bytes };
  if (bytes.length === 0) return { body: {}, files: {}, bytes };
  if (/application\/x-www-form-urlencoded/i.test(type)) {
    return { body: Object.fromEntries(new URLSearchParams(bytes.toString())), files: {}, bytes };
  }
  if (!/json/i.test(type)) return { body: {}, files: {}, bytes };
  try {
    return { body: JSON.parse(inOwnWords(bytes.toString())), files: {}, bytes };
  } catch {
    throw new Refusal(400, 'The request is not valid JSON.');
  }
}
