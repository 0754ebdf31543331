import { Asset } from 'expo-asset';
import { File } from 'expo-file-system';

/** What `require` gives for a file that ships with the app. */
export type ShippedFile = number;

async function local(file: ShippedFile) {
  const { localUri } = await Asset.fromModule(file).downloadAsync();
  if (!localUri) throw new Error('A file of the app is missing');
  return new File(localUri);
}

export const shippedText = async (file: ShippedFile): Promise<string> => (await local(file)).text();
export const shippedBase64 = async (file: ShippedFile): Promise<string> => (await local(file)).base64();
