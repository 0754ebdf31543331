import { promiseTry } from '@/core/loading/promiseTry';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { withTimeout } from '@/core/requests/timeouts';
import { convertAndCompress } from '@/data/uploads';

/** The limit for compressing and uploading one photo. */
const TIMEOUT_MS = 270_000;
/** Each upload also decodes its photo, which needs much memory. */
const MAX_PARALLEL_UPLOADS = 3;

export type PhotoUploadResult =
  { uri: string; url: string; error?: undefined } | { uri: string; url?: undefined; error: string };

interface UploadOptions {
  /** Uploads one compressed file and returns its URL. */
  uploadFile: (file: string, index: number) => Promise<string>;
  /** Called when a photo was uploaded or has failed. `index` is its position in `uris`. */
  onPhotoDone?: (photo: PhotoUploadResult, index: number) => void;
}

const queue: (() => Promise<void>)[] = [];
let activeWorkers = 0;

async function runQueue() {
  activeWorkers += 1;
  for (let next = queue.shift(); next; next = queue.shift()) await next();
  activeWorkers -= 1;
}

/** All calls of `uploadPhotos` share this queue. */
const enqueue = <T>(upload: () => Promise<T>): Promise<T> =>
  new Promise((resolve) => {
    queue.push(() => upload().then(resolve));
    if (activeWorkers < MAX_PARALLEL_UPLOADS) void runQueue();
  });

const uploadPhoto = (
  uri: string,
  uploadFile: (file: string) => Promise<string>,
): Promise<PhotoUploadResult> =>
  withTimeout(
    TIMEOUT_MS,
    promiseTry(async () => uploadFile(await convertAndCompress(uri))),
  ).then(
    (url) => ({ uri, url }),
    (error) => ({
      uri,
      error: getErrorMessage(error, 'This photo could not be uploaded. Please try again.'),
    }),
  );

/** Compresses and uploads photos. If one fails, the others continue. */
export const uploadPhotos = (
  uris: readonly string[],
  { uploadFile, onPhotoDone }: UploadOptions,
): Promise<PhotoUploadResult[]> =>
  Promise.all(
    uris.map(async (uri, index) => {
      const photo = await enqueue(() => uploadPhoto(uri, (file) => uploadFile(file, index)));
      onPhotoDone?.(photo, index);
      return photo;
    }),
  );
