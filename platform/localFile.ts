import { File } from 'expo-file-system';

/** In bytes, or 0 if unknown. */
export const getFileSize = async (uri: string): Promise<number> => new File(uri).size || 0;

/** Removes the byte order mark that some programs add. */
export const readFileText = async (uri: string): Promise<string> =>
  (await new File(uri).text()).replace(/^\uFEFF/, '');

export const readFileBody = async (uri: string, _type: string): Promise<ArrayBuffer | Blob> =>
  new File(uri).arrayBuffer();

export interface FormFile {
  uri: string;
  name: string;
  /** Empty if unknown. */
  type: string;
}

export async function appendFileToForm(
  form: FormData,
  field: string,
  { uri, name, type }: FormFile,
): Promise<void> {
  // Expo's `fetch` reads the file with `bytes()`. It doesn't support `uri`.
  form.append(field, {
    name,
    type: type || 'application/octet-stream',
    bytes: () => new File(uri).bytes(),
  } as unknown as Blob);
}
