import { randomUUID } from 'node:crypto';
import { keeps, type World } from '../kit/world';

export type StoredFile = { type: string; bytes: Buffer };
type Slot = { bucket: string; path: string };

const filesIn = keeps(() => ({ stored: new Map<string, StoredFile>(), slots: new Map<string, Slot>() }));

const keyOf = (bucket: string, path: string) => `${bucket}/${path}`;

/** Keeps a file, such as a document of a form. Gives its public address. */
export function storeFile(world: World, bucket: string, path: string, file: StoredFile): string {
  filesIn(world).stored.set(keyOf(bucket, path), file);
  return fileAddress(world, bucket, path);
}

export const storedFile = (world: World, bucket: string, path: string): StoredFile | undefined =>
  filesIn(world).stored.get(keyOf(bucket, path));

export const removeFile = (world: World, bucket: string, path: string): boolean =>
  filesIn(world).stored.delete(keyOf(bucket, path));

export const fileAddress = (world: World, bucket: string, path: string) =>
  `${world.origin}/hosted/storage/v1/object/public/${bucket}/${path.split('/').map(encodeURIComponent).join('/')}`;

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
