/*
 * Renders the rails of cars and auctions on the home page. The four loads come in as props, and
 * each section hands its data and loading state to `Rail`, which chooses between skeleton, cards
 * and an empty box. The featured and upcoming sections disappear if they finish without items,
 * while the other two stay and say that there is nothing or that loading failed.
 */
import { useNavigation } from '@react-navigation/native';
import { startTransition, useEffect, useState } from 'react';
import { navigateToTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { type Auction, auctionTarget } from '@/data/auctions/auctionsApi';
import type { CarListing } from '@/data/listings/carListing';
import { getMoreCars, liveBadge } from '@/features/browse/home/homeRules';
import { openSearch } from '@/navigation/openSearch';
import { Skeleton } from '@/ui/Skeleton';
import { HomeListingCard } from './HomeListingCard';
import { LiveAuctionCard } from './LiveAuctionCard';
import { EmptyRail, Rail, Section } from './Rail';
import { UpcomingAuctionCard } from './UpcomingAuctionCard';
import type { HomeRailLoads } from './useHomeRails';

const FAILED = 'Couldn’t be loaded';

/**
 * Works for cars and auctions alike, as both have a string `id`.
 */
const getId = ({ id }: { id: string }) => id;

/**
 * The index is good enough as a key here, because placeholders are never reordered.
 */
const renderSkeletons = (count: number, width: number, height: number) =>
  Array.from({ length: count }, (_, index) => index).map((index) => (
    <Skeleton key={index} w={width} h={height} />
  ));

/**
 * “More Cars to Explore” waits for the featured load as well as its own. Otherwise, with newest
 * cars 1, 2 and 3 and car 2 featured, it would first show car 2 and then drop it.
 */
export function HomeRails({ featured, newest, live, upcoming }: HomeRailLoads) {
  const navigation = useNavigation();
  // Render the featured listings, or their skeleton, before the rails below them.
  const [hasAllRails, setHasAllRails] = useState(false);
  // Runs once after the first commit. As a transition, the render of the remaining rails has low
  // priority and can be interrupted by more urgent updates.
  useEffect(() => startTransition(() => setHasAllRails(true)), []);
  // Matters only for the live section: it decides whether the badge has a number and whether an
  // error is shown as one.
  const isSignedIn = useAuthStore((state) => state.isAuthenticated);
  // For “See all” in both auction sections. A press on a card goes to that auction through
  // `openAuction` instead.
  const openAuctions = () => navigation.navigate('Tabs', { screen: 'Live' });
  const openAuction = (auction: Auction) => navigateToTarget(auctionTarget(auction));
  // Shared by both car rails. The closure already has the listing, so it passes the whole object
  // to the screen and ignores the id that the card reports.
  const renderCar = (listing: CarListing) => (
    <HomeListingCard listing={listing} onPress={() => navigation.navigate('VehicleDetail', { listing })} />
  );

  return (
    <>
      {featured.loading || featured.data?.length ? (
        <Section title="Featured Listings" onSeeAll={() => openSearch()}>
          <Rail
            data={featured.data ?? []}
            loading={featured.loading}
            renderItem={renderCar}
            keyExtractor={getId}
            skeleton={renderSkeletons(2, 260, 220)}
          />
        </Section>
      ) : null}
      {hasAllRails ? (
        <>
          <Section title="More Cars to Explore" onSeeAll={() => openSearch()}>
            <Rail
              data={getMoreCars(newest.data ?? [], featured.data ?? [])}
              loading={newest.loading || featured.loading}
              renderItem={renderCar}
              keyExtractor={getId}
              skeleton={renderSkeletons(3, 240, 220)}
              empty={<EmptyRail icon="car-outline" text={newest.error ? FAILED : 'No listings found'} />}
            />
          </Section>
          <Section
            title="Live Auctions"
            badge={liveBadge(live.data?.length ?? 0, isSignedIn)}
            onSeeAll={openAuctions}
          >
            <Rail
              data={live.data ?? []}
              loading={live.loading}
              renderItem={(auction) => (
                <LiveAuctionCard auction={auction} onPress={() => openAuction(auction)} />
              )}
              keyExtractor={getId}
              skeleton={renderSkeletons(2, 280, 230)}
              empty={
                <EmptyRail
                  icon="hammer-outline"
                  // For guests, the request always fails, because only signed-in users may see auctions.
                  text={live.error && isSignedIn ? FAILED : 'No live auctions right now'}
                />
              }
            />
          </Section>
          {upcoming.loading || upcoming.data?.length ? (
            <Section title="Upcoming Auctions" onSeeAll={openAuctions}>
              <Rail
                data={upcoming.data ?? []}
                loading={upcoming.loading}
                renderItem={(auction) => (
                  <UpcomingAuctionCard auction={auction} onPress={() => openAuction(auction)} />
                )}
                keyExtractor={getId}
                skeleton={renderSkeletons(2, 280, 230)}
              />
            </Section>
          ) : null}
        </>
      ) : null}
    </>
  );
}
