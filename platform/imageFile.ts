import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

export interface DecodedImage {
  /** Writes a JPEG of it, upright and as large as it was. Gives the new file's address. */
  saveJpeg(quality: number): Promise<string>;
  /** Call it in any case: the next photo is opened after that. */
  release(): void;
}

/** A photo that hangs holds up the others no longer than this. */
const MAX_WAIT_MS = 20_000;

let last: Promise<unknown> = Promise.resolve();

/**
 * Decodes a photo. One at a time, since a phone's best ones take several hundred megabytes of memory, and the system
 * ends an app that takes too much.
 */
export async function decodeImage(uri: string): Promise<DecodedImage> {
  const previous = last;
  let startNext = () => {};
  last = new Promise<void>((resolve) => {
    startNext = resolve;
  });
  await previous;
  const timer = setTimeout(startNext, MAX_WAIT_MS);
  const finish = () => {
    clearTimeout(timer);
    startNext();
  };
  const source = ImageManipulator.manipulate(uri);
  try {
    const image = await source.renderAsync();
    return {
      saveJpeg: async (compress) => (await image.saveAsync({ format: SaveFormat.JPEG, compress })).uri,
      release() {
        image.release();
        finish();
      },
    };
  } catch (error) {
    finish();
    throw error;
  } finally {
    source.release();
  }
}
