import { Platform, Share } from 'react-native';

export interface SharedLink {
  title: string;
  message: string;
  url: string;
}

/** Opens the share sheet. Doesn't throw an error if the user cancels. */
export async function share({ title, message, url }: SharedLink): Promise<void> {
  // Android ignores `url`.
  await Share.share({
    title,
    ...(Platform.OS === 'ios' ? { message, url } : { message: `${message}\n${url}` }),
  });
}
