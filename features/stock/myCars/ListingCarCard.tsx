/*
 * Shows one listing in the user's cars with its price, facts and, if allowed, its buttons. The
 * main button follows `getNextStep`, which picks both the destination and the label from the
 * listing's status and auction. Remaining actions are not run here: 'More options' leads to the
 * listings screen, focused on this car.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { formatCount, formatNumericDate, formatPounds, numberFrom } from '@/core/formats';
import type { ApiListing } from '@/data/listings/apiListing';
import { getActionsForListing } from '@/data/listings/listingStatus';
import { listingTitle } from '@/data/listings/vehicleName';
import { OwnListingRow } from '@/features/stock/ownListing/OwnListingRow';
import { openAcceptedOffer } from '@/features/stock/ownListing/openAcceptedOffer';
import { Button } from '@/ui/Button';
import { SideBySide } from '@/ui/SideBySide';
import { type CarStep, getNextStep } from './myCarsRules';

interface ListingCarCardProps {
  listing: ApiListing;
  /**
   * Without this right the card is still shown, but with none of its buttons.
   */
  mayManageInventory: boolean;
}

export function ListingCarCard({ listing, mayManageInventory }: ListingCarCardProps) {
  const { year, mileage, viewCount, createdAt } = listing;
  // Missing values are treated differently: price and year get a text saying so, views count as 0,
  // and mileage and date are left out. A mileage of 0 is still shown.
  return (
    <OwnListingRow
      listing={listing}
      title={listingTitle(listing, 'Vehicle')}
      figure={formatPounds(numberFrom(listing.price), 'always', 'Price not recorded')}
      facts={[
        year ? String(year) : 'Year not recorded',
        mileage != null && `${formatCount(mileage)} miles`,
        `${formatCount(viewCount ?? 0)} views`,
        createdAt && `Listed on ${formatNumericDate(createdAt)}`,
      ]}
    >
      {mayManageInventory ? <Actions listing={listing} /> : null}
    </OwnListingRow>
  );
}

/**
 * Kept as a separate component, so its hook and rules run only when the buttons are shown.
 */
function Actions({ listing }: { listing: ApiListing }) {
  const navigation = useNavigation();
  const { id, status } = listing;
  const title = listingTitle(listing, 'Vehicle');
  const { step, label } = getNextStep(listing);
  // The card has its own buttons for editing and for marking as sold.
  const otherActions = getActionsForListing(listing).filter(
    ({ key }) => key !== 'edit' && key !== 'mark_sold',
  );
  // The `Record` type requires a destination for each `CarStep`. 'markSold' and 'menu' lead to the
  // same screen with the same listing, but 'markSold' also passes `focusAction`.
  const openStep: Record<CarStep, () => void> = {
    auction: () => navigation.navigate('SellerAuctions', { focusListingId: id }),
    markSold: () => navigation.navigate('SellerListings', { focusListingId: id, focusAction: 'mark_sold' }),
    acceptedOffer: () => openAcceptedOffer(id),
    menu: () => navigation.navigate('SellerListings', { focusListingId: id }),
  };
  // The main button's look depends on the label, because the steps 'markSold' and 'acceptedOffer'
  // share 'Mark Sold'. Renaming it in `getNextStep` alone would lose the 'good' variant and the
  // checkmark. A sold car has no 'Edit' button. 'More options' needs at least one action besides
  // the two filtered out: with 'edit', 'mark_sold' and 'delete', only 'delete' remains and the
  // button appears.
  return (
    <>
      <SideBySide>
        <Button
          size="sm"
          fullWidth
          {...(label === 'Mark Sold' ? { variant: 'good', icon: 'checkmark' } : { variant: 'outline' })}
          label={label}
          accessibilityHint={title}
          onPress={openStep[step]}
        />
        {status === 'SOLD' ? null : (
          <Button
            size="sm"
            fullWidth
            variant="outline"
            label="Edit"
            accessibilityLabel="Edit listing"
            accessibilityHint={title}
            icon="pencil-outline"
            onPress={() => navigation.navigate('SellCarFlow', { listingId: id })}
          />
        )}
      </SideBySide>
      {otherActions.length > 0 ? (
        <Button
          size="sm"
          variant="ghost"
          label="More options"
          accessibilityLabel="More listing options"
          accessibilityHint={title}
          icon="chevron-forward"
          iconPosition="right"
          onPress={openStep.menu}
          style={styles.more}
        />
      ) : null}
    </>
  );
}

// The negative margin keeps the spacing small, although the button needs a large touch area.
const styles = StyleSheet.create({ more: { marginVertical: -10 } });
