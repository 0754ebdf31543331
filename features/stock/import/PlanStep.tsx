/*
 * Shows the plans for a new draft and publishes it with the chosen one after a press on the main
 * button. One `tier` state feeds the picker, the button's price and the two requests. The other
 * button just calls `onClose`, which leaves the draft as it is.
 */
import { useState } from 'react';
import { formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import type { BadgeTier } from '@/data/listings/apiListing';
import { choosePackage } from '@/data/listings/ownListingActions';
import { LISTING_FEE_BY_TIER } from '@/data/pricing';
import { packagesFor } from '@/features/sell/offered/listingPackages';
import { PackagePicker } from '@/features/sell/offered/PackagePicker';
import { usePublishing } from '@/features/stock/ownListing/usePublishing';
import { Button } from '@/ui/Button';
import { DonePanel } from '@/ui/DonePanel';
import { TaskPart } from '@/ui/TaskSheet';

interface PlanStepProps {
  listingId: string;
  /** The sheet must stay until the payment has ended. */
  onPaying: (isPaying: boolean) => void;
  onClose: () => void;
}

/** Offers to make the new draft live at once. */
export function PlanStep({ listingId, onPaying, onClose }: PlanStepProps) {
  // BASIC is preselected, so the button can show a fee before the user has touched the picker.
  const [tier, setTier] = useState<BadgeTier>('BASIC');
  const publish = usePublishing(onClose);
  const activating = useAction({ title: 'Payment failed', failure: 'Could not process payment.' });

  // `run` covers both requests, so `activating.busy` keeps the button loading from the saving of
  // the package to the end of the payment.
  const activate = () =>
    activating.run(async () => {
      onPaying(true);
      // Kept for later, should the listing still lack something. The payment names it, too.
      await choosePackage(listingId, tier).catch(() => {});
      // The package request above swallows its rejection, so this line is reached either way and
      // `onPaying(false)` follows each `onPaying(true)`.
      await publish({ id: listingId, badgeTier: tier }).finally(() => onPaying(false));
    });

  return (
    <TaskPart
      footer={
        <>
          <Button
            fullWidth
            label={`Activate for ${formatPounds(LISTING_FEE_BY_TIER[tier])}`}
            loading={activating.busy}
            onPress={activate}
          />
          <Button
            fullWidth
            variant="ghost"
            label="Do it later — listing saved in My Listings"
            onPress={onClose}
          />
        </>
      }
    >
      <DonePanel title="Listing saved as draft">
        Choose a plan to make it live, or do it later from My Listings.
      </DonePanel>
      <PackagePicker
        label="Listing plan"
        packages={packagesFor({ listingType: 'CLASSIFIED' })}
        chosen={tier}
        onChoose={setTier}
      />
    </TaskPart>
  );
}
