/** Delays a task that would slow down the start of the app. Returns a function that cancels the task. */
export function runAfterStartup(callback: () => void): () => void {
  const timer = setTimeout(callback, 0);
  return () => clearTimeout(timer);
}
