/*
 * Describes the sample vehicle photos and converts between their file names and URLs. The table
 * gives a file prefix, body type, colour and two counts for each set, from which the file names
 * are generated without looking at the disk. A count must therefore match the numbered files in
 * the folder; `loadPicture` throws if its file is missing. The colour is the listing's value and
 * may differ from the prefix, as with `saloon-navy` and Blue.
 */
import { readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { URL } from 'node:url';
import type { ServerState } from '../kit/serverState';
import type { StoredFile } from './records';

export const pictureFolder = join(__dirname, '..', 'pictures');

/** The `extraPhotos` are numbered after the others, and only some listings show them. */
const vehiclePhotos: [
  fileStart: string,
  bodyType: string,
  color: string,
  photos: number,
  extraPhotos: number,
][] = [
  ['hatchback-blue', 'HATCHBACK', 'Blue', 7, 3],
  ['hatchback-white', 'HATCHBACK', 'White', 7, 3],
  ['hatchback-red', 'HATCHBACK', 'Red', 7, 3],
  ['hatchback-grey', 'HATCHBACK', 'Grey', 7, 3],
  ['hatchback-silver', 'HATCHBACK', 'Silver', 7, 3],
  ['hatchback-black', 'HATCHBACK', 'Black', 7, 3],
  ['hatchback-green', 'HATCHBACK', 'Green', 7, 3],
  ['hatchback-orange', 'HATCHBACK', 'Orange', 7, 3],
  ['saloon-silver', 'SEDAN', 'Silver', 7, 3],
  ['saloon-black', 'SEDAN', 'Black', 7, 3],
  ['saloon-navy', 'SEDAN', 'Blue', 7, 3],
  ['estate-graphite', 'ESTATE', 'Grey', 7, 3],
  ['estate-green', 'ESTATE', 'Green', 7, 3],
  ['suv-white', 'SUV', 'White', 7, 3],
  ['suv-grey', 'SUV', 'Grey', 7, 3],
  ['suv-black', 'SUV', 'Black', 7, 3],
  ['suv-orange', 'SUV', 'Orange', 7, 3],
  ['suv-blue', 'SUV', 'Blue', 7, 3],
  ['suv-red', 'SUV', 'Red', 7, 3],
  ['suv-silver', 'SUV', 'Silver', 7, 3],
  ['suv-green', 'SUV', 'Green', 7, 3],
  ['coupe-red', 'COUPE', 'Red', 7, 3],
  ['coupe-grey', 'COUPE', 'Grey', 7, 3],
  ['convertible-sky', 'CONVERTIBLE', 'Blue', 7, 3],
  ['mpv-silver', 'MPV', 'Silver', 7, 3],
  ['mpv-bronze', 'MPV', 'Brown', 7, 3],
  ['pickup-blue', 'PICKUP_TRUCK', 'Blue', 7, 3],
  ['pickup-graphite', 'PICKUP_TRUCK', 'Grey', 7, 3],
  ['van-white', 'VAN', 'White', 5, 0],
  ['van-silver', 'VAN', 'Silver', 5, 0],
  ['campervan-teal', 'CAMPERVAN', 'Green', 7, 0],
  ['campervan-grey', 'CAMPERVAN', 'Grey', 5, 0],
  ['caravan-white', 'CARAVAN', 'White', 5, 0],
  ['caravan-teal', 'CARAVAN', 'Green', 5, 0],
  ['motorcycle-red', 'MOTORCYCLE', 'Red', 5, 0],
  ['motorcycle-blue', 'MOTORCYCLE', 'Blue', 5, 0],
  ['hgv-red', 'HGV', 'Red', 5, 0],
  ['hgv-yellow', 'HGV', 'Yellow', 5, 0],
];

/**
 * Numbering starts at 1 and runs on through the extra photos. `hatchback-blue` with 7 and 3 gives
 * `files` 1 to 7 and `extraFiles` 8 to 10; `van-white` with 5 and 0 gives five files and an empty
 * `extraFiles`.
 */
export const pictureSets = vehiclePhotos.map(([fileStart, bodyType, color, photos, extraPhotos]) => {
  const all = Array.from({ length: photos + extraPhotos }, (_, index) => `${fileStart}-${index + 1}.jpg`);
  return { bodyType, color, files: all.slice(0, photos), extraFiles: all.slice(photos) };
});

/**
 * Needs `state.origin`, so it must not be called before the server knows its port. An URL built
 * earlier would lack the host, and `loadPicture` could not parse it.
 */
export const pictureUrl = (state: ServerState, file: string) => `${state.origin}/pictures/${file}`;

/** Returns the file behind a URL from `pictureUrl`. */
export const loadPicture = (url: string): StoredFile => ({
  type: 'image/jpeg',
  bytes: readFileSync(join(pictureFolder, basename(new URL(url).pathname))),
});
