/*
 * Shows a seller how their listings perform: four summary figures, then a bar of views for each
 * recent listing. ScrollPage takes the load and calls the child function with the loaded figures,
 * which splits off the listings for the bars and keeps the rest together for the tiles.
 */
import { StyleSheet } from 'react-native';
import { formatCount } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { getListingPerformance } from '@/data/listings/listingStatsApi';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import { AppText } from '@/ui/AppText';
import { BarRow } from '@/ui/BarRow';
import { Card } from '@/ui/Card';
import { FigureTiles } from '@/ui/FigureTiles';
import { Section } from '@/ui/Section';
import { formatResponseTime, ratingText } from './performanceTexts';

const loadFigures = () =>
  getListingPerformance().catch(rethrowAs('Your listing performance could not be loaded. Please retry.'));

export function SellerPerformanceScreen() {
  const load = useLoad(loadFigures);
  // The conversion rate is already a percentage and gets nothing but its sign. The review count
  // joins the rating label when it isn't zero, for example "Seller Rating (12)".
  return (
    <ScrollPage
      title="Listing Performance"
      subtitle="How many people are viewing and making offers on your cars."
      load={load}
    >
      {({ recentListingViews: listings, ...figures }) => {
        // Scales the bars to the most viewed listing: views of 40 and 10 give shares of 1 and
        // 0.25. The 1 keeps the divisor above zero if no listing has views, and stops Math.max
        // from returning -Infinity for an empty list.
        const max = Math.max(1, ...listings.map(({ views }) => views));
        return (
          <>
            <FigureTiles
              tiles={[
                { label: 'Conversion Rate', value: `${figures.conversionRate}%` },
                { label: 'Total Listings', value: formatCount(figures.totalListings) },
                { label: 'Avg Response Time', value: formatResponseTime(figures.avgResponseHours) },
                {
                  label: `Seller Rating${figures.totalReviews ? ` (${figures.totalReviews})` : ''}`,
                  value: ratingText(figures),
                },
              ]}
            />
            <Section capitals title="Recent Vehicle Views">
              <Card padded style={styles.bars}>
                {listings.map(({ id, title, views }) => (
                  <BarRow key={id} label={title} value={`${formatCount(views)} VIEWS`} share={views / max} />
                ))}
                {listings.length === 0 ? <AppText kind="note">No listing data available.</AppText> : null}
              </Card>
            </Section>
          </>
        );
      }}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({ bars: { gap: 16 } });
