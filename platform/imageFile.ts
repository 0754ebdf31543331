import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

/** Makes a JPEG of a picture, upright and as large as it was. Gives the new file's address. */
export async function encodeJpeg(uri: string, quality: number): Promise<string> {
  const source = ImageManipulator.manipulate(uri);
  const picture = await source.renderAsync();
  try {
    return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: quality })).uri;
  } finally {
    // A decoded photo takes some 50 MB: too much to wait for the next clean-up.
    picture.release();
    source.release();
  }
}
