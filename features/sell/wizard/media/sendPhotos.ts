import { attempt } from '@/core/loading/attempt';
import { errorText } from '@/core/requests/errorText';
import { within } from '@/core/requests/within';
import { convertAndCompress } from '@/data/uploads';

/** How long one photo may take, also on a slow line that it shares with two others. */
const LIMIT = 270_000;
/** More at once only share the same line, and a phone's memory holds few decoded photos. */
const SIDE_BY_SIDE = 3;

/** A photo that has been sent, with its public address, or one that hasn't, with the reason. */
export type SentPhoto =
  { uri: string; address: string; error?: undefined } | { uri: string; address?: undefined; error: string };

interface SendOptions {
  /** Stores one recompressed file and gives its address. */
  store: (file: string, place: number) => Promise<string>;
  /** Called as each photo is done, with its place among the given ones. */
  onSent?: (photo: SentPhoto, place: number) => void;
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

const sendPhoto = (uri: string, store: (file: string) => Promise<string>): Promise<SentPhoto> =>
  within(
    LIMIT,
    attempt(async () => store(await convertAndCompress(uri))),
  ).then(
    (address) => ({ uri, address }),
    (error) => ({ uri, error: errorText(error, 'This photo could not be uploaded. Please try again.') }),
  );

/** Recompresses and stores picked photos. One that fails or hangs takes none of the others with it. */
export const sendPhotos = (uris: readonly string[], { store, onSent }: SendOptions): Promise<SentPhoto[]> =>
  Promise.all(
    uris.map(async (uri, place) => {
      const photo = await inTurn(() => sendPhoto(uri, (file) => store(file, place)));
      onSent?.(photo, place);
      return photo;
    }),
  );
