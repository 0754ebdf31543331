import { promiseTry } from '@/core/loading/promiseTry';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { withTimeout } from '@/core/requests/timeouts';
import { convertAndCompress } from '@/data/uploads';

/** How long one photo may take, also on a slow line that it shares with two others. */
const TIMEOUT_MS = 270_000;
/** More at once only share the same line, and a phone's memory holds few decoded photos. */
const MAX_PARALLEL_UPLOADS = 3;

/** A photo that has been sent, with its public address, or one that hasn't, with the reason. */
export type PhotoUploadResult =
  { uri: string; url: string; error?: undefined } | { uri: string; url?: undefined; error: string };

interface UploadOptions {
  /** Stores one recompressed file and gives its address. */
  uploadFile: (file: string, index: number) => Promise<string>;
  /** Called as each photo is done, with its place among the given ones. */
  onPhotoDone?: (photo: PhotoUploadResult, index: number) => void;
}

const queue: (() => Promise<void>)[] = [];
let activeWorkers = 0;

async function runQueue() {
  activeWorkers += 1;
  for (let next = queue.shift(); next; next = queue.shift()) await next();
  activeWorkers -= 1;
}

/** Waits for its turn among all photos that the app is sending. */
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

/** Recompresses and stores picked photos. One that fails or hangs takes none of the others with it. */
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
