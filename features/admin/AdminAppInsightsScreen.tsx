/*
 * Shows admins who is online, how many installs there are, and the problem reports, which they can
 * resolve or reopen. Three loads run side by side: the online figures repeat on a timer, while
 * reports and statistics are joined into the load that the page uses. The chosen filter selects
 * which reports are fetched. Changing a report's status goes through its own action, and a success
 * reloads the joined data so that the list follows.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import { joinLoads } from '@/core/loading/joinLoads';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Chips } from '@/ui/Chips';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { InstallTiles } from './insights/InstallTiles';
import { countOnlineAccounts } from './insights/insightRules';
import {
  getAppStats,
  getOnlineNow,
  getProblemReports,
  type ReceivedProblemReport,
  setProblemReportStatus,
} from './insights/insightsApi';
import { OnlineNowTiles } from './insights/OnlineNowTiles';
import { ProblemReportCard } from './insights/ProblemReportCard';
import { AdminListPage } from './kit/AdminListPage';

type Filter = 'open' | 'resolved';

const filters = [
  { id: 'open', label: 'Open' },
  { id: 'resolved', label: 'Resolved' },
] as const;

export function AdminAppInsightsScreen() {
  const [filter, setFilter] = useState<Filter>('open');
  // Fetched again every 30 seconds. It stays out of the joined load, so neither a status change
  // nor a refresh of the page depends on it.
  const online = useLoad(getOnlineNow, { every: 30_000 });
  const stats = useLoad(getAppStats, { fallbackMessage: 'Could not load app statistics.' });
  // The filter is the key, so choosing another one fetches its reports. The previous list stays on
  // screen meanwhile, instead of giving way to a skeleton.
  const reports = useLoad(async () => (await getProblemReports(filter)).reports, {
    key: filter,
    keepPreviousData: true,
    fallbackMessage: 'Could not load app statistics.',
  });
  const load = joinLoads(reports, stats);
  // Separate from the loads, so that a failed update shows its own banner above the list and
  // leaves the loaded reports in place.
  const changing = useAction({ fallbackMessage: 'Could not update the report.' });

  async function changeStatus({ id, payload }: ReceivedProblemReport) {
    // Whatever is not resolved becomes resolved, and a resolved report goes back to `new`. The
    // value `open` exists only as a filter and is not sent as a status.
    const status = payload.status === 'resolved' ? 'new' : 'resolved';
    // The report's ID marks which card is busy, as `isBusy(report.id)` asks for it below. After a
    // failure there is nothing new to fetch, so the reload is skipped.
    if (!(await changing.run(() => setProblemReportStatus(id, status), id))) return;
    await load.reload();
  }

  function changeFilter(chosen: Filter) {
    // An error from an update belongs to the list that was on screen, so it goes when the filter
    // changes.
    changing.setError(null);
    setFilter(chosen);
  }

  // Wraps the joined refresh to clear an old update error as well, which the loads know nothing
  // of.
  async function refresh() {
    changing.setError(null);
    await load.refresh();
  }

  const onlineNow = online.data;
  // `loading` comes from the reports alone, so slow statistics do not hold back the list. While
  // the previous filter's reports are still shown, `empty` is undefined, because its title already
  // follows the new filter and might be untrue: “No resolved reports yet” could appear before the
  // resolved reports have arrived.
  return (
    <AdminListPage
      title="App & problem reports"
      subtitle="Recent activity, downloads and customer reports"
      load={{ ...load, loading: reports.loading, refresh }}
      items={reports.data ?? []}
      keyExtractor={({ id }) => id}
      renderRow={(report) => (
        <ProblemReportCard
          report={report}
          isBusy={changing.isBusy(report.id)}
          onChangeStatus={() => void changeStatus(report)}
        />
      )}
      header={
        <>
          <AppText kind="caption">ONLINE NOW</AppText>
          <View style={styles.section}>
            <Card padded>
              <OnlineNowTiles online={onlineNow} />
            </Card>
            <AppText kind="note">
              {onlineNow
                ? `${formatCount(onlineNow.total)} recent visitor signals · ${formatCount(countOnlineAccounts(onlineNow))} verified signed-in (per platform) · 2-minute window`
                : 'Loading…'}
            </AppText>
          </View>
          <AppText kind="caption">INSTALLS (ALL TIME)</AppText>
          {stats.data ? <InstallTiles stats={stats.data} /> : null}
          <AppText kind="caption">PROBLEM REPORTS</AppText>
          <Chips label="Reports" margin={16} chips={filters} chosen={filter} onChoose={changeFilter} />
          {changing.error ? <ErrorBanner message={changing.error} /> : null}
        </>
      }
      empty={
        reports.isPreviousData
          ? undefined
          : {
              icon: 'checkmark-done-outline',
              title: filter === 'open' ? 'No open problem reports' : 'No resolved reports yet',
              subtitle: 'Customer reports from the app and website appear here.',
            }
      }
    />
  );
}

const styles = StyleSheet.create({ section: { gap: 8 } });
