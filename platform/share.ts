import { Platform, Share } from 'react-native';

export interface SharedLink {
  title: string;
  message: string;
  url: string;
}

/** Opens the system's share sheet. Whoever leaves it again has only changed their mind. */
export async function share({ title, message, url }: SharedLink): Promise<void> {
  // Android passes on nothing but the text.
  await Share.share({
    title,
    ...(Platform.OS === 'ios' ? { message, url } : { message: `${message}\n${url}` }),
  });
}
