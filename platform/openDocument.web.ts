import type * as phone from './openDocument';

/** An ordinary download. */
export const openPdf: typeof phone.openPdf = async (name, content) => {
  const address = URL.createObjectURL(new Blob([content], { type: 'application/pdf' }));
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
  // The browser may still be reading it.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
};
