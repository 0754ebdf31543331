import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { packageOf } from '@/features/sell/offered/listingPackages';
import { AnswerGrid } from '@/features/sell/wizard/fields/AnswerGrid';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { isSettled } from '@/features/sell/wizard/form/settled';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { SideBySide } from '@/ui/SideBySide';
import { TextLink } from '@/ui/TextLink';
import { Words } from '@/ui/Words';

const methods = [
  { method: 'CLASSIFIED', label: 'Retail Listing' },
  { method: 'AUCTION', label: 'Auction' },
] as const;

export function ListingMethodSection() {
  const wizard = useSellWizard();
  const listingType = useSellForm((form) => form.listingType);
  return (
    <SectionBox title="Listing Method">
      {isSettled(wizard, 'listingType') ? (
        <SettledMethod />
      ) : (
        <>
          <Words kind="note">
            Choose how you want to sell — a fixed-price retail listing, or a live auction.
          </Words>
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

/** How a listing that is there already is sold. */
function SettledMethod() {
  const navigation = useNavigation();
  const listingType = useSellForm((form) => form.listingType);
  const { label, price } = packageOf(useSellForm((form) => form.badgeTier));
  return (
    <>
      <AnswerGrid
        answers={[
          ['METHOD', methods.find(({ method }) => method === listingType)?.label ?? ''],
          ['PACKAGE', `${label} — ${price}`],
        ]}
      />
      <Words kind="note">The method and the package of a listing stay as they were chosen.</Words>
      {listingType === 'AUCTION' ? (
        <TextLink label="My Auctions" onPress={() => navigation.navigate('SellerAuctions')} />
      ) : null}
    </>
  );
}
