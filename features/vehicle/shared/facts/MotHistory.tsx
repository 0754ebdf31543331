/*
 * Turns the raw MOT history of a record into a card with the latest odometer reading, a list of
 * tests and a link to the official record. `readMotTests` validates and sorts the input on each
 * render, and the rest relies on its order from newest to oldest. The component owns both pieces
 * of state, whether the list is complete and which row is open, and the rows only report presses.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { openUrl } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { RowsCard } from '@/ui/RowsCard';
import { TextLink } from '@/ui/TextLink';
import { Radius } from '@/ui/tokens';
import { MotTestRow } from './MotTestRow';
import { type MotTest, readMotTests } from './motTests';

/**
 * The label "Show recent five tests" spells this number out, so the two have to change together.
 */
const RECENT_TEST_COUNT = 5;
const MOT_HISTORY_URL = 'https://www.gov.uk/check-mot-history';

export function MotHistory({ motHistory }: { motHistory: unknown }) {
  const [isShowingAll, setIsShowingAll] = useState(false);
  // A single id means that opening a row closes the previous one, and pressing the open row clears
  // it. The id of a row that the short list hides is kept, so that row is open again when all
  // tests are shown.
  const [openId, setOpenId] = useState<string>();
  const tests = readMotTests(motHistory);
  // This is the newest test with a usable reading, which may be older than the first row. Without
  // any reading, the card is left out.
  const latest = tests.find(({ odometer }) => odometer);
  return (
    <PageSection
      title="MOT TEST HISTORY"
      note="Saved test results and original odometer readings. Historical MOT mileage is not the seller's current mileage."
    >
      {latest ? <LatestReading {...latest} /> : null}
      {tests.length > 0 ? (
        <RowsCard>
          {tests.slice(0, isShowingAll ? undefined : RECENT_TEST_COUNT).map((test) => (
            <MotTestRow
              key={test.id}
              test={test}
              isOpen={test.id === openId}
              onPress={() => setOpenId(test.id === openId ? undefined : test.id)}
            />
          ))}
        </RowsCard>
      ) : (
        <AppText>No MOT history was saved with this listing. This does not mean no MOT tests exist.</AppText>
      )}
      {tests.length > RECENT_TEST_COUNT ? (
        <TextLink
          role="button"
          label={isShowingAll ? 'Show recent five tests' : `Show all ${tests.length} MOT tests`}
          onPress={() => setIsShowingAll(!isShowingAll)}
        />
      ) : null}
      <View style={styles.official}>
        <AppText kind="note">
          MOT and tax statuses can change after the listing was created. Check the official government record.
        </AppText>
        <TextLink
          label="Check MOT history on GOV.UK"
          onPress={() => openUrl(MOT_HISTORY_URL).catch(() => {})}
        />
      </View>
    </PageSection>
  );
}

/**
 * The date is `null` if the saved one was blank, and then only "Recorded" is shown.
 */
const LatestReading = ({ odometer, date }: MotTest) => (
  <View style={styles.latest}>
    <AppText kind="caption" style={styles.caption}>
      LATEST RECORDED MOT ODOMETER
    </AppText>
    <ListingText kind="figure" style={styles.reading}>
      {odometer}
    </ListingText>
    <ListingText kind="fact">{`Recorded ${date ?? ''}`}</ListingText>
  </View>
);

const styles = StyleSheet.create({
  latest: {
    gap: 4,
    padding: 16,
    borderRadius: Radius.card,
    backgroundColor: cardTint(Colors.successAlpha12),
  },
  // Compensates for the link, which is higher than its text to be easy to tap.
  official: { marginBottom: -12 },
  caption: { color: Colors.successLight },
  reading: { fontSize: 22, lineHeight: 28 },
});
