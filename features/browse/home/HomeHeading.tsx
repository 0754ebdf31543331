import { StyleSheet, Text, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';
import { homeColours } from './homeColours';

interface HomeHeadingProps {
  eyebrow?: string;
  title: string;
  /** Ends the title in red. */
  accent?: string;
  text?: string;
}

/** Opens a part of the home page. */
export const HomeHeading = ({ eyebrow, title, accent, text }: HomeHeadingProps) => (
  <View style={styles.heading}>
    {eyebrow ? (
      <Words kind="caption" style={styles.eyebrow}>
        {eyebrow}
      </Words>
    ) : null}
    <Words kind="pageTitle" aria-level={2}>
      {title}
      {accent ? <Text style={styles.accent}>{` ${accent}`}</Text> : null}
    </Words>
    {text ? <Words style={styles.text}>{text}</Words> : null}
  </View>
);

const styles = StyleSheet.create({
  heading: { gap: 4 },
  eyebrow: { color: Colors.errorLight },
  accent: { color: homeColours.red },
  text: { marginTop: 4 },
});
