import { File, Paths } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';

/** Lets the person choose the app that opens a PDF, or where it goes. An older one of the same name is replaced. */
export async function openPdf(name: string, content: ArrayBuffer): Promise<void> {
  if (!(await isAvailableAsync())) throw new Error('This device cannot open PDF files.');
  const file = new File(Paths.cache, name);
  file.create({ overwrite: true });
  file.write(new Uint8Array(content));
  await shareAsync(file.uri, { mimeType: 'application/pdf', UTI: 'com.adobe.pdf' });
}
