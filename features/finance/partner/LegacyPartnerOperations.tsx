/*
 * Shows an insurer the quote requests of customers, with summary figures above and the partner
 * settings below. Three loads feed the page: the paged requests, the figures and the settings, all
 * with the same reload interval. A card either opens the quote sheet or asks for confirmation of a
 * rejection, and both ways end in updateQuote. That function sends the answer, puts the returned
 * record into the list and marks just the affected request as busy.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import { joinLoads } from '@/core/loading/joinLoads';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { usePages } from '@/core/loading/usePages';
import { ListPage } from '@/navigation/layouts/ListPage';
import { confirm } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FigureTiles } from '@/ui/FigureTiles';
import { Ionicons } from '@/ui/icons';
import { SectionHeading } from '@/ui/SectionHeading';
import { SideBySide } from '@/ui/SideBySide';
import { useRecordSheet } from '@/ui/useSheet';
import { PartnerSettings } from './PartnerSettings';
import {
  formatPartnerCurrency,
  getLegacyPartnerItems,
  getLegacyPartnerSettings,
  getLegacyPartnerStats,
  type LegacyPartnerRecord,
  updateInsurancePartnerQuote,
} from './partnerApi';
import { QuoteRequestCard } from './QuoteRequestCard';
import { QuoteSheet } from './QuoteSheet';

/**
 * Used both for the request and for working out whether more pages follow, so the two can't
 * disagree.
 */
const PAGE_SIZE = 20;

/**
 * Pages count from 1. With 45 requests, page 2 covers up to 40, which is below 45, so more follow;
 * page 3 reaches 60 and ends the list. An exact multiple such as 40 ends at page 2, without an
 * extra empty page.
 */
async function loadPage(page: number) {
  const { data: items, total } = await getLegacyPartnerItems(page, PAGE_SIZE);
  return { items, total, hasMore: page * PAGE_SIZE < total };
}

// There are no notifications about new requests, so reload regularly.
const options = { every: 60_000, fallbackMessage: 'Could not load Insurance Partner dashboard.' };

/** The dashboard on which insurers answer quote requests. */
export function LegacyPartnerOperations() {
  const navigation = useNavigation();
  const stats = useLoad(getLegacyPartnerStats, options);
  const requests = usePages(loadPage, options);
  const settings = useLoad(getLegacyPartnerSettings, options);
  const { hasMore, loadMore, loadingMore, loadMoreError } = requests;
  const quoting = useRecordSheet<LegacyPartnerRecord>();
  // The reload covers the list and the figures, because answering a request changes both. The
  // settings aren't affected by an answer and stay out of it.
  const updating = useAction({
    title: 'Insurance Partner',
    fallbackMessage: 'Could not update this record.',
    reload: joinLoads(requests, stats).reload,
  });

  // Takes its parameters from the API function, so the two signatures stay in step. The id is
  // split off because it is needed three times: for the request, to find the row, and as the key
  // under which the action is busy.
  const updateQuote = (...[id, ...quote]: Parameters<typeof updateInsurancePartnerQuote>) =>
    updating.run(async () => {
      const updated = await updateInsurancePartnerQuote(id, ...quote);
      // Replaces the matching row with the record that the server returned and leaves the others
      // as they are. The card then loses its buttons at once, since its status is no longer
      // PENDING.
      await requests.updateOptimistically((items) => items.map((item) => (item.id === id ? updated : item)));
    }, id);

  async function reject({ id }: LegacyPartnerRecord) {
    const isConfirmed = await confirm({
      title: 'Reject quote request?',
      message: 'This updates the same partner record used by the website.',
      action: 'Reject',
      destructive: true,
    });
    // A rejection passes no premium or coverage. Cancelling the dialog ends here without a
    // request.
    if (isConfirmed) await updateQuote(id, 'REJECTED');
  }

  // The sheet is rendered only when there is a record. Its key is the open count, so each opening
  // starts with fresh fields, even for the same customer.
  const { record } = quoting;
  return (
    <>
      <ListPage
        cards
        eyebrow="INSURANCE QUOTES"
        title="Insurance Partner"
        load={joinLoads(requests, stats, settings)}
        items={requests.items}
        keyExtractor={({ id }) => id}
        renderRow={(request) => (
          <QuoteRequestCard
            request={request}
            busy={updating.isBusy(request.id)}
            onQuote={() => quoting.open(request)}
            onReject={() => reject(request)}
          />
        )}
        header={
          <>
            <StatTiles stats={stats.data} />
            <SectionHeading
              title="Quote requests"
              note="Live records from the same partner API used by Velostra web."
            >
              <AppText kind="figure">{formatCount(requests.total)}</AppText>
            </SectionHeading>
          </>
        }
        empty={{
          icon: 'shield-outline',
          title: 'No insurance quote requests yet',
          subtitle: 'New customer requests will appear here automatically.',
        }}
        footer={
          <View style={styles.footer}>
            {loadMoreError ? <ErrorBanner message={loadMoreError} /> : null}
            {hasMore ? (
              <Button
                fullWidth
                variant="outline"
                label="LOAD MORE"
                loading={loadingMore}
                onPress={loadMore}
              />
            ) : null}
            <PartnerSettings settings={settings} />
            <SideBySide minWidth={160}>
              <Button
                fullWidth
                size="sm"
                variant="outline"
                label="Messages"
                icon="chatbubbles-outline"
                onPress={() => navigation.navigate('Messages')}
                style={styles.button}
              />
              <Button
                fullWidth
                size="sm"
                variant="outline"
                label="Account Settings"
                icon="settings-outline"
                onPress={() => navigation.navigate('Settings')}
                style={styles.button}
              />
            </SideBySide>
          </View>
        }
      />
      {record ? (
        <QuoteSheet
          key={quoting.openCount}
          request={record}
          visible={quoting.visible}
          busy={updating.isBusy(record.id)}
          onClose={quoting.close}
          onSend={async (premium, coverage) => {
            // Closes only after a successful update. After a failure the sheet and the typed
            // premium stay, so the insurer can try again.
            if (await updateQuote(record.id, 'QUOTED', premium, coverage)) quoting.close();
          }}
        />
      ) : null}
    </>
  );
}

/**
 * Matched by position with the labels and figures in StatTiles, so change the order in all three
 * places together.
 */
const tileIcons = [
  'time-outline',
  'checkmark-circle-outline',
  'close-circle-outline',
  'cash-outline',
] as const;

/**
 * Shows a dash in each tile until the figures have loaded, which keeps "not known yet" apart from
 * a real zero. The server's "approved" count appears under the label "Quoted".
 */
function StatTiles({ stats }: { stats?: Awaited<ReturnType<typeof getLegacyPartnerStats>> }) {
  const figures = stats && [
    ...[stats.pending, stats.approved, stats.rejected].map((count) => formatCount(count, '0')),
    formatPartnerCurrency(stats.totalValue),
  ];
  return (
    <FigureTiles
      tiles={['Pending', 'Quoted', 'Rejected', 'Total value'].map((label, index) => ({
        label,
        value: figures?.[index] ?? '—',
        mark: <Ionicons name={tileIcons[index] ?? 'cash-outline'} size={16} color={Colors.textMuted} />,
      }))}
    />
  );
}

const styles = StyleSheet.create({
  footer: { gap: 28 },
  button: { flexGrow: 1, paddingHorizontal: 8 },
});
