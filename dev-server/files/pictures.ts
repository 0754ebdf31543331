import { existsSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { URL } from 'node:url';
import type { World } from '../kit/world';
import type { StoredFile } from './records';

export const pictureFolder = join(__dirname, '..', 'pictures');

/** The photographs of one vehicle, the main one first, and further ones where it needs many. */
type PictureSet = { bodyType: string; colour: string; files: string[]; more: string[] };

const index = join(pictureFolder, 'index.json');
const taken: PictureSet[] = existsSync(index) ? JSON.parse(readFileSync(index, 'utf8')) : [];

/** Where the photographer's word for a body is not the marketplace's. */
const bodyTypes: Record<string, string> = { saloon: 'SEDAN', pickup: 'PICKUP_TRUCK' };

export const pictureSets = taken.map(({ bodyType, colour, files, more }) => ({
  bodyType: bodyTypes[bodyType] ?? bodyType.toUpperCase(),
  color: colour.charAt(0).toUpperCase() + colour.slice(1),
  files,
  more,
}));

export const pictureAddress = (world: World, file: string) => `${world.origin}/pictures/${file}`;

/** The photograph behind such an address, for places where it isn't public. */
export const pictureAt = (address: string): StoredFile => ({
  type: 'image/jpeg',
  bytes: readFileSync(join(pictureFolder, basename(new URL(address).pathname))),
});
