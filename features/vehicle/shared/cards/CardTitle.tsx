import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { limitLines } from '@/ui/limitLines';
import { GradeChip } from './GradeChip';

interface CardTitleProps {
  /** Small capitals above the title. */
  eyebrow: string;
  title: string;
  grade?: number | null;
}

/** A vehicle's name and how well it has kept. */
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
  // Beside large text there is no room for the grade, which then stands below.
  title: { flex: 1, minWidth: '55%', paddingVertical: 2 },
});
