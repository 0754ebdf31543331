/*
 * Lays out figures in cells next to each other, each label above its value. Labels serve as keys,
 * so they must differ within `cells`.
 */
import { View } from 'react-native';
import { AppText } from './AppText';
import { SideBySide } from './SideBySide';

export const FigureCells = ({ cells }: { cells: readonly { label: string; value: string }[] }) => (
  <SideBySide minWidth={84}>
    {cells.map(({ label, value }) => (
      <View key={label}>
        <AppText kind="caption">{label}</AppText>
        <AppText kind="tableFigure">{value}</AppText>
      </View>
    ))}
  </SideBySide>
);
