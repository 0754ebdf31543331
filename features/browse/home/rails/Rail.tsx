/*
 * Provides the building blocks of a rail: a section with a heading, a list that scrolls sideways
 * and a box for when there is nothing to show. `Section` doesn't know whether its children have
 * items, so a caller that doesn't want a heading above nothing has to leave out the whole section.
 */
import type { ReactElement, ReactNode } from 'react';
import { FlatList, Platform, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';

interface SectionProps {
  title: string;
  badge?: string;
  /**
   * Without it, there is no button. The label “See all” is the same in each section, so the title
   * is added as the accessibility hint.
   */
  onSeeAll?: () => void;
  children: ReactNode;
}

export const Section = ({ title, badge, onSeeAll, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.header}>
      <View style={styles.heading}>
        <AppText kind="sectionCapitals">{title}</AppText>
        {badge ? (
          <AppText kind="caption" style={styles.badge}>
            {badge}
          </AppText>
        ) : null}
      </View>
      {onSeeAll ? (
        <Button size="sm" variant="outline" label="See all" accessibilityHint={title} onPress={onSeeAll} />
      ) : null}
    </View>
    {children}
  </View>
);

interface RailProps<T> {
  data: readonly T[];
  loading: boolean;
  renderItem: (item: T) => ReactElement;
  keyExtractor: (item: T) => string;
  skeleton: ReactNode;
  /**
   * Without it, a rail with no items renders nothing.
   */
  empty?: ReactElement;
}

/**
 * `windowSize` counts in visible lengths: 5 keeps the visible part and about two lengths on either
 * side rendered. The cast of `data` only removes `readonly` for the type checker and copies
 * nothing.
 */
export function Rail<T>({ data, loading, renderItem, keyExtractor, skeleton, empty }: RailProps<T>) {
  const { width } = useWindowDimensions();
  // Checked before the data, so loading again shows the skeleton even if there are earlier items.
  // Both scroll views share their styles, so the placeholders start where the first card will be.
  if (loading) {
    return (
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.rail}
        contentContainerStyle={styles.cards}
      >
        {skeleton}
      </ScrollView>
    );
  }
  if (data.length === 0) return empty ?? null;
  return (
    <FlatList
      horizontal
      // Users with a mouse need the scroll bar.
      showsHorizontalScrollIndicator={Platform.OS === 'web' && width >= 600}
      data={data as T[]}
      renderItem={({ item }) => renderItem(item)}
      keyExtractor={keyExtractor}
      // An upright phone shows the first card and part of the second.
      initialNumToRender={2}
      maxToRenderPerBatch={3}
      windowSize={5}
      style={styles.rail}
      contentContainerStyle={styles.cards}
    />
  );
}

export const EmptyRail = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={styles.empty}>
    <Ionicons name={icon} size={24} color={Colors.textMuted} />
    <AppText kind="note" style={styles.emptyText}>
      {text}
    </AppText>
  </View>
);

/**
 * `rail` and `cards` belong together: −20 of margin and 20 of padding cancel out, so the first
 * card lines up with the heading until the user scrolls. Change both values at once. `minHeight`
 * gives headers with and without a button the same minimum height.
 */
const styles = StyleSheet.create({
  section: { gap: 12 },
  header: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
  },
  heading: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  badge: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    overflow: 'hidden',
    borderRadius: Radius.pill,
    backgroundColor: Colors.accent,
    color: Colors.onAccent,
  },
  // The negative margins let the cards scroll to the edges of the page.
  rail: { marginHorizontal: -20 },
  cards: { gap: 12, paddingHorizontal: 20 },
  empty: {
    width: 240,
    minHeight: 100,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 16,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgCard,
  },
  emptyText: { textAlign: 'center' },
});
