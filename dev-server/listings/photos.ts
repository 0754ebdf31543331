import { pictureAddress, pictureSets } from '../files/pictures';
import { fileAddress } from '../files/records';
import { isPublicAddress } from '../insurance/records';
import { refuse } from '../kit/refusals';
import type { World } from '../kit/world';
import { registeredVehicle } from '../vehicleRegister/records';

/** A photo's own address, without the mark that says how to frame it. */
export const bareAddress = (photo: string): string => photo.trim().replace(/^(.*)#vl-photo=.*$/, '$1');

const isOwnPhoto = (world: World, photo: string) =>
  [fileAddress(world, 'listings', ''), pictureAddress(world, '')].some((place) => photo.startsWith(place));

/** Refuses photos from elsewhere: whoever keeps them could exchange them after the review. */
export function needOwnPhotos(world: World, photos: string[]): void {
  if (!photos.every((photo) => isOwnPhoto(world, photo))) {
    refuse(400, 'Photos must be uploaded to Velostra. Add this photo again.');
  }
}

/**
 * Takes copies of photos that stand on other sites. Nothing is fetched here: photographs of a vehicle with the same body
 * stand for them.
 */
export function copyPhotos(world: World, photos: string[], vrm = ''): string[] {
  const body = registeredVehicle(world, vrm)?.bodyType;
  const { files = [] } = pictureSets.find(({ bodyType }) => bodyType === body) ?? pictureSets[0] ?? {};
  return photos.map((photo, place) => {
    const file = files[place % files.length];
    return file && isPublicAddress(photo) && !isOwnPhoto(world, photo) ? pictureAddress(world, file) : photo;
  });
}
