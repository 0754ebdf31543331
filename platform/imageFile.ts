import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

export interface DecodedImage {
  /** Saves an upright JPEG of the original size. Returns its URI. */
  saveJpeg(quality: number): Promise<string>;
  /** Frees the memory. On phones, the next photo waits for this call, for at most `MAX_WAIT_MS`. */
  release(): void;
}

const MAX_WAIT_MS = 20_000;

let last: Promise<unknown> = Promise.resolve();

/** Waits for the previous photo, because a large one may need several hundred MB, and the OS could end the app. */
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
