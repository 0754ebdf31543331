import { View } from 'react-native';
import { SideBySide } from './SideBySide';
import { Words } from './Words';

/** A few small figures side by side. */
export const FigureCells = ({ cells }: { cells: readonly { label: string; value: string }[] }) => (
  <SideBySide least={84}>
    {cells.map(({ label, value }) => (
      <View key={label}>
        <Words kind="caption">{label}</Words>
        <Words kind="tableFigure">{value}</Words>
      </View>
    ))}
  </SideBySide>
);
