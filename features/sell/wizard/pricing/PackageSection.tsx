import { packagesFor } from '@/features/sell/offered/listingPackages';
import { PackagePicker } from '@/features/sell/offered/PackagePicker';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { isSettled } from '@/features/sell/wizard/form/settled';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { Words } from '@/ui/Words';

/** What the listing comes with, and what it costs. */
export function PackageSection() {
  const wizard = useSellWizard();
  const listingType = useSellForm((form) => form.listingType);
  const bodyType = useSellForm((form) => form.bodyType);
  const badgeTier = useSellForm((form) => form.badgeTier);
  if (isSettled(wizard, 'badgeTier')) return null;
  return (
    <SectionBox title="Seller Badges">
      <Words kind="note">
        Boost buyer confidence with trust badges on your listing. Badges increase buyer engagement and sell
        rates.
      </Words>
      <PackagePicker
        label="Seller Badges"
        packages={packagesFor({ listingType, bodyType })}
        chosen={badgeTier}
        onChoose={(tier) => wizard.change({ badgeTier: tier })}
      />
    </SectionBox>
  );
}
