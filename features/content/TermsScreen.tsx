/*
 * Shows the terms as a scrolling column of numbered cards, one for each entry of `TERMS_SECTIONS`,
 * with the company details above and the account acceptance below. Each card passes its blocks to
 * `BlockRenderer`, so the wording lives in the data and this code only lays it out. The title bar
 * stays outside the scroll view and therefore remains in place.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { settings } from '@/core/settings';
import { TermsAccountAcceptance } from '@/features/account/shared/TermsAccountAcceptance';
import { BackBar } from '@/navigation/layouts/BackBar';
import { HamburgerButton } from '@/navigation/menus/HamburgerButton';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { FontFamily, Radius, Type } from '@/ui/tokens';
import { BlockRenderer } from './terms/BlockRenderer';
import { TERMS_SECTIONS } from './terms/termsSections';

/**
 * Read once when the module loads, and shown in the line below the date.
 */
const { COMPANY_NUMBER, COMPANY_JURISDICTION } = settings;

/**
 * Two hooks are called inside the JSX, for the bottom padding and the window width. They must run
 * on every render in the same order, so don't move them into a condition or into the `map`. `num`
 * is the key of a card and must be unique. The date is fixed text here and doesn't follow changes
 * to `TERMS_SECTIONS`. The page title has heading level 1 and the section titles level 2, which
 * gives screen readers an outline.
 */
export const TermsScreen = () => (
  <View style={styles.page}>
    <BackBar>
      <AppText kind="section" aria-level={1} style={styles.pageTitle}>
        Terms & Conditions
      </AppText>
      <HamburgerButton />
    </BackBar>
    <FormScrollView
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, { paddingBottom: usePageBottomPadding() }]}
    >
      <LinearGradient
        colors={[cardTint(Colors.accentAlpha05, Colors.bgPrimary), Colors.groundClear]}
        style={[styles.wash, { width: useWindowDimensions().width }]}
      />
      <View>
        <AppText kind="fact">Last Updated: 29 November 2026</AppText>
        <AppText kind="fact" style={styles.company}>
          {`Company no. ${COMPANY_NUMBER} · ${COMPANY_JURISDICTION}`}
        </AppText>
      </View>
      {TERMS_SECTIONS.map(({ num, title, blocks }) => (
        <Card key={num} padded style={styles.section}>
          <View style={styles.heading}>
            <View style={styles.badge}>
              <AppText kind="fact" style={styles.number}>
                {num}
              </AppText>
            </View>
            <AppText kind="cardTitle" aria-level={2} style={styles.title}>
              {title}
            </AppText>
          </View>
          {blocks.map((block, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the blocks of a section don't change.
            <BlockRenderer key={index} block={block} />
          ))}
        </Card>
      ))}
      <TermsAccountAcceptance />
    </FormScrollView>
  </View>
);

/**
 * `wash` is absolute, so it takes no part in the column and its gaps, and as the first child it is
 * painted behind the cards. It gets the window's width because the content is padded by 20 on each
 * side: in a window of 390 the cards are 350 wide, and the centred wash still reaches both edges.
 * The badge has minimum sizes instead of fixed ones, so that it grows with longer numbers or
 * larger text. `flex: 1` on the titles lets long ones wrap beside their neighbours.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  pageTitle: { flex: 1 },
  content: { gap: 12, padding: 20 },
  wash: { position: 'absolute', top: 0, alignSelf: 'center', height: 480 },
  company: { fontFamily: FontFamily.regular },
  section: { gap: 12 },
  heading: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  badge: {
    minWidth: 26,
    minHeight: 26,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: Radius.chip,
    backgroundColor: Colors.accentAlpha12,
  },
  number: { color: Colors.errorLight, fontFamily: FontFamily.mono, fontSize: Type.caption },
  title: { flex: 1, marginTop: 2 },
});
