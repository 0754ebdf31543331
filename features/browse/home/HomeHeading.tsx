import { StyleSheet, Text, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { homeColors } from './homeColors';

interface HomeHeadingProps {
  eyebrow?: string;
  title: string;
  /** The end of the title, in red. */
  accent?: string;
  text?: string;
}

export const HomeHeading = ({ eyebrow, title, accent, text }: HomeHeadingProps) => (
  <View style={styles.heading}>
    {eyebrow ? (
      <AppText kind="caption" style={styles.eyebrow}>
        {eyebrow}
      </AppText>
    ) : null}
    <AppText kind="pageTitle" aria-level={2}>
      {title}
      {accent ? <Text style={styles.accent}>{` ${accent}`}</Text> : null}
    </AppText>
    {text ? <AppText style={styles.text}>{text}</AppText> : null}
  </View>
);

const styles = StyleSheet.create({
  heading: { gap: 4 },
  eyebrow: { color: Colors.errorLight },
  accent: { color: homeColors.red },
  text: { marginTop: 4 },
});
