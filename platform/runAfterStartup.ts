/** Does what the first screen needn't wait for. Returns how to call it off. */
export function runAfterStartup(callback: () => void): () => void {
  const timer = setTimeout(callback, 0);
  return () => clearTimeout(timer);
}
