/*
 * Lists the offers it is given under a heading, or an empty state when there are none. Each offer
 * becomes a row with the buyer, the price and its distance from the asking price, which
 * getOfferFigures works out. The rows and the "See all" button share one handler, so a tap on a
 * row opens the whole offers screen, not that offer.
 */
import { useNavigation } from '@react-navigation/native';
import { formatPounds } from '@/core/formats';
import { getFullName, getPersonInitials } from '@/core/session/accountMapping';
import type { Offer } from '@/data/offers/offer';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { EmptyState } from '@/ui/EmptyState';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { SectionHeading } from '@/ui/SectionHeading';
import { getOfferFigures } from './sellerDashboard';

export function LatestOffers({ offers }: { offers: readonly Offer[] }) {
  const navigation = useNavigation();
  const openOffers = () => navigation.navigate('SellerOffers');
  return (
    <>
      <SectionHeading title="Latest offers">
        <Button size="sm" variant="outline" label="See all" onPress={openOffers} />
      </SectionHeading>
      {offers.length === 0 ? (
        <Card>
          <EmptyState
            icon="mail-outline"
            title="No offers yet"
            subtitle="Buyers can make offers on your listings"
          />
        </Card>
      ) : (
        <RowsCard>
          {offers.map((offer) => (
            <OfferRow key={offer.id} offer={offer} onPress={openOffers} />
          ))}
        </RowsCard>
      )}
    </>
  );
}

function OfferRow({ offer, onPress }: { offer: Offer; onPress: () => void }) {
  const { status, buyer, listing } = offer;
  // An empty name switches both the title to "Buyer" and the initials to "B".
  const name = getFullName(buyer);
  // A null difference means there is no asking price to compare with, so label and tone are
  // dropped. Zero counts as good and gets a plus sign, while for -500 the minus sign is left to
  // formatPounds.
  const { price, difference } = getOfferFigures(offer);
  return (
    <ListRow
      leading={<Avatar initials={name ? getPersonInitials(buyer) : 'B'} />}
      title={name || 'Buyer'}
      figure={formatPounds(price, 'asGiven')}
      figureLabel={
        difference === null
          ? undefined
          : `${difference < 0 ? '' : '+'}${formatPounds(difference, 'asGiven')} vs asking`
      }
      figureTone={difference === null ? undefined : difference < 0 ? 'failed' : 'good'}
      facts={[listing?.title || 'Your listing']}
      badge={status === 'PENDING' ? { label: 'PENDING', tone: 'waiting' } : undefined}
      onPress={onPress}
    />
  );
}
