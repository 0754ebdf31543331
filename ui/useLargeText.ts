import { useWindowDimensions } from 'react-native';

/** Whether the person's text is so large that what else stands side by side must go one under another. */
export const useLargeText = (): boolean => useWindowDimensions().fontScale >= 1.3;
