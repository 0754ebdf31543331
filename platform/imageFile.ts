import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

export interface Picture {
  /** Writes a JPEG of it, upright and as large as it was. Gives the new file's address. */
  saveJpeg(quality: number): Promise<string>;
  /** A decoded photo takes some 50 MB: too much to wait for the next clean-up. */
  release(): void;
}

export async function openPicture(uri: string): Promise<Picture> {
  const source = ImageManipulator.manipulate(uri);
  const picture = await source.renderAsync().finally(() => source.release());
  return {
    saveJpeg: async (compress) => (await picture.saveAsync({ format: SaveFormat.JPEG, compress })).uri,
    release: () => picture.release(),
  };
}
