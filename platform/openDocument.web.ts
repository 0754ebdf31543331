import type * as phone from './openDocument';

export const canShareDocuments: typeof phone.canShareDocuments = async () => true;

/** Downloads the document. */
export const openDocument: typeof phone.openDocument = async (name, content) => {
  const type = name.endsWith('.pdf') ? 'application/pdf' : 'text/csv';
  const url = URL.createObjectURL(new Blob([content], { type }));
  const link = document.createElement('a');
  link.href = url;
  link.download = name;
  link.click();
  // After `click`, the browser may still be reading the file.
  setTimeout(() => URL.revokeObjectURL(url), 60_000);
};
