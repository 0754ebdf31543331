import { StyleSheet, Text, View } from 'react-native';
import { Colors } from './colors';
import type { LoadState } from './ListFrame';
import { RefreshButton } from './RefreshButton';
import { Words } from './Words';

export interface HeadingProps {
  /** Small capitals above the title: where the page belongs. */
  eyebrow?: string;
  title?: string;
  subtitle?: string;
}

interface PageHeadingProps extends HeadingProps {
  /** The title's end, in red. */
  accent?: string;
  load?: LoadState;
}

/** What a page is, with its refresh control beside it where there is no pull for that. */
export function PageHeading({ eyebrow, title, accent, subtitle, load }: PageHeadingProps) {
  return (
    <View style={styles.heading}>
      {eyebrow ? (
        <Words kind="caption" style={styles.eyebrow}>
          {eyebrow}
        </Words>
      ) : null}
      <View style={styles.line}>
        {title ? (
          <Words kind="pageTitle" style={styles.title}>
            {title}
            {accent ? <Text style={styles.accent}>{` ${accent}`}</Text> : null}
          </Words>
        ) : (
          <View style={styles.title} />
        )}
        {load ? <RefreshButton busy={load.refreshing} onPress={load.refresh} /> : null}
      </View>
      {subtitle ? <Words>{subtitle}</Words> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 4 },
  eyebrow: { color: Colors.errorLight },
  line: { flexDirection: 'row', alignItems: 'flex-start' },
  title: { flex: 1 },
  accent: { color: Colors.accent },
});
