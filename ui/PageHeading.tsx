import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors } from './colors';
import type { LoadState } from './ListFrame';
import { RefreshButton } from './RefreshButton';
import { Words } from './Words';

export interface HeadingProps {
  /** Above the title: where the page belongs. Words alone are set in small capitals. */
  eyebrow?: ReactNode;
  title?: string;
  subtitle?: string;
  /** Icon buttons at the title's right, for what concerns the whole page. */
  controls?: ReactNode;
}

interface PageHeadingProps extends HeadingProps {
  /** The title's end, in red. */
  accent?: string;
  isCentred?: boolean;
  load?: LoadState;
}

/** What a page is, with its refresh control beside it where there is no pull for that. */
export function PageHeading({
  eyebrow,
  title,
  accent,
  subtitle,
  controls,
  isCentred,
  load,
}: PageHeadingProps) {
  const place = isCentred && styles.centred;
  return (
    <View style={styles.heading}>
      {typeof eyebrow === 'string' ? (
        <Words kind="caption" style={[styles.eyebrow, place]}>
          {eyebrow}
        </Words>
      ) : (
        eyebrow
      )}
      <View style={styles.line}>
        {title ? (
          <Words kind="pageTitle" style={[styles.title, place]}>
            {title}
            {accent ? <Text style={styles.accent}>{` ${accent}`}</Text> : null}
          </Words>
        ) : (
          <View style={styles.title} />
        )}
        {controls ? <View style={styles.controls}>{controls}</View> : null}
        {load ? <RefreshButton busy={load.refreshing} onPress={load.refresh} /> : null}
      </View>
      {subtitle ? <Words style={place}>{subtitle}</Words> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 4 },
  eyebrow: { color: Colors.errorLight },
  line: { flexDirection: 'row', alignItems: 'flex-start' },
  title: { flex: 1 },
  centred: { textAlign: 'center' },
  // No higher than the title's line.
  controls: { flexDirection: 'row', marginLeft: 8, marginVertical: -5 },
  accent: { color: Colors.accent },
});
