/*
 * Lets the user pick a plan for a saved draft and pay to make it live, or leave it as a draft. The
 * chosen tier drives the picker, the price on the button and both requests, so they can't
 * disagree. `activate` first stores the package and then publishes, while `onPaying` brackets both
 * steps.
 */
import { useState } from 'react';
import { formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import type { BadgeTier } from '@/data/listings/apiListing';
import { setListingPackage } from '@/data/listings/ownListingActions';
import { LISTING_FEE_BY_TIER } from '@/data/pricing';
import { getAvailablePackages } from '@/features/sell/shared/listingPackages';
import { PackagePicker } from '@/features/sell/shared/PackagePicker';
import { useSubmitListing } from '@/features/stock/ownListing/useSubmitListing';
import { Button } from '@/ui/Button';
import { SuccessPanel } from '@/ui/SuccessPanel';
import { TaskStep } from '@/ui/TaskSheet';

interface PackageStepProps {
  listingId: string;
  /** Called before and after publishing, which includes the payment. The user must not close the sheet in between. */
  onPaying: (isPaying: boolean) => void;
  onClose: () => void;
}

export function PackageStep({ listingId, onPaying, onClose }: PackageStepProps) {
  const [tier, setTier] = useState<BadgeTier>('BASIC');
  // `activate` doesn't close the sheet itself. `onClose` goes to the publishing hook instead.
  const publish = useSubmitListing(onClose);
  const activating = useAction({ title: 'Payment failed', fallbackMessage: 'Could not process payment.' });

  const activate = () =>
    activating.run(async () => {
      // Set before the first `await`, so the sheet is already held while the package is being
      // saved.
      onPaying(true);
      // Save the package in case the listing can't be published yet. Continue after an error: the payment also
      // contains the package.
      await setListingPackage(listingId, tier).catch(() => {});
      // `finally` also runs if publishing fails. Otherwise, the sheet would stay locked after a
      // failed payment. The rejection still reaches `activating.run`.
      await publish({ id: listingId, badgeTier: tier }).finally(() => onPaying(false));
    });

  return (
    <TaskStep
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
      <SuccessPanel title="Listing saved as draft">
        Choose a plan to make it live, or do it later from My Listings.
      </SuccessPanel>
      <PackagePicker
        label="Listing plan"
        packages={getAvailablePackages({ listingType: 'CLASSIFIED' })}
        chosen={tier}
        onChoose={setTier}
      />
    </TaskStep>
  );
}
