import { StyleSheet, View } from 'react-native';
import { nativePartners } from '@/features/content/offered/nativePartners';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { openWebsitePage } from './openWebsitePage';

/** Businesses outside Velostra, on a ground of their own that is dark in both themes. */
export const Spotlight = () => (
  <View style={styles.panel}>
    <Words kind="caption" style={styles.soft}>
      VELOSTRA BUSINESS SPOTLIGHT
    </Words>
    <Words kind="pageTitle" aria-level={2} style={styles.strong}>
      Meet our featured automotive businesses
    </Words>
    <Words style={styles.soft}>
      Discover independent services for the motor trade. Explore each profile to learn more and contact the
      business directly.
    </Words>
    {nativePartners.map(({ slug, category, name, strapline }) => (
      <Pressable
        key={slug}
        role="button"
        onPress={() => openWebsitePage(`/business-spotlight/${slug}`)}
        style={styles.card}
      >
        <Words kind="caption" style={styles.soft}>
          {category}
        </Words>
        <Words kind="cardTitle" style={styles.strong}>
          {name}
        </Words>
        <Words kind="note" style={styles.soft}>
          {strapline}
        </Words>
        <Words kind="link" style={styles.strong}>{`Discover ${name} →`}</Words>
      </Pressable>
    ))}
    <Words kind="note" style={styles.soft}>
      Independent businesses. Promotional inclusion does not imply Velostra provides or endorses every
      service.
    </Words>
    <Pressable role="button" onPress={() => openWebsitePage('/business-spotlight')} style={styles.all}>
      <Words kind="link" style={[styles.strong, styles.underlined]}>
        View all partners →
      </Words>
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  panel: { gap: 12, padding: 20, borderRadius: Radius.sheet, backgroundColor: '#0f3f45' },
  strong: { color: '#ffffff' },
  soft: { color: '#b9dfe0' },
  card: { gap: 4, padding: 16, borderRadius: Radius.card, backgroundColor: '#17545b' },
  all: { minHeight: 44, alignSelf: 'flex-start', justifyContent: 'center' },
  underlined: { textDecorationLine: 'underline' },
});
