import { File } from 'expo-file-system';

/** The size in bytes; 0 when it can't be told. */
export const getFileSize = async (uri: string): Promise<number> => new File(uri).size || 0;

/** What is written in a file, without the mark that some programs put before it. */
export const readFileText = async (uri: string): Promise<string> =>
  (await new File(uri).text()).replace(/^\uFEFF/, '');

/** A file as the body of a request. */
export const readFileBody = async (uri: string, _type: string): Promise<ArrayBuffer | Blob> =>
  new File(uri).arrayBuffer();

export interface FormFile {
  uri: string;
  name: string;
  /** Empty where the device doesn't know. */
  type: string;
}

/** Adds a file to a form under the given name. */
export async function appendFileToForm(
  form: FormData,
  field: string,
  { uri, name, type }: FormFile,
): Promise<void> {
  // The fetch of these phones reads a part by its bytes, and knows no file addresses.
  form.append(field, {
    name,
    type: type || 'application/octet-stream',
    bytes: () => new File(uri).bytes(),
  } as unknown as Blob);
}
