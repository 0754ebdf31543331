/** For tasks that the first screen doesn't need. Returns a function that cancels the task. */
export function runAfterStartup(callback: () => void): () => void {
  const timer = setTimeout(callback, 0);
  return () => clearTimeout(timer);
}
