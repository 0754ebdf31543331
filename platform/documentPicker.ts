import { getDocumentAsync } from 'expo-document-picker';

export interface PickedDocument {
  uri: string;
  name: string;
  /** Empty if unknown. */
  type: string;
  /** In bytes. */
  size?: number;
}

async function pick(types: readonly string[], multiple: boolean): Promise<PickedDocument[]> {
  const { assets } = await getDocumentAsync({ type: [...types], multiple, base64: false });
  // On Android, `mimeType` may be `null`.
  return (assets ?? []).map(({ uri, name, mimeType, size }) => ({ uri, name, type: mimeType ?? '', size }));
}

/** Returns an empty list if the user cancels. */
export const pickDocuments = (types: readonly string[]): Promise<PickedDocument[]> => pick(types, true);

export const pickDocument = async (types: readonly string[]): Promise<PickedDocument | undefined> =>
  (await pick(types, false))[0];
