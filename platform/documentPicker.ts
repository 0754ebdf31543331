import { getDocumentAsync } from 'expo-document-picker';

export interface PickedDocument {
  uri: string;
  name: string;
  /** Empty where the device doesn't know it. */
  type: string;
  /** In bytes, where the device tells it. */
  size?: number;
}

async function pick(types: readonly string[], multiple: boolean): Promise<PickedDocument[]> {
  const { assets } = await getDocumentAsync({ type: [...types], multiple, base64: false });
  return (assets ?? []).map(({ uri, name, mimeType = '', size }) => ({ uri, name, type: mimeType, size }));
}

/** Lets the person choose files of these types. Gives none when they leave without choosing. */
export const pickDocuments = (types: readonly string[]): Promise<PickedDocument[]> => pick(types, true);

/** The same for a single file. */
export const pickDocument = async (types: readonly string[]): Promise<PickedDocument | undefined> =>
  (await pick(types, false))[0];
