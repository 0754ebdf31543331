import { launchImageLibraryAsync } from 'expo-image-picker';

interface PickOptions {
  multiple?: boolean;
  /** Below 1 a phone hands over a lighter copy. */
  quality?: number;
}

/** Lets the person choose from their photos. Gives the files' addresses: none when they leave without choosing. */
export async function pickPhotos({ multiple = false, quality = 1 }: PickOptions = {}): Promise<string[]> {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: 'images',
    allowsMultipleSelection: multiple,
    quality,
  });
  return (assets ?? []).map(({ uri }) => uri);
}
