/** Browsers scroll the focused field into view themselves. */
export const useKeyboardHeight = () => 0;
