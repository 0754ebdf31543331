/*
 * Shows one body type as a tinted card with a picture, a description, a hint on what to check and
 * a search button. The button searches by the entry's `key`, while its label is made from `name`,
 * so the visible wording can change without affecting the search.
 */
import { StyleSheet, Text, View } from 'react-native';
import { settings } from '@/core/settings';
import { openSearch } from '@/navigation/openSearch';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { FontFamily, Radius } from '@/ui/tokens';
import { browseLabel } from './bodyGuideRules';
import type { BodyTypeGuideEntry } from './nativeBodyTypes';

/**
 * The image address is the base URL and `type.image` joined with nothing between them, so exactly
 * one of the two has to supply the slash.
 */
export const BodyTypeCard = ({ type }: { type: BodyTypeGuideEntry }) => (
  <Card padded style={[styles.card, { backgroundColor: cardTint(type.accent) }]}>
    <View style={styles.top}>
      <Photo fit="contain" uri={settings.WEBSITE_BASE_URL + type.image} icon={null} style={styles.picture} />
      <AppText kind="section" aria-level={3} style={styles.name}>
        {type.name}
      </AppText>
    </View>
    <AppText>{type.description}</AppText>
    <View style={styles.check}>
      <AppText>
        <Text style={styles.strong}>What to check: </Text>
        {type.check}
      </AppText>
    </View>
    <Button
      fullWidth
      variant="outline"
      label={browseLabel(type.name)}
      onPress={() => openSearch({ bodyType: type.key })}
    />
  </Card>
);

/**
 * The name asks for 140 beside a picture of 112 with a gap of 12, so it wraps once the row is
 * narrower than 264.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  // On narrow screens, the name moves below the picture.
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  picture: { width: 112, height: 96, borderRadius: Radius.inline, backgroundColor: Colors.onAccent },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 140 },
  check: { padding: 12, borderRadius: Radius.inline, backgroundColor: Colors.whiteAlpha04 },
  strong: { fontFamily: FontFamily.semiBold, color: Colors.textPrimary },
});
