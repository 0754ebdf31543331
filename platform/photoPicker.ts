import { launchImageLibraryAsync } from 'expo-image-picker';

interface PickOptions {
  multiple?: boolean;
  /** Below 1, phones compress JPEG photos. */
  quality?: number;
}

/** Returns the URIs of the chosen photos, or an empty list if the user cancels. */
export async function pickPhotos({ multiple = false, quality = 1 }: PickOptions = {}): Promise<string[]> {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: 'images',
    allowsMultipleSelection: multiple,
    quality,
  });
  return (assets ?? []).map(({ uri }) => uri);
}
