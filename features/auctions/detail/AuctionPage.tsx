/*
 * Lays out the auction screen around a single `useAuction` call. The whole load result goes to
 * `ScrollFrame`, which gets the skeleton and a function that renders the sections from loaded
 * data, while the header, console and toast read the data directly. Those three sit outside the
 * scrolling area, so they stay in place as the sections move.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ListingParam } from '@/data/auctions/auctionsApi';
import { useScrollLocked } from '@/features/vehicle/shared/damage/scrollLockStore';
import { Colors } from '@/ui/colors';
import { KeyboardStickyView } from '@/ui/KeyboardStickyView';
import { ScrollFrame } from '@/ui/ScrollFrame';
import { AuctionHeader } from './AuctionHeader';
import { AuctionSkeleton } from './AuctionSkeleton';
import { AuctionConsole } from './console/AuctionConsole';
import { ExtensionToast } from './ExtensionToast';
import { AuctionSections } from './sections/AuctionSections';
import { useAuction } from './useAuction';

export function AuctionPage({ listing }: { listing: ListingParam }) {
  const load = useAuction(listing);
  const { data: live } = load;
  const isLocked = useScrollLocked();
  // Latches: offsets of 150, 201 and 0 give false, true and true, so scrolling back up doesn't
  // reset it for the sections.
  const [hasScrolled, setHasScrolled] = useState(false);
  return (
    <KeyboardStickyView style={styles.page}>
      <AuctionHeader listing={listing} live={live} />
      <ScrollFrame
        hasOwnHeading
        load={load}
        skeleton={<AuctionSkeleton />}
        scrollEnabled={!isLocked}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => setHasScrolled(hasScrolled || nativeEvent.contentOffset.y > 200)}
        style={styles.scroller}
      >
        {(auction) => <AuctionSections listing={listing} live={auction} hasScrolled={hasScrolled} />}
      </ScrollFrame>
      {live ? <AuctionConsole live={live} /> : null}
      {live?.antiSnipeToastVisible ? <ExtensionToast /> : null}
    </KeyboardStickyView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  scroller: { flex: 1 },
});
