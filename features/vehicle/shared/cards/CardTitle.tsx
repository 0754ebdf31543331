import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { limitLines } from '@/ui/limitLines';
import { GradeChip } from './GradeChip';

interface CardTitleProps {
  /** Shown in small capitals above the title. */
  eyebrow: string;
  title: string;
  grade?: number | null;
}

export const CardTitle = ({ eyebrow, title, grade }: CardTitleProps) => (
  <View>
    <AppText kind="caption" numberOfLines={limitLines(1)}>
      {eyebrow}
    </AppText>
    <View style={styles.row}>
      <AppText kind="cardTitle" numberOfLines={limitLines(1)} style={styles.title}>
        {title}
      </AppText>
      <GradeChip grade={grade} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
  // With large text, the grade may not fit next to the title. It then moves to the next line.
  title: { flex: 1, minWidth: '55%', paddingVertical: 2 },
});
