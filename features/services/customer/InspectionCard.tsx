/*
 * Shows the outcome of an inspection and, when faults were found on a vehicle from a linked
 * auction, lets the buyer refuse it. The auction is loaded only in that case, to learn whether the
 * vehicle has already been refused. Refusing asks for confirmation, sends the inspection summary
 * along and then reloads the auction, so the card can replace the button with a note.
 */
import { useNavigation } from '@react-navigation/native';
import { useLoad } from '@/core/loading/useLoad';
import type { PageActions } from '@/core/loading/usePageActions';
import { getAuction, refuseAuctionAfterInspection } from '@/data/auctions/auctionsApi';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { confirm } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { DeleteButton } from '@/ui/DeleteButton';
import { StatusNote } from '@/ui/StatusNote';
import { TextLink } from '@/ui/TextLink';
import { TitledCard } from '@/ui/TitledCard';
import { inspectionRefusalNotice } from './nextStep';

interface InspectionCardProps {
  job: ServiceJob;
  actions: PageActions;
}

/**
 * Resolves to the notice for the customer. An empty summary is sent as `undefined`, and a response
 * that doesn't explicitly say `refused: true` counts as a failure, so a refund is never announced
 * on an unclear answer.
 */
async function refuseVehicle(auctionId: string, summary: string): Promise<string> {
  const result = await refuseAuctionAfterInspection(auctionId, summary || undefined);
  if (result?.refused !== true) {
    throw new Error('Vehicle refusal could not be confirmed. Refresh the auction purchase for its status.');
  }
  return inspectionRefusalNotice(result.refundedAmount);
}

export function InspectionCard({ job, actions }: InspectionCardProps) {
  const navigation = useNavigation();
  const { status, inspectionOutcome, inspectionSummary, sourceAuctionId } = job;
  // A job without a linked auction gets an empty id, which switches off the auction request, the
  // link and the refusal button alike.
  const auctionId = sourceAuctionId ?? '';
  const hasFaults = inspectionOutcome === 'FAULTS_FOUND';
  const auction = useLoad(() => getAuction(auctionId), {
    key: auctionId,
    enabled: hasFaults && auctionId !== '',
  });
  // Must stay below the hooks: returning before `useLoad` would change the hook order once an
  // outcome is recorded.
  if (job.serviceType !== 'INSPECTION' || !inspectionOutcome) return null;
  // Refusal is offered only for a finished job, whether or not its payout has been released.
  const isDone = status === 'COMPLETED' || status === 'RELEASED';

  async function refuse() {
    const isConfirmed = await confirm({
      title: 'Refuse this vehicle?',
      message:
        'The linked inspection recorded faults. Refusing will cancel the auction sale and refund any buyer fee paid (up to £125).',
      action: 'Refuse vehicle',
      cancel: 'Keep vehicle',
      destructive: true,
    });
    if (!isConfirmed) return;
    // The reload is attached with `finally`, so it runs after a failed refusal as well, when the
    // auction's state is uncertain. A summary of only spaces is trimmed to nothing and then left
    // out of the request.
    await actions.run('refuse', () =>
      refuseVehicle(auctionId, inspectionSummary?.trim() ?? '').finally(auction.reload),
    );
  }

  // A recorded refusal takes priority over the button. The button also waits until the auction is
  // no longer loading, so it doesn't appear briefly for a vehicle that was already refused.
  return (
    <TitledCard title="INSPECTION RESULT">
      <StatusNote
        tone={hasFaults ? 'waiting' : 'good'}
        icon={hasFaults ? 'warning-outline' : 'checkmark-circle'}
        text={hasFaults ? 'Faults found' : 'No refusal-triggering faults found'}
      />
      {inspectionSummary ? <AppText selectable>{inspectionSummary}</AppText> : null}
      {auctionId ? (
        <TextLink
          role="button"
          label="View linked auction"
          accessibilityLabel="Open linked vehicle auction"
          onPress={() => navigation.navigate('AuctionDeepLink', { auctionId })}
        />
      ) : null}
      {auction.data?.buyerRefusedAt ? (
        <AppText kind="note">You have refused this vehicle.</AppText>
      ) : hasFaults && auctionId && isDone && !auction.loading ? (
        <DeleteButton
          fullWidth
          icon="close-circle-outline"
          label="REFUSE VEHICLE & REVIEW REFUND"
          loading={actions.isRunning('refuse')}
          disabled={actions.busy}
          onPress={refuse}
        />
      ) : null}
    </TitledCard>
  );
}
