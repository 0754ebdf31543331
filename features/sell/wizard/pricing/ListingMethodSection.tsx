/*
 * Lets the seller choose between a retail listing and an auction, or shows the choice as plain
 * text once it is locked. A press writes `listingType` to the wizard's form, and the form value
 * comes back through `useSellForm` to mark the chosen row. Both views take their labels from the
 * same list.
 */
import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { getPackage } from '@/features/sell/shared/listingPackages';
import { AnswerGrid } from '@/features/sell/wizard/fields/AnswerGrid';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { SideBySide } from '@/ui/SideBySide';
import { TextLink } from '@/ui/TextLink';

/**
 * `as const` keeps the methods as literal types, so that `wizard.change` can accept them as a
 * `listingType`.
 */
const methods = [
  { method: 'CLASSIFIED', label: 'Retail Listing' },
  { method: 'AUCTION', label: 'Auction' },
] as const;

export function ListingMethodSection() {
  // The wizard itself is needed for the lock check and for writing. The current answer is read
  // through `useSellForm`, so that the rows follow the form.
  const wizard = useSellWizard();
  const listingType = useSellForm((form) => form.listingType);
  return (
    <SectionBox title="Listing Method">
      {isFieldLocked(wizard, 'listingType') ? (
        <LockedMethod />
      ) : (
        <>
          <AppText kind="note">
            Choose how you want to sell — a fixed-price retail listing, or a live auction.
          </AppText>
          <View role="radiogroup" aria-label="Listing Method">
            <SideBySide>
              {methods.map(({ method, label }) => (
                <ChoiceRow
                  key={method}
                  label={label}
                  isChosen={method === listingType}
                  onPress={() => wizard.change({ listingType: method })}
                />
              ))}
            </SideBySide>
          </View>
        </>
      )}
    </SectionBox>
  );
}

/**
 * Shows the package next to the method, as `PackageSection` renders nothing while `badgeTier` is
 * locked. Only an auction gets the link to the seller's auctions.
 */
function LockedMethod() {
  const navigation = useNavigation();
  const listingType = useSellForm((form) => form.listingType);
  const { label, price } = getPackage(useSellForm((form) => form.badgeTier));
  return (
    <>
      <AnswerGrid
        answers={[
          ['METHOD', methods.find(({ method }) => method === listingType)?.label ?? ''],
          ['PACKAGE', `${label} — ${price}`],
        ]}
      />
      <AppText kind="note">You can’t change the method or package here.</AppText>
      {listingType === 'AUCTION' ? (
        <TextLink label="My Auctions" onPress={() => navigation.navigate('SellerAuctions')} />
      ) : null}
    </>
  );
}
