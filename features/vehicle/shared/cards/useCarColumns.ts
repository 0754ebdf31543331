import { useWindowDimensions } from 'react-native';
import { carColumns } from './columnRules';

/** Phones always have one column. Otherwise, turning the phone would move a card to another row and reset its photo. */
export function useCarColumns(): number {
  const { width, height, fontScale } = useWindowDimensions();
  return Math.min(width, height) < 600 ? 1 : carColumns(width, fontScale);
}
