import type { ReactNode } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { WebRefreshButton } from './WebRefreshButton';

/** Returned by `useLoad` and `usePages`. */
export interface LoadState {
  loading: boolean;
  refreshing: boolean;
  error: string | null;
  refresh: () => Promise<void>;
}

export interface HeadingProps {
  /** Above the title. A string is set in small capitals. */
  eyebrow?: ReactNode;
  title?: string;
  subtitle?: string;
  /** Shown next to the title, or below it if there is no space. */
  controls?: ReactNode;
}

/** The title's minimum width next to its controls, at font scale 1. */
const MIN_TITLE_WIDTH = 120;

interface PageHeadingProps extends HeadingProps {
  /** Added to the title in red. */
  accent?: string;
  isCentred?: boolean;
  load?: LoadState;
}

/** With `load`, browsers show a refresh button, because React Native for Web has no pull to refresh. */
export function PageHeading({
  eyebrow,
  title,
  accent,
  subtitle,
  controls,
  isCentred,
  load,
}: PageHeadingProps) {
  const { fontScale } = useWindowDimensions();
  const alignment = isCentred && styles.centred;
  const titleWidth = controls ? { flexBasis: MIN_TITLE_WIDTH * Math.min(fontScale, 1.4) } : undefined;
  return (
    <View style={styles.heading}>
      {typeof eyebrow === 'string' ? (
        <AppText kind="caption" style={[styles.eyebrow, alignment]}>
          {eyebrow}
        </AppText>
      ) : (
        eyebrow
      )}
      <View style={[styles.row, controls ? styles.wrapping : null]}>
        {title ? (
          <AppText kind="pageTitle" style={[styles.title, titleWidth, alignment]}>
            {title}
            {accent ? <Text style={styles.accent}>{` ${accent}`}</Text> : null}
          </AppText>
        ) : (
          <View style={styles.title} />
        )}
        <View style={styles.end}>
          {controls ? <View style={styles.controls}>{controls}</View> : null}
          {load ? <WebRefreshButton busy={load.refreshing} onPress={load.refresh} /> : null}
        </View>
      </View>
      {subtitle ? <AppText style={alignment}>{subtitle}</AppText> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 4 },
  eyebrow: { color: Colors.errorLight },
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  wrapping: { flexWrap: 'wrap', rowGap: 8 },
  title: { flex: 1 },
  centred: { textAlign: 'center' },
  end: { flexDirection: 'row', marginLeft: 'auto' },
  // Keeps the buttons from making the title's line higher.
  controls: { flexDirection: 'row', marginLeft: 8, marginVertical: -5 },
  accent: { color: Colors.accent },
});
