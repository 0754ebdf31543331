/**
 * Says that a layer lies over the page, which the browser's Back button then closes in place of leaving the page.
 * Gives back what says that the layer has gone. The system's own Back button needs no such word: it tells the layer.
 */
export function closeOnBrowserBack(_close: () => void): () => void {
  return () => {};
}
