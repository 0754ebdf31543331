/**
 * Registers an open layer, such as a menu or dialog. The browser's Back button then closes the layer instead of leaving
 * the page. Returns a function to call when the layer is closed. Phones don't need this, because their Back button
 * reaches the layer itself.
 */
export function closeOnBrowserBack(_close: () => void): () => void {
  return () => {};
}
