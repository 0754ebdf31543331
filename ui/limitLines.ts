import { PixelRatio } from 'react-native';

/** Returns a value for `numberOfLines`. Large text has no limit. */
export const limitLines = (max: number) => (PixelRatio.getFontScale() > 1.2 ? undefined : max);
