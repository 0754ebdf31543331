import { File, Paths } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';

const fileTypes = {
  pdf: {
    mimeType: 'application/pdf',
    UTI: 'com.adobe.pdf',
    errorMessage: 'This device cannot open PDF files.',
  },
  csv: {
    mimeType: 'text/csv',
    UTI: 'public.comma-separated-values-text',
    errorMessage: 'This device cannot share exported files.',
  },
};

/** The extension determines the file type. */
export type DocumentName = `${string}.${keyof typeof fileTypes}`;

export interface DocumentOptions {
  /** The title of the share sheet on older versions of Android. */
  title?: string;
  /** On phones, saves the file in the app's documents instead of the cache, which the OS may clear. */
  keepFile?: boolean;
}

export const canShareDocuments = (): Promise<boolean> => isAvailableAsync();

/**
 * Saves a document, and opens the share sheet for it. If the device can't share files, throws an error after saving the
 * document.
 */
export async function openDocument(
  name: DocumentName,
  content: ArrayBuffer | string,
  { title, keepFile = false }: DocumentOptions = {},
): Promise<void> {
  const { errorMessage, ...type } = fileTypes[name.endsWith('.pdf') ? 'pdf' : 'csv'];
  const file = new File(keepFile ? Paths.document : Paths.cache, name);
  file.create({ overwrite: true });
  await file.write(typeof content === 'string' ? content : new Uint8Array(content));
  if (!(await canShareDocuments())) throw new Error(errorMessage);
  await shareAsync(file.uri, { ...type, dialogTitle: title });
}
