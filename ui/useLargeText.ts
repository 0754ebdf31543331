import { useWindowDimensions } from 'react-native';

/** Whether the user's font size is so large that elements should be stacked instead of side by side. */
export const useLargeText = (): boolean => useWindowDimensions().fontScale >= 1.3;
