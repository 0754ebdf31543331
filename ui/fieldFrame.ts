import { Colors } from './colors';
import { Radius } from './tokens';

export const fieldFrame = {
  minHeight: 54,
  borderWidth: 1,
  borderColor: Colors.borderHi,
  borderRadius: Radius.inline,
  backgroundColor: Colors.bgElevated,
} as const;
