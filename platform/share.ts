import { Platform, Share } from 'react-native';

export interface SharedLink {
  title: string;
  message: string;
  url: string;
}

/** Opens the share sheet. If the user cancels, that isn't an error. */
export async function share({ title, message, url }: SharedLink): Promise<void> {
  // Android ignores `url`.
  await Share.share({
    title,
    ...(Platform.OS === 'ios' ? { message, url } : { message: `${message}\n${url}` }),
  });
}
