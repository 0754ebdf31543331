import { getDocumentAsync } from 'expo-document-picker';

export interface PickedDocument {
  uri: string;
  name: string;
  /** Empty where the device doesn't know it. */
  type: string;
  /** In bytes, where the device tells it. */
  size?: number;
}

/** Lets the person choose files of these types. Gives none when they leave without choosing. */
export async function pickDocuments(types: readonly string[]): Promise<PickedDocument[]> {
  const { assets } = await getDocumentAsync({ type: [...types], multiple: true, base64: false });
  return (assets ?? []).map(({ uri, name, mimeType = '', size }) => ({ uri, name, type: mimeType, size }));
}
