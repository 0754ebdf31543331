import { StyleSheet, View } from 'react-native';
import { nativePartners } from '@/features/content/shared/nativePartners';
import { AppText } from '@/ui/AppText';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { navigateToPath } from './navigateToPath';

/** The background is dark in both themes. */
export const FeaturedBusinesses = () => (
  <View style={styles.panel}>
    <AppText kind="caption" style={styles.soft}>
      VELOSTRA BUSINESS SPOTLIGHT
    </AppText>
    <AppText kind="pageTitle" aria-level={2} style={styles.strong}>
      Meet our featured automotive businesses
    </AppText>
    <AppText style={styles.soft}>
      Discover independent services for the motor trade. Explore each profile to learn more and contact the
      business directly.
    </AppText>
    {nativePartners.map(({ slug, category, name, strapline }) => (
      <Pressable
        key={slug}
        role="button"
        onPress={() => navigateToPath(`/business-spotlight/${slug}`)}
        style={styles.card}
      >
        <AppText kind="caption" style={styles.soft}>
          {category}
        </AppText>
        <AppText kind="cardTitle" style={styles.strong}>
          {name}
        </AppText>
        <AppText kind="note" style={styles.soft}>
          {strapline}
        </AppText>
        <AppText kind="link" style={styles.strong}>{`Discover ${name} →`}</AppText>
      </Pressable>
    ))}
    <AppText kind="note" style={styles.soft}>
      Independent businesses. Promotional inclusion does not imply Velostra provides or endorses every
      service.
    </AppText>
    <Pressable role="button" onPress={() => navigateToPath('/business-spotlight')} style={styles.all}>
      <AppText kind="link" style={[styles.strong, styles.underlined]}>
        View all partners →
      </AppText>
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
