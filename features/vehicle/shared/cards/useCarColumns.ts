import { useWindowDimensions } from 'react-native';
import { carColumns } from './columnRules';

/** Phones always have one column. With more in landscape, rotating the phone would remount cards. */
export function useCarColumns(): number {
  const { width, height, fontScale } = useWindowDimensions();
  return Math.min(width, height) < 600 ? 1 : carColumns(width, fontScale);
}
