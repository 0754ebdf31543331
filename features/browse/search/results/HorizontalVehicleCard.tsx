/*
 * Draws a search result as a wide card with photos, titles, facts, price, badges and buttons. Much
 * of what it shows follows from `listingType`, `status` and `badgeTier`, which are turned into
 * flags once and then read throughout the layout. `CardFrame` holds the parts and hands the photos
 * their width, while texts with more involved rules come from `resultCardRules` and
 * `getNativeListingPrice`.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { CardFrame } from '@/features/vehicle/shared/cards/CardFrame';
import { GradeChip } from '@/features/vehicle/shared/cards/GradeChip';
import { getNativeListingPrice } from '@/features/vehicle/shared/cards/listingPriceRules';
import { SellerServiceBadges } from '@/features/vehicle/shared/cards/SellerServiceBadges';
import { useMilesAway } from '@/features/vehicle/shared/cards/useMilesAway';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { limitLines } from '@/ui/limitLines';
import { Type } from '@/ui/tokens';
import { ResultPhotos } from './ResultPhotos';
import { getResultFacts, mainButtonLabel } from './resultCardRules';

interface HorizontalVehicleCardProps {
  listing: CarListing;
  /**
   * Receives the listing's id, both from the card and from its main button.
   */
  onPress: (listingId: string) => void;
  /** Called when the user presses the button for a warranty quote, which only some vehicles have. */
  onWarranty?: () => void;
}

/**
 * Tiers without an entry, and listings without a tier, get no colour from here.
 */
const outlines: Partial<Record<string, string>> = {
  PREMIUM: 'rgba(251, 191, 36, 0.4)',
  STANDARD: 'rgba(96, 165, 250, 0.3)',
};

export function HorizontalVehicleCard({ listing, onPress, onWarranty }: HorizontalVehicleCardProps) {
  const { title, make, model, year, badgeTier, status, seller } = listing;
  const isAuction = listing.listingType === 'AUCTION';
  // Checked before `isPremium` where the main button is styled, so a sold premium car gets the
  // grey button.
  const isSold = status === 'SOLD';
  // The form for a quote needs a registration, which caravans don't have.
  const canBeWarranted =
    !isAuction && !isSold && status !== 'OFFER_ACCEPTED' && listing.bodyTypeRaw !== 'CARAVAN';
  const isPremium = badgeTier === 'PREMIUM';
  // Supplies the labels for all listings, but the amount only for auctions. Other prices are
  // formatted below, where an unknown one reads "Price unavailable".
  const price = getNativeListingPrice(listing);
  // Without a title, the name is built from the known parts, so a missing year leaves "Kia Niro"
  // with no stray space. The caption adds make and model only if the name doesn't contain them
  // already.
  const name = title || [make, model, year].filter(Boolean).join(' ');
  // Shared by the frame and the main button, so both lead to the same place.
  const open = () => onPress(listing.id);
  // The warranty button needs both a callback and a suitable vehicle. The badge for offers is
  // stricter about the status: it needs `ACTIVE`, while the warranty button accepts any status
  // except `SOLD` and `OFFER_ACCEPTED`.
  return (
    <CardFrame
      onPress={open}
      outlineColor={outlines[badgeTier ?? '']}
      renderPhotos={(width) => <ResultPhotos listing={listing} width={width} />}
      footer={
        <>
          <Button
            size="sm"
            fullWidth
            label={mainButtonLabel(listing)}
            accessibilityHint={name}
            onPress={open}
            style={isSold ? styles.sold : isPremium && styles.premium}
            textStyle={isSold ? styles.soldLabel : isPremium && styles.premiumLabel}
          />
          {onWarranty && canBeWarranted ? (
            <Button
              size="sm"
              variant="ghost"
              fullWidth
              label="Get a warranty quote for this car"
              icon={<Ionicons name="shield-checkmark-outline" size={16} color={Colors.textMuted} />}
              iconPosition="left"
              onPress={onWarranty}
              style={styles.warranty}
              textStyle={styles.warrantyLabel}
            />
          ) : null}
        </>
      }
    >
      <View style={styles.titles}>
        <AppText kind="caption">
          {name.includes(`${make} ${model}`) ? null : `${make} ${model} · `}
          <AppText kind="caption" style={styles.marketplace}>
            MARKETPLACE LISTING
          </AppText>
        </AppText>
        <AppText kind="cardTitle" numberOfLines={limitLines(2)}>
          {name}
        </AppText>
        <Facts listing={listing} />
      </View>
      <View style={styles.priceRow}>
        <View style={styles.price}>
          <AppText kind="price">
            {isAuction ? price.amount : formatPounds(listing.price, 'always', 'Price unavailable')}
          </AppText>
          <AppText kind="fact">{price.label}</AppText>
          {price.reserveLabel ? <AppText kind="fact">{price.reserveLabel}</AppText> : null}
          {price.buyItNowLabel ? <AppText kind="fact">{price.buyItNowLabel}</AppText> : null}
        </View>
        {!isAuction && status === 'ACTIVE' ? <Badge tone="good">OFFERS WELCOME</Badge> : null}
      </View>
      <View style={styles.badges}>
        {isPremium ? (
          <Badge kind="premium" icon={<Ionicons name="star" size={10} color={Colors.warningLight} />}>
            PREMIUM
          </Badge>
        ) : null}
        {badgeTier === 'STANDARD' ? (
          <Badge
            kind="standard"
            icon={<Ionicons name="shield-checkmark-outline" size={10} color={Colors.infoLight} />}
          >
            STANDARD
          </Badge>
        ) : null}
        {listing.isDepartedSale ? <Badge>Estate</Badge> : null}
        <GradeChip grade={listing.exteriorGrade} variant="full" />
      </View>
      <SellerServiceBadges seller={seller} />
    </CardFrame>
  );
}

/** The non-breaking space keeps the dot at the end of a wrapped line. */
const DOT = '\u00A0· ';

/**
 * `useMilesAway` is a hook, and a hook's updates render the component that calls it. Calling it
 * here keeps them to this line of text instead of the whole card.
 */
function Facts({ listing }: Pick<HorizontalVehicleCardProps, 'listing'>) {
  // Gives a line such as "2019 · 0 mi · Leeds". "Delivery" is added separately because it has its
  // own colour.
  const facts = getResultFacts(listing, useMilesAway(listing)).join(DOT);
  return (
    <AppText kind="note">
      {facts}
      {listing.deliveryAvailable ? (
        <>
          {DOT}
          <AppText kind="note" style={styles.delivery}>
            Delivery
          </AppText>
        </>
      ) : null}
    </AppText>
  );
}

/**
 * `flexWrap` lets the badge for offers move below a long price instead of squeezing it.
 */
const styles = StyleSheet.create({
  titles: { gap: 4 },
  marketplace: { color: Colors.errorLight },
  delivery: { color: Colors.successLight },
  priceRow: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
  price: { flexShrink: 1 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  // The button has no border, so its own padding would look like more space at the end of the card.
  warranty: { marginBottom: -8, paddingHorizontal: 0 },
  warrantyLabel: { fontSize: Type.label },
  sold: { borderColor: Colors.textMuted, backgroundColor: Colors.textMuted },
  soldLabel: { color: Colors.bgBody },
  premium: { borderColor: '#d97706', backgroundColor: '#d97706' },
  premiumLabel: { color: Colors.vehicleImportInk },
});
