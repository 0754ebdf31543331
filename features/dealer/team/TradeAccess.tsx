/*
 * Shows a dealership's service rights: the payout status, the service applications and the
 * permissions of each staff member. Saved permissions come from `load`, while unsaved switches are
 * kept in `edits` as lists of changes, and the two are merged at each render. Saving first fetches
 * the team again and goes ahead only if the merged result is still what the user saw. The
 * normalized email address links everything: it is the key of the staff row, the edits, the saved
 * permissions and the busy state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import type { UseLoadResult } from '@/core/loading/useLoad';
import type { PartnerTeam, PartnerTeamPermission } from '@/data/services/serviceRecords';
import { getPartnerTeam, updatePartnerTeamPermissions } from '@/data/services/servicesApi';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { CollapsibleHeading } from '@/ui/CollapsibleHeading';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { StatusNote } from '@/ui/StatusNote';
import type { DealerStaff } from './dealerStaff';
import { ServiceApplications } from './ServiceApplications';
import { StaffMemberAccess } from './StaffMemberAccess';
import {
  getTradeDraft,
  getTradeStaff,
  hasSamePermissions,
  normalizeEmail,
  type TradeFlagChange,
} from './tradeAccessRules';

interface TradeAccessProps {
  load: UseLoadResult<PartnerTeam | null>;
  staff: DealerStaff;
  /** Other members can only see the permissions. */
  isOwner: boolean;
}

/**
 * `complete` decides first, so `connected` only matters while onboarding isn't complete.
 */
function getPayoutStatus({ connected, complete }: PartnerTeam['stripeConnect']): string {
  if (complete) return 'Ready for payouts';
  return connected ? 'Onboarding incomplete' : 'Not connected';
}

/**
 * Builds a new object, as React state must not be changed in place.
 */
const omit = <T,>(record: Record<string, T>, name: string): Record<string, T> =>
  Object.fromEntries(Object.entries(record).filter(([key]) => key !== name));

/** The staff's permissions for the dealership's service jobs. */
export function TradeAccess({ load, staff, isOwner }: TradeAccessProps) {
  const { data: team, error, updateOptimistically } = load;
  const [isOpen, setOpen] = useState(true);
  // Unsaved changes by email address. `getTradeDraft` applies them to the saved permissions, which a reload may change.
  const [edits, setEdits] = useState<Record<string, readonly TradeFlagChange[]>>({});
  // Errors appear in a dialog, as the top of the section may be scrolled out of view.
  const saving = useAction({ title: 'Not saved', fallbackMessage: 'Could not save Brevanta permissions.' });

  // Must stay below the hooks, which React needs to run in the same order at each render. An error
  // replaces the section only while there is no team. Once there is one, the error appears inside
  // the card and the data stays visible.
  if (!team) {
    return error ? (
      <ErrorBanner message={error} retryLabel="Retry service permissions" onRetry={load.refresh} />
    ) : null;
  }

  // `draft` is the merged result that was on screen when Save was pressed, and its email is
  // already the normalized key.
  async function saveTradeAccess(draft: PartnerTeamPermission) {
    const key = draft.email;
    // Kept to compare by identity after the save. Each switch press creates a new array, so the
    // same array means that nothing was changed in the meantime.
    const changes = edits[key];
    const isSaved = await saving.run(async () => {
      // Applies the same changes to fresh data and compares the outcome with the screen. Suppose
      // the user saw "View jobs" on and added "Vehicle Inspection", while "View jobs" was turned
      // off elsewhere. The fresh result then lacks `canView`, so the save stops instead of turning
      // it on again.
      const latest = await getPartnerTeam();
      if (latest && !hasSamePermissions(getTradeDraft(latest.permissions, key, changes), draft)) {
        // Puts the fresh permissions on screen before the error is reported. The edits stay, so
        // the user sees their changes on top of the new state and can save again.
        void updateOptimistically(() => latest);
        throw new Error(
          'These permissions have changed since you opened them. Check them again before you save.',
        );
      }
      // Sends the whole draft, not just the changes, which is why the comparison above has to come
      // first.
      const saved = await updatePartnerTeamPermissions(draft);
      // Works on the current team rather than on `latest`, so other updates made meanwhile aren't
      // lost. The member's old entry is replaced by the saved one at the end of the list, where
      // its position doesn't matter because entries are found by email.
      void updateOptimistically(
        (current) =>
          current && {
            ...current,
            permissions: [...current.permissions.filter(({ email }) => normalizeEmail(email) !== key), saved],
          },
      );
      // Keep the changes if the user has made more while saving.
      setEdits((current) => (current[key] === changes ? omit(current, key) : current));
    }, key);
    if (isSaved) await alert({ title: 'Saved', message: `Brevanta access updated for ${key}.` });
  }

  return (
    <Card padded style={styles.section}>
      <CollapsibleHeading
        title="BREVANTA TEAM ACCESS"
        note={`Delivery & Recovery and Vehicle Inspection rights on behalf of ${team.companyName}`}
        icon="construct-outline"
        isOpen={isOpen}
        onPress={() => setOpen(!isOpen)}
      />
      {isOpen ? (
        <>
          <AppText>
            {`Give selected staff precise Delivery & Recovery or Vehicle Inspection rights on behalf of ${team.companyName}. Viewing jobs, customer chat, bidding, management and completion are controlled separately. Staff can never become the payout recipient.`}
          </AppText>
          {isOwner ? null : (
            <StatusNote
              tone="over"
              icon="lock-closed-outline"
              text="Only the owner of the dealership can change this."
            />
          )}
          <View style={styles.part}>
            <AppText kind="cardTitle">Payment rule</AppText>
            {team.payoutPolicy ? <AppText>{team.payoutPolicy}</AppText> : null}
            <AppText kind="note">{`Business Stripe Connect: ${getPayoutStatus(team.stripeConnect)}`}</AppText>
          </View>
          <ServiceApplications capabilities={team.capabilities} canApply={isOwner} onApplied={load.refresh} />
          {error ? <ErrorBanner message={error} /> : null}
          <View>
            {getTradeStaff(staff).map(({ key, name, isPending }) => {
              // Computed at each render, so a reload shows through beneath the unsaved changes.
              const draft = getTradeDraft(team.permissions, key, edits[key]);
              return (
                <StaffMemberAccess
                  key={key}
                  name={name}
                  isPending={isPending}
                  draft={draft}
                  isChanged={key in edits}
                  disabled={!isOwner}
                  saving={saving.isBusy(key)}
                  onChange={(flag, value) =>
                    setEdits((current) => ({ ...current, [key]: [...(current[key] ?? []), [flag, value]] }))
                  }
                  onSave={() => saveTradeAccess(draft)}
                />
              );
            })}
          </View>
        </>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  section: { gap: 16 },
  part: { gap: 4 },
});
