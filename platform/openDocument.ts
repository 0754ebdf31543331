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

/** Its end says what is in it. */
export type DocumentName = `${string}.${keyof typeof fileTypes}`;

export interface DocumentOptions {
  /** Stands over Android's choice of apps. */
  title?: string;
  /** The person is told where it lies, so the system may not clear it away. */
  keepFile?: boolean;
}

/** Whether there is any app that could take a document. */
export const canShareDocuments = (): Promise<boolean> => isAvailableAsync();

/**
 * Lets the person choose the app that opens a document, or where it goes. An older one of the same name is replaced.
 * Where no app takes it, it's kept all the same.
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
