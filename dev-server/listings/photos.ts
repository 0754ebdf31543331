import { pictureSets, pictureUrl } from '../files/pictures';
import { fileUrl } from '../files/records';
import { throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';
import { isPublicUrl } from '../kit/urls';
import { lookUpVehicle } from '../vehicleRegister/records';

/** Removes the `#vl-photo=` part, which stores the photo's framing and category. */
export const withoutFraming = (photo: string): string => photo.trim().replace(/^(.*)#vl-photo=.*$/, '$1');

const isOwnPhoto = (state: ServerState, photo: string) =>
  [fileUrl(state, 'listings', ''), pictureUrl(state, '')].some((baseUrl) => photo.startsWith(baseUrl));

/** Rejects photos on other servers, where they could be replaced later, for example after a listing's review. */
export function requireUploadedPhotos(state: ServerState, photos: string[]): void {
  if (!photos.every((photo) => isOwnPhoto(state, photo))) {
    throwHttpError(400, 'Photos must be uploaded to Velostra. Add this photo again.');
  }
}

/**
 * Stands in for copying photos from public URLs. Replaces them with sample photos, of the vehicle's body type if
 * possible.
 */
export function copyPhotos(state: ServerState, photos: string[], vrm = ''): string[] {
  const wantedBodyType = lookUpVehicle(state, vrm)?.bodyType;
  const { files = [] } =
    pictureSets.find(({ bodyType }) => bodyType === wantedBodyType) ?? pictureSets[0] ?? {};
  return photos.map((photo, index) => {
    const file = files[index % files.length];
    return file && isPublicUrl(photo) && !isOwnPhoto(state, photo) ? pictureUrl(state, file) : photo;
  });
}
