/*
 * Lets the seller pick a badge package and stores its tier as `badgeTier` in the wizard's form.
 * The packages on offer depend on the listing method and the body type, so changing either answer
 * can change the list.
 */
import { getAvailablePackages } from '@/features/sell/shared/listingPackages';
import { PackagePicker } from '@/features/sell/shared/PackagePicker';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';

export function PackageSection() {
  const wizard = useSellWizard();
  const listingType = useSellForm((form) => form.listingType);
  const bodyType = useSellForm((form) => form.bodyType);
  const badgeTier = useSellForm((form) => form.badgeTier);
  // This check must stay below the hooks, as React needs the same hooks in the same order on each
  // render.
  if (isFieldLocked(wizard, 'badgeTier')) return null;
  return (
    <SectionBox title="Seller Badges">
      <AppText kind="note">
        Boost buyer confidence with trust badges on your listing. Badges increase buyer engagement and sell
        rates.
      </AppText>
      <PackagePicker
        label="Seller Badges"
        packages={getAvailablePackages({ listingType, bodyType })}
        chosen={badgeTier}
        onChoose={(tier) => wizard.change({ badgeTier: tier })}
      />
    </SectionBox>
  );
}
