/*
 * Lets sellers page through their own cars in two channels, retail listings and auctions. Each
 * channel has its own load, and one view state holds the channel, the status filter and the
 * requested page. That state picks the load, the texts and the filter chips, and `getCarsOnPage`
 * then cuts the visible rows out of the loaded data. Switching the channel or the status therefore
 * goes back to the first page without loading again.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { type FlatList, StyleSheet } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import type { Auction } from '@/data/auctions/auctionsApi';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import type { ApiListing } from '@/data/listings/apiListing';
import { fetchAllMyListings } from '@/data/listings/ownListings';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { ListPage } from '@/navigation/layouts/ListPage';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Chips } from '@/ui/Chips';
import { Pagination } from '@/ui/Pagination';
import { SectionHeading } from '@/ui/SectionHeading';
import { SideBySide } from '@/ui/SideBySide';
import { StockImport, useStockImport } from './import/StockImport';
import { AuctionCarCard } from './myCars/AuctionCarCard';
import { ListingCarCard } from './myCars/ListingCarCard';
import { getCarsOnPage, getStatusFilters, type MyCarsChannel } from './myCars/myCarsRules';

/**
 * Keyed by the values of `MyCarsChannel`, so the chosen channel looks up its texts directly. The
 * titles also label the channel chips.
 */
const channels = {
  Listings: {
    title: 'Retail and other listings',
    note: 'Cars you are selling, waiting for review, in draft or sold.',
    emptyTitle: 'No listings found. Start selling today!',
  },
  Auctions: {
    title: 'Auctions',
    note: 'Manage your auction listings and completed sales.',
    emptyTitle: 'No auctions matching this status.',
  },
};

/**
 * Each loader passes its failures to `rethrowAs` with its own text, so an error names the channel
 * that couldn't be loaded.
 */
const loadListings = () => fetchAllMyListings().catch(rethrowAs('Your listings could not be loaded.'));
const loadAuctions = () => fetchAllMyAuctions('list').catch(rethrowAs('Auctions could not be loaded.'));

/**
 * Pages count from 1. Without the cast, `channel` would be inferred as a plain string, and the
 * state couldn't be used to index `channels`.
 */
const defaultView = { channel: 'Listings' as MyCarsChannel, filter: 'ALL', page: 1 };

export function MyCarsScreen() {
  const navigation = useNavigation();
  // Both loads are set up whichever channel is shown, as hooks can't be called conditionally.
  // Switching only selects the other result.
  const listings = useLoad(loadListings);
  const auctions = useLoad(loadAuctions);
  // An import adds listings, so only that load is refreshed, not the auctions.
  const imports = useStockImport(listings.reload);
  const { mayManageInventory } = useDealershipPermissions();
  const [view, setView] = useState(defaultView);
  const listRef = useRef<FlatList<Auction | ApiListing>>(null);

  const { channel, filter } = view;
  const load = channel === 'Listings' ? listings : auctions;
  // `view.page` is just the page asked for. The pagination shows the `page` that comes back with
  // the rows, so the number and the rows belong together. Until data arrive, the list is empty.
  const { items, page, pages } = getCarsOnPage<Auction | ApiListing>(load.data ?? [], filter, view.page);
  const { title, note, emptyTitle } = channels[channel];
  // Drops the filter and the page but stays in the current channel.
  const showAll = () => setView({ ...defaultView, channel });

  // The casts in `renderRow` hold because the rows and the card type are both chosen by the same
  // `channel`. Choosing a channel also resets the status, since each channel has its own set of
  // status filters.
  return (
    <>
      <ListPage
        cards
        ref={listRef}
        title="My cars"
        subtitle="Every vehicle you are selling, through retail or auction."
        load={load}
        items={items}
        keyExtractor={({ id }) => id}
        renderRow={(car) => (
          <Card style={styles.card}>
            {channel === 'Auctions' ? (
              <AuctionCarCard auction={car as Auction} />
            ) : (
              <ListingCarCard listing={car as ApiListing} mayManageInventory={mayManageInventory} />
            )}
          </Card>
        )}
        header={
          <>
            <Chips
              label="Channel"
              chips={[
                { id: 'Listings', label: channels.Listings.title },
                { id: 'Auctions', label: channels.Auctions.title },
              ]}
              chosen={channel}
              onChoose={(id) => setView({ ...defaultView, channel: id })}
            />
            <SectionHeading capitals title={title} note={note} />
            {mayManageInventory ? (
              <SideBySide>
                {channel === 'Listings' ? (
                  <Button
                    size="sm"
                    fullWidth
                    variant="outline"
                    label="Import Listing"
                    onPress={() => imports.open('url')}
                  />
                ) : null}
                <Button
                  size="sm"
                  fullWidth
                  label="New Listing"
                  onPress={() => navigation.navigate('SellLanding')}
                />
              </SideBySide>
            ) : null}
            <Chips
              wrap
              label="Status"
              chips={getStatusFilters(channel)}
              chosen={filter}
              onChoose={(id) => setView({ channel, filter: id, page: 1 })}
            />
          </>
        }
        empty={
          filter === 'ALL'
            ? { icon: 'car-outline', title: emptyTitle }
            : {
                icon: 'search-outline',
                title: `No ${channel.toLowerCase()} matching this status.`,
                ctaLabel: 'Show all',
                onCtaPress: showAll,
              }
        }
        footer={
          <Pagination
            page={page}
            pageCount={pages}
            onChange={(next) => {
              // Keeps the channel and the filter, and changes only the requested page.
              setView({ ...view, page: next });
              // The pagination is in the footer, so without this jump the reader would be left
              // near the bottom of the new page.
              listRef.current?.scrollToOffset({ offset: 0, animated: false });
            }}
          />
        }
      />
      <StockImport imports={imports} />
    </>
  );
}

const styles = StyleSheet.create({ card: { paddingHorizontal: 16 } });
