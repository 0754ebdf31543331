import { pictureAddress } from '../files/pictures';
import { fileAddress } from '../files/records';
import { refuse } from '../kit/routes';
import type { World } from '../kit/world';

/** A photo's own address, without the mark that says how to frame it. */
export const bareAddress = (photo: string): string => photo.trim().replace(/^(.*)#vl-photo=.*$/, '$1');

/** Refuses photos from elsewhere: whoever keeps them could exchange them after the review. */
export function needOwnPhotos(world: World, photos: string[]): void {
  const places = [fileAddress(world, 'listings', ''), pictureAddress(world, '')];
  if (!photos.every((photo) => places.some((place) => photo.startsWith(place)))) {
    refuse(400, 'Photos must be uploaded to Velostra. Add this photo again.');
  }
}
