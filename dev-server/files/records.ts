import { createHmac, randomBytes, randomUUID } from 'node:crypto';
import { defineStore, type ServerState } from '../kit/serverState';

export type StoredFile = { type: string; bytes: Buffer };
type UploadSlot = { bucket: string; path: string };

const filesIn = defineStore(() => ({
  /** Null for a removed file, so that its URL is never used for another file. */
  stored: new Map<string, StoredFile | null>(),
  slots: new Map<string, UploadSlot>(),
  secret: randomBytes(32),
}));

const keyOf = (bucket: string, path: string) => `${bucket}/${path}`;

export function saveFile(state: ServerState, bucket: string, path: string, file: StoredFile): string {
  filesIn(state).stored.set(keyOf(bucket, path), file);
  return fileUrl(state, bucket, path);
}

export const getFile = (state: ServerState, bucket: string, path: string): StoredFile | undefined =>
  filesIn(state).stored.get(keyOf(bucket, path)) ?? undefined;

export const wasPathUsed = (state: ServerState, bucket: string, path: string): boolean =>
  filesIn(state).stored.has(keyOf(bucket, path));

/** Returns whether the file existed. */
export function removeFile(state: ServerState, bucket: string, path: string): boolean {
  const exists = getFile(state, bucket, path) !== undefined;
  if (exists) filesIn(state).stored.set(keyOf(bucket, path), null);
  return exists;
}

const objectUrl = (state: ServerState, kind: 'public' | 'sign', bucket: string, path: string) =>
  `${state.origin}/hosted/storage/v1/object/${kind}/${bucket}/${path.split('/').map(encodeURIComponent).join('/')}`;

export const fileUrl = (state: ServerState, bucket: string, path: string) =>
  objectUrl(state, 'public', bucket, path);

/** Files in these buckets have no public URL. */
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

/** Returns a random path, for `createSignedUrl`. */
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

/** Returns a URL that opens a private file for ten minutes, without signing in. */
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

/** Returns a token that allows one upload to this path, without signing in. */
export function createUploadToken(
  state: ServerState,
  bucket: string,
  path: string,
): UploadSlot & { token: string } {
  const token = randomUUID();
  filesIn(state).slots.set(token, { bucket, path });
  return { bucket, path, token };
}

/** Returns whether the token is valid for this path. A valid token works only once. */
export function redeemUploadToken(state: ServerState, token: string, bucket: string, path: string): boolean {
  const slot = filesIn(state).slots.get(token);
  return slot?.bucket === bucket && slot.path === path && filesIn(state).slots.delete(token);
}
