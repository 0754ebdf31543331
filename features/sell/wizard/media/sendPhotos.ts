import { promiseTry } from '@/core/loading/promiseTry';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { withTimeout } from '@/core/requests/timeouts';
import { convertAndCompress } from '@/data/uploads';

/** How long one photo may take, also on a slow line that it shares with two others. */
const LIMIT = 270_000;
/** More at once only share the same line, and a phone's memory holds few decoded photos. */
const SIDE_BY_SIDE = 3;

/** A photo that has been sent, with its public address, or one that hasn't, with the reason. */
export type PhotoUploadResult =
  { uri: string; url: string; error?: undefined } | { uri: string; url?: undefined; error: string };

interface SendOptions {
  /** Stores one recompressed file and gives its address. */
  store: (file: string, index: number) => Promise<string>;
  /** Called as each photo is done, with its place among the given ones. */
  onSent?: (photo: PhotoUploadResult, index: number) => void;
}

const waiting: (() => Promise<void>)[] = [];
let workers = 0;

async function work() {
  workers += 1;
  for (let next = waiting.shift(); next; next = waiting.shift()) await next();
  workers -= 1;
}

/** Waits for its turn among all photos that the app is sending. */
const inTurn = <T>(send: () => Promise<T>): Promise<T> =>
  new Promise((done) => {
    waiting.push(() => send().then(done));
    if (workers < SIDE_BY_SIDE) void work();
  });

const sendPhoto = (uri: string, store: (file: string) => Promise<string>): Promise<PhotoUploadResult> =>
  withTimeout(
    LIMIT,
    promiseTry(async () => store(await convertAndCompress(uri))),
  ).then(
    (url) => ({ uri, url }),
    (error) => ({
      uri,
      error: getErrorMessage(error, 'This photo could not be uploaded. Please try again.'),
    }),
  );

/** Recompresses and stores picked photos. One that fails or hangs takes none of the others with it. */
export const sendPhotos = (
  uris: readonly string[],
  { store, onSent }: SendOptions,
): Promise<PhotoUploadResult[]> =>
  Promise.all(
    uris.map(async (uri, index) => {
      const photo = await inTurn(() => sendPhoto(uri, (file) => store(file, index)));
      onSent?.(photo, index);
      return photo;
    }),
  );
