/** Does what the first screen needn't wait for. Returns how to call it off. */
export function runAfterStartup(act: () => void): () => void {
  const timer = setTimeout(act, 0);
  return () => clearTimeout(timer);
}
