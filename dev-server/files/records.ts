import { createHmac, randomBytes, randomUUID } from 'node:crypto';
import { keeps, type World } from '../kit/world';

export type StoredFile = { type: string; bytes: Buffer };
type Slot = { bucket: string; path: string };

const filesIn = keeps(() => ({
  /** Null where a file was removed: its address never shows another one. */
  stored: new Map<string, StoredFile | null>(),
  slots: new Map<string, Slot>(),
  secret: randomBytes(32),
}));

const keyOf = (bucket: string, path: string) => `${bucket}/${path}`;

/** Keeps a file, such as a document of a form. Gives its public address. */
export function storeFile(world: World, bucket: string, path: string, file: StoredFile): string {
  filesIn(world).stored.set(keyOf(bucket, path), file);
  return fileAddress(world, bucket, path);
}

export const storedFile = (world: World, bucket: string, path: string): StoredFile | undefined =>
  filesIn(world).stored.get(keyOf(bucket, path)) ?? undefined;

/** Whether this path has, or ever had, a file. */
export const isTaken = (world: World, bucket: string, path: string): boolean =>
  filesIn(world).stored.has(keyOf(bucket, path));

/** Removes a file. Gives whether there was one. */
export function removeFile(world: World, bucket: string, path: string): boolean {
  const isThere = storedFile(world, bucket, path) !== undefined;
  if (isThere) filesIn(world).stored.set(keyOf(bucket, path), null);
  return isThere;
}

const addressOf = (world: World, kind: 'public' | 'sign', bucket: string, path: string) =>
  `${world.origin}/hosted/storage/v1/object/${kind}/${bucket}/${path.split('/').map(encodeURIComponent).join('/')}`;

export const fileAddress = (world: World, bucket: string, path: string) =>
  addressOf(world, 'public', bucket, path);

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
export const isPrivate = (bucket: string) => privateBuckets.some((name) => name === bucket);

/** Keeps a private file under a name that nobody can guess. Gives its path, for `passingAddress`. */
export function storePrivately(world: World, bucket: PrivateBucket, file: StoredFile): string {
  const path = randomUUID();
  storeFile(world, bucket, path, file);
  return path;
}

const PASS_MS = 10 * 60_000;

function passFor(world: World, bucket: string, path: string, expires: number): string {
  const hash = createHmac('sha256', filesIn(world).secret).update(`${keyOf(bucket, path)}?${expires}`);
  return `${expires}.${hash.digest('base64url')}`;
}

/** An address that opens a private file for whoever holds it, for ten minutes. */
export const passingAddress = (world: World, bucket: PrivateBucket, path: string) =>
  `${addressOf(world, 'sign', bucket, path)}?token=${passFor(world, bucket, path, Date.now() + PASS_MS)}`;

export function isPass(world: World, pass: string, bucket: string, path: string): boolean {
  const expires = Number.parseInt(pass, 10);
  return expires > Date.now() && pass === passFor(world, bucket, path, expires);
}

/** Lets whoever holds the token upload one file to this place. */
export function reserveUpload(world: World, bucket: string, path: string): Slot & { token: string } {
  const token = randomUUID();
  filesIn(world).slots.set(token, { bucket, path });
  return { bucket, path, token };
}

/** Uses a reservation up, if the token is for this place. */
export function claimUpload(world: World, token: string, bucket: string, path: string): boolean {
  const slot = filesIn(world).slots.get(token);
  return slot?.bucket === bucket && slot.path === path && filesIn(world).slots.delete(token);
}
