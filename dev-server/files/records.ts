import { createHmac, randomBytes, randomUUID } from 'node:crypto';
import { defineStore, type ServerState } from '../kit/serverState';

export type StoredFile = { type: string; bytes: Buffer };
type UploadSlot = { bucket: string; path: string };

const filesIn = defineStore(() => ({
  /** Null where a file was removed: its address never shows another one. */
  stored: new Map<string, StoredFile | null>(),
  slots: new Map<string, UploadSlot>(),
  secret: randomBytes(32),
}));

const keyOf = (bucket: string, path: string) => `${bucket}/${path}`;

/** Keeps a file, such as a document of a form. Gives its public address. */
export function saveFile(state: ServerState, bucket: string, path: string, file: StoredFile): string {
  filesIn(state).stored.set(keyOf(bucket, path), file);
  return fileUrl(state, bucket, path);
}

export const getFile = (state: ServerState, bucket: string, path: string): StoredFile | undefined =>
  filesIn(state).stored.get(keyOf(bucket, path)) ?? undefined;

/** Whether this path has, or ever had, a file. */
export const wasPathUsed = (state: ServerState, bucket: string, path: string): boolean =>
  filesIn(state).stored.has(keyOf(bucket, path));

/** Removes a file. Gives whether there was one. */
export function removeFile(state: ServerState, bucket: string, path: string): boolean {
  const exists = getFile(state, bucket, path) !== undefined;
  if (exists) filesIn(state).stored.set(keyOf(bucket, path), null);
  return exists;
}

const objectUrl = (state: ServerState, kind: 'public' | 'sign', bucket: string, path: string) =>
  `${state.origin}/hosted/storage/v1/object/${kind}/${bucket}/${path.split('/').map(encodeURIComponent).join('/')}`;

export const fileUrl = (state: ServerState, bucket: string, path: string) =>
  objectUrl(state, 'public', bucket, path);

/** What people send each other, or send only us. These files have no public address. */
const privateBuckets = [
  'chat-photos',
  'sale-evidence',
  'dealer-documents',
  'handovers',
  'service-evidence',
  'service-documents',
  'insurance-papers',
] as const;
type PrivateBucket = (typeof privateBuckets)[number];
export const isPrivateBucket = (bucket: string) => privateBuckets.some((name) => name === bucket);

/** Keeps a private file under a name that nobody can guess. Gives its path, for `createSignedUrl`. */
export function savePrivateFile(state: ServerState, bucket: PrivateBucket, file: StoredFile): string {
  const path = randomUUID();
  saveFile(state, bucket, path, file);
  return path;
}

const SIGNED_URL_MS = 10 * 60_000;

function signPath(state: ServerState, bucket: string, path: string, expires: number): string {
  const hash = createHmac('sha256', filesIn(state).secret).update(`${keyOf(bucket, path)}?${expires}`);
  return `${expires}.${hash.digest('base64url')}`;
}

/** An address that opens a private file for whoever holds it, for ten minutes. */
export const createSignedUrl = (state: ServerState, bucket: PrivateBucket, path: string) =>
  `${objectUrl(state, 'sign', bucket, path)}?token=${signPath(state, bucket, path, Date.now() + SIGNED_URL_MS)}`;

export function isValidSignature(
  state: ServerState,
  signature: string,
  bucket: string,
  path: string,
): boolean {
  const expires = Number.parseInt(signature, 10);
  return expires > Date.now() && signature === signPath(state, bucket, path, expires);
}

/** Lets whoever holds the token upload one file to this place. */
export function createUploadToken(
  state: ServerState,
  bucket: string,
  path: string,
): UploadSlot & { token: string } {
  const token = randomUUID();
  filesIn(state).slots.set(token, { bucket, path });
  return { bucket, path, token };
}

/** Uses a reservation up, if the token is for this place. */
export function redeemUploadToken(state: ServerState, token: string, bucket: string, path: string): boolean {
  const slot = filesIn(state).slots.get(token);
  return slot?.bucket === bucket && slot.path === path && filesIn(state).slots.delete(token);
}
