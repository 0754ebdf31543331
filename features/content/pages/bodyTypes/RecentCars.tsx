/*
 * Loads the newest retail listings once, when the component mounts, and shows the preview that
 * `bodyGuidePreview` makes of them as rows that open the car's page.
 */
import { useNavigation } from '@react-navigation/native';
import { formatPounds } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { searchListings } from '@/data/listings/listingsApi';
import { Button } from '@/ui/Button';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { Section } from '@/ui/Section';
import { bodyGuidePreview, getCarFacts } from './bodyGuideRules';

/**
 * Stands outside the component, so `useLoad` gets the same function on every render.
 */
const loadCars = async () => {
  // `limit` also bounds the preview, which is made from this one page of 12 listings.
  const query = { listingType: 'CLASSIFIED', sortBy: 'newest', page: 1, limit: 12 } as const;
  return bodyGuidePreview((await searchListings({ ...query, strictErrors: true })).listings);
};

/** Renders nothing while the cars are loading, after an error, or if there are none. */
export function RecentCars({ onSeeAll }: { onSeeAll: () => void }) {
  const navigation = useNavigation();
  const { data: cars = [] } = useLoad(loadCars, { on: 'mount' });
  // The default `[]` above lets this one check cover every case without cars. It has to come after
  // both hooks, since React needs them to run in the same order on each render.
  if (!cars.length) return null;
  return (
    <Section eyebrow="EXPLORE THE MARKETPLACE" title="Recently listed used cars">
      <Button fullWidth variant="outline" label="All listings" onPress={onSeeAll} />
      <RowsCard>
        {cars.map((listing) => (
          <ListRow
            key={listing.id}
            title={listing.title ?? ''}
            photo={listing.images[0] ?? null}
            facts={getCarFacts(listing)}
            figure={formatPounds(listing.price)}
            onPress={() => navigation.navigate('VehicleDetail', { listing })}
          />
        ))}
      </RowsCard>
    </Section>
  );
}
