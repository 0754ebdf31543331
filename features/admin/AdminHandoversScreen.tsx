/*
 * Shows the handover proofs that wait for verification and lets an admin approve or reject each
 * one. The decisions object from useDecisionActions is shared by the page and its rows:
 * DecisionActions gets it for each card, and deny reads the typed reason from it. Both outcomes go
 * through that object, which asks for confirmation with the given texts and is handed the request
 * as a callback. A rejection is first checked here for a usable reason.
 */
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { approveHandover, denyHandover, getPendingHandovers } from './adminApi';
import { HandoverCard } from './handovers/HandoverCard';
import {
  approvePayoutNote,
  getSeenHandoverValues,
  handoverTitle,
  type PendingHandover,
  payoutState,
} from './handovers/handoverRules';
import { AdminListPage } from './kit/AdminListPage';
import { openAdminWeb } from './kit/adminLinks';
import { DecisionActions } from './kit/DecisionActions';
import { useDecisionActions } from './kit/useDecisions';
import { useLoadWithSignedUrls } from './kit/useLoadWithSignedUrls';

/** Approving a handover also pays the seller's bonus, if the seller's Stripe account can receive money. */
export function AdminHandoversScreen() {
  const list = useLoadWithSignedUrls(getPendingHandovers, { fallbackMessage: 'Failed to load handovers' });
  // The list and the decisions use the same loader, so fresh values can be compared with those the
  // admin saw. Approval and rejection have their own failure texts.
  const decisions = useDecisionActions({
    load: getPendingHandovers,
    list,
    getSeenValues: getSeenHandoverValues,
    approval: { title: 'Approval failed', fallbackMessage: 'Approval failed' },
    rejection: { title: 'Denial failed', fallbackMessage: 'Denial failed' },
  });

  // The listing and its seller may be missing. The double negation turns that into false, so the
  // payout note still gets two plain booleans: a seller with a bank account but unfinished Stripe
  // onboarding gives (false, true), and a missing seller gives (false, false).
  const approve = (handover: PendingHandover) => {
    const seller = handover.listing?.seller;
    return decisions.approve(handover, {
      confirmation: {
        title: 'Approve this handover?',
        message: approvePayoutNote(!!seller?.stripeConnectOnboardingComplete, !!seller?.bankAccountNumber),
        action: 'Approve',
      },
      send: () => approveHandover(handover.id),
    });
  };

  async function deny(handover: PendingHandover) {
    // Drafts are looked up by handover id, so a reason typed for one card can't be sent with
    // another.
    const reason = decisions.getDraft(handover.id).trim();
    // Both limits are themselves allowed, and the length is taken after trimming: "  blurred  "
    // counts as 7 characters and is refused. The limits are repeated in the alert, the placeholder
    // and the field's maxLength, so change them together.
    if (reason.length < 10 || reason.length > 500) {
      // Returns before the confirmation, so nothing is sent and the draft is left as it was.
      return alert({
        title: 'Reason required',
        message: 'Please enter a specific reason between 10 and 500 characters.',
      });
    }
    await decisions.reject(handover, {
      confirmation: {
        title: 'Reject proof?',
        message:
          'Reject this proof and ask the seller to resubmit? No buyer refund or sale cancellation will be made.',
        action: 'Reject Proof',
        destructive: true,
      },
      // Sends the trimmed text that was measured above, not the raw draft.
      send: () => denyHandover(handover.id, reason),
    });
  }

  // The approve label comes from the seller's payout state, so it can differ from card to card.
  return (
    <AdminListPage
      title="Handover Verification"
      subtitle="Seller handover evidence"
      load={list}
      skeleton={{ height: 260 }}
      items={list.data ?? []}
      keyExtractor={({ id }) => id}
      header={
        <>
          <AppText kind="note">
            Review seller-submitted handover evidence. Approve valid proof or reject inadequate proof with
            specific feedback so the seller can resubmit. Rejection does not refund the buyer.
          </AppText>
          <Button
            size="sm"
            variant="outline"
            icon="open-outline"
            iconPosition="right"
            label="Seller reward payouts are managed on the website"
            onPress={() => void openAdminWeb('/dashboard/admin/handovers')}
          />
        </>
      }
      renderRow={(handover) => (
        <HandoverCard handover={handover}>
          <DecisionActions
            id={handover.id}
            subject={handoverTitle(handover)}
            decisions={decisions}
            approveLabel={payoutState(handover.listing?.seller).approveLabel}
            rejectLabel="Reject Proof"
            reason={{
              label: 'Why is this handover proof inadequate?',
              note: 'Give the seller specific instructions. Evidence rejection does NOT refund the buyer or cancel the sale.',
              placeholder: 'Between 10 and 500 characters',
              maxLength: 500,
              sendLabel: 'Reject Proof',
            }}
            onApprove={() => void approve(handover)}
            onReject={() => void deny(handover)}
          />
        </HandoverCard>
      )}
      empty={{
        icon: 'checkmark-circle-outline',
        title: 'All caught up',
        subtitle: 'No handover proofs are pending verification right now.',
      }}
    />
  );
}
