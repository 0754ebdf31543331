/** The browser itself scrolls the focused field into view. */
export const useKeyboardHeight = () => 0;
