import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import type { Loaded } from '@/core/loading/useLoad';
import type { PartnerTeam, PartnerTeamPermission } from '@/data/services/serviceRecords';
import { getPartnerTeam, updatePartnerTeamPermissions } from '@/data/services/servicesApi';
import { alert } from '@/platform/dialog';
import { Card } from '@/ui/Card';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FoldHeading } from '@/ui/FoldHeading';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';
import type { DealerStaff } from './dealerStaff';
import { PersonAccess } from './PersonAccess';
import { ServiceApplications } from './ServiceApplications';
import { hasSameRights, type TradeTurn, tradeDraft, tradeKey, tradePeople } from './tradeAccess';

interface TradeAccessProps {
  load: Loaded<PartnerTeam | null>;
  staff: DealerStaff;
  /** Others read how things stand. */
  isOwner: boolean;
}

function payoutState({ connected, complete }: PartnerTeam['stripeConnect']): string {
  if (complete) return 'Ready for payouts';
  return connected ? 'Onboarding incomplete' : 'Not connected';
}

const omit = <T,>(record: Record<string, T>, name: string): Record<string, T> =>
  Object.fromEntries(Object.entries(record).filter(([key]) => key !== name));

/** Which of a dealership's staff may work its jobs on the services exchange, and how far. */
export function TradeAccess({ load, staff, isOwner }: TradeAccessProps) {
  const { data: team, error, change } = load;
  const [isOpen, setOpen] = useState(true);
  // Held over what the server has: a reload takes none of it away, nor does it bring back what was withdrawn elsewhere.
  const [edits, setEdits] = useState<Record<string, readonly TradeTurn[]>>({});
  // In a dialog: the section's beginning may be far above the person's switches.
  const saving = useAction({ title: 'Not saved', failure: 'Could not save Brevanta permissions.' });

  if (!team) {
    return error ? (
      <ErrorBanner message={error} retryLabel="Retry service permissions" onRetry={load.refresh} />
    ) : null;
  }

  async function saveTradeAccess(draft: PartnerTeamPermission) {
    const key = draft.email;
    const turns = edits[key];
    const isSaved = await saving.run(async () => {
      const fresh = await getPartnerTeam();
      if (fresh && !hasSameRights(tradeDraft(fresh.permissions, key, turns), draft)) {
        void change(() => fresh);
        throw new Error('These rights have changed meanwhile. Check them and save again.');
      }
      const saved = await updatePartnerTeamPermissions(draft);
      void change(
        (now) =>
          now && {
            ...now,
            permissions: [...now.permissions.filter(({ email }) => tradeKey(email) !== key), saved],
          },
      );
      // What was turned meanwhile is still to be saved.
      setEdits((now) => (now[key] === turns ? omit(now, key) : now));
    }, key);
    if (isSaved) await alert({ title: 'Saved', message: `Brevanta access updated for ${key}.` });
  }

  return (
    <Card padded style={styles.section}>
      <FoldHeading
        title="BREVANTA TEAM ACCESS"
        note={`Delivery & Recovery and Vehicle Inspection rights on behalf of ${team.companyName}`}
        icon="construct-outline"
        isOpen={isOpen}
        onPress={() => setOpen(!isOpen)}
      />
      {isOpen ? (
        <>
          <Words>
            {`Give selected staff precise Delivery & Recovery or Vehicle Inspection rights on behalf of ${team.companyName}. Viewing jobs, customer chat, bidding, management and completion are controlled separately. Staff can never become the payout recipient.`}
          </Words>
          {isOwner ? null : (
            <StateNote
              tone="over"
              icon="lock-closed-outline"
              text="Only the owner of the dealership can change this."
            />
          )}
          <View style={styles.part}>
            <Words kind="cardTitle">Payment rule</Words>
            {team.payoutPolicy ? <Words>{team.payoutPolicy}</Words> : null}
            <Words kind="note">{`Business Stripe Connect: ${payoutState(team.stripeConnect)}`}</Words>
          </View>
          <ServiceApplications capabilities={team.capabilities} canApply={isOwner} onApplied={load.refresh} />
          {error ? <ErrorBanner message={error} /> : null}
          <View>
            {tradePeople(staff).map(({ key, name, isPending }) => {
              const draft = tradeDraft(team.permissions, key, edits[key]);
              return (
                <PersonAccess
                  key={key}
                  name={name}
                  isPending={isPending}
                  draft={draft}
                  isChanged={key in edits}
                  disabled={!isOwner}
                  saving={saving.isBusy(key)}
                  onChange={(flag, value) =>
                    setEdits((now) => ({ ...now, [key]: [...(now[key] ?? []), [flag, value]] }))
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
