import { useWindowDimensions } from 'react-native';
import { carColumns } from './columnRules';

/** A phone has one column however it's held: a card that changes its row would lose the photo it shows. */
export function useCarColumns(): number {
  const { width, height, fontScale } = useWindowDimensions();
  return Math.min(width, height) < 600 ? 1 : carColumns(width, fontScale);
}
