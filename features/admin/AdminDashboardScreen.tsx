/*
 * Gathers five independent loads on one dashboard, so a failed one leaves the rest of the page
 * usable. They are refreshed together, and their flags are combined for the page and the hero. The
 * admin's choice of cards is one of these loads: it is read from the account's preferences, edited
 * in a sheet and saved back with an optimistic update, so the grid needn't wait for the server.
 */
import { useState } from 'react';
import { pluralize } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { request, send } from '@/core/requests/request';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Section } from '@/ui/Section';
import { StatusNote } from '@/ui/StatusNote';
import { useSheet } from '@/ui/useSheet';
import { getAdminStats, getPendingHandovers } from './adminApi';
import { AdminCardEditor } from './dashboard/AdminCardEditor';
import { AdminCardGrid } from './dashboard/AdminCardGrid';
import { AdminHero } from './dashboard/AdminHero';
import { AppStatsCard } from './dashboard/AppStatsCard';
import {
  type AdminCardId,
  DEFAULT_ADMIN_CARD_IDS,
  getAdminCardValue,
  normalizeAdminCardIds,
} from './dashboard/adminDashboardCards';
import { ADMIN_QUICK_ACTIONS, ADMIN_TOOL_GROUPS } from './dashboard/adminTools';
import { OnlineNowCard } from './dashboard/OnlineNowCard';
import { openItem } from './dashboard/openAdminItem';
import { ToolRows } from './dashboard/ToolRows';
import { getAppStats, getOnlineNow } from './insights/insightsApi';

/**
 * The stored ids are typed unknown because nothing has checked them yet; they become AdminCardId
 * values only through normalizeAdminCardIds.
 */
interface StoredPreferences {
  preferences?: { adminDashboardCardIds?: unknown } | null;
}

const loadStats = () =>
  getAdminStats().catch(rethrowAs('Could not load admin statistics. Use Refresh data to retry.'));

/**
 * An account without preferences passes undefined to the normalizer, while a failed request
 * rejects. Callers can therefore tell "nothing chosen" from "could not be read".
 */
const loadCardIds = async () =>
  normalizeAdminCardIds(
    (await request<StoredPreferences>('GET', '/users/me')).preferences?.adminDashboardCardIds,
  );

/**
 * Sends the whole selection, not the difference from the last one, so the list passed in must be
 * complete.
 */
const saveCardIds = (adminDashboardCardIds: AdminCardId[]) =>
  send('PATCH', '/users/me', { preferences: { adminDashboardCardIds } });

export function AdminDashboardScreen() {
  const stats = useLoad(loadStats);
  const handovers = useLoad(getPendingHandovers);
  // Only this load is given a repeat interval; the other four are passed none.
  const online = useLoad(getOnlineNow, { every: 30_000 });
  const appStats = useLoad(getAppStats);
  const cards = useLoad(loadCardIds);
  // A load added to this array takes part in the refresh and in both flags below. One left out
  // would keep its old data when the admin refreshes.
  const loads = [stats, handovers, online, appStats, cards];
  const isRefreshing = loads.some((load) => load.refreshing);
  // Stays true until the slowest of the five is ready. That is why the grid also checks stats.data
  // before it shows "…": once the statistics are there, their figures needn't wait for the other
  // loads.
  const isFirstLoad = loads.some((load) => load.loading);
  // Starts all five at once and finishes with the last; void drops the array of results.
  const refresh = async () => void (await Promise.all(loads.map((load) => load.refresh())));

  const editor = useSheet();
  // The defaults only fill the state until the first opening, as openEditor sets the real
  // selection before it opens the sheet.
  const [editedCardIds, setEditedCardIds] = useState<readonly AdminCardId[]>(DEFAULT_ADMIN_CARD_IDS);
  const opening = useAction({ title: 'Customize cards' });

  /** The editor must start with the stored selection: saving replaces it, also on the website. */
  const openEditor = () =>
    opening.run(async () => {
      // Undefined after an error, even if older data is still held, and also while the first load
      // is running. Both cases lead to a new request in the next line.
      const savedCardIds = cards.error ? undefined : cards.data;
      // If this request fails, the lines after it don't run and the sheet stays closed. Opening it
      // with the defaults instead would let a save overwrite a selection the admin never saw.
      setEditedCardIds(savedCardIds ?? (await loadCardIds()));
      editor.open();
      // The ids fetched above went only to the editor, so the grid's own load is still failed or
      // unfinished. It is reloaded without waiting, as the sheet is already open.
      if (!savedCardIds) void cards.reload();
    });

  // After an error, show no figure: an old one would look current.
  const pendingHandoverCount = handovers.error ? undefined : handovers.data?.length;
  const onlineNow = online.error ? undefined : online.data;

  // The page is told that its data is always there, so the sections appear at once and each copes
  // with its own missing values. A handover count of 0 hides the note just as an unknown count
  // does. The editor is keyed by openCount: a new count mounts a new editor, which starts from
  // editedCardIds and not from ticks left by an earlier visit.
  return (
    <ScrollPage
      hasOwnHeading
      margin={16}
      load={{ data: true, loading: false, error: null, refreshing: isRefreshing, refresh }}
    >
      {() => (
        <>
          <AdminHero
            isRefreshing={isRefreshing}
            onRefresh={refresh}
            onCreateListing={() => openItem({ route: 'SellLanding' })}
          />
          {stats.error ? <ErrorBanner message={stats.error} onRetry={refresh} /> : null}
          <OnlineNowCard online={onlineNow} />
          <AppStatsCard
            stats={appStats.error ? undefined : appStats.data}
            onPress={() => openItem({ route: 'AdminAppInsights' })}
          />
          {pendingHandoverCount ? (
            <StatusNote
              tone="waiting"
              icon="warning-outline"
              text={`${pluralize(pendingHandoverCount, 'handover')} need review\nApprove or deny the submitted proof.`}
              onPress={() => openItem({ route: 'AdminHandovers' })}
            />
          ) : null}
          <Section
            eyebrow="LIVE PLATFORM DATA"
            title="At a glance"
            note="Choose the cards that are most useful to you."
            control={
              <Button
                size="sm"
                variant="outline"
                label="Customize cards"
                accessibilityLabel="Customize admin dashboard cards"
                loading={opening.busy}
                icon="options-outline"
                onPress={openEditor}
              />
            }
          >
            <AdminCardGrid
              ids={cards.data ?? DEFAULT_ADMIN_CARD_IDS}
              getValue={(id) =>
                isFirstLoad && !stats.data ? '…' : getAdminCardValue(id, stats.data, pendingHandoverCount)
              }
              onCustomize={openEditor}
            />
          </Section>
          <Section
            eyebrow="FAST ACCESS"
            title="Quick actions"
            note="The tools used most often, one tap away."
          >
            <ToolRows items={ADMIN_QUICK_ACTIONS} />
          </Section>
          <Section
            eyebrow="SYSTEM MODULES"
            title="All admin tools"
            note="Every existing admin function, organised by job."
          >
            {ADMIN_TOOL_GROUPS.map((group) => (
              <ToolRows key={group.section} {...group} />
            ))}
          </Section>
          <AdminCardEditor
            key={editor.openCount}
            visible={editor.visible}
            stored={editedCardIds}
            onSave={(ids) =>
              cards.updateOptimistically(
                () => ids,
                () => saveCardIds(ids),
              )
            }
            onClose={editor.close}
          />
        </>
      )}
    </ScrollPage>
  );
}
