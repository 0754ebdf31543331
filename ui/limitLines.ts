import { PixelRatio } from 'react-native';

/** How many lines a text of a card may take. Large text takes as many as it needs. */
export const limitLines = (max: number) => (PixelRatio.getFontScale() > 1.2 ? undefined : max);
