/*
 * Shows one section of the auction hub at a time, chosen by the chips or by a link into the
 * screen. Both go through the route param `initialSection`, and the screen remembers its last
 * value for visits that name none. Permissions decide which chips exist, whether a requested
 * section may open, and what can be done in it.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { Page } from '@/navigation/layouts/Page';
import type { TabParamList } from '@/navigation/routeParams';
import { Chips } from '@/ui/Chips';
import { Colors } from '@/ui/colors';
import { pageColumn } from '@/ui/pageColumn';
import { DealerActiveBidPositions } from './hub/DealerActiveBidPositions';
import { DealerAuctionShortlist } from './hub/DealerAuctionShortlist';
import { type DealerHubSection, getHubTabs, resolveHubSection } from './hub/hubRules';
import { OwnAuctions } from './hub/OwnAuctions';
import { LiveAuctions } from './live/LiveAuctions';

/** A dealership's auction hub. */
export function DealerBuyBidScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<TabParamList, 'DealerBuyBid'>>();
  const { hasPermission } = useDealerAccess();
  const mayManageInventory = hasPermission('MANAGE_INVENTORY');
  // Loaded here and not inside `OwnAuctions`, which unmounts when another tab is chosen, so the
  // result survives switching. Members who may not manage the inventory never send the request.
  const ownAuctions = useLoad(() => fetchAllMyAuctions('list'), {
    enabled: mayManageInventory,
    fallbackMessage: 'Could not load your auctions. Please try again.',
  });
  // The tab bar opens this screen without `initialSection`. In this case, show the last section again.
  const requested = params?.initialSection;
  const [lastSection, setLastSection] = useState(requested);
  // React allows setting state while rendering, and renders again at once with the new value. The
  // comparison is needed: without it, this would repeat endlessly.
  if (requested && requested !== lastSection) setLastSection(requested);
  // Opened with "bids" and later from the tab bar, the screen gets no request and falls back to
  // "bids". The permission is checked at each render, so losing it also closes a section that is
  // already open.
  const section = resolveHubSection(requested ?? lastSection, mayManageInventory);
  // Choosing a chip changes the param instead of separate state. A later link to the section that
  // was open before therefore differs from the current param, and is followed.
  const openSection = (initialSection: DealerHubSection) =>
    navigation.setParams({ initialSection } as object);

  return (
    <Page>
      <View style={styles.bar}>
        <View style={[pageColumn, styles.tabs]}>
          <Chips
            label="Auctions"
            chips={getHubTabs(mayManageInventory)}
            chosen={section}
            onChoose={openSection}
          />
        </View>
      </View>
      {section === 'live' ? (
        <LiveAuctions
          subtitle="Cars available to bid on."
          viewOnlyNote="You can browse auctions. Placing bids requires dealer bidding permission."
        />
      ) : null}
      {section === 'shortlisted' ? <DealerAuctionShortlist /> : null}
      {section === 'bids' ? (
        <DealerActiveBidPositions
          canPlaceBid={hasPermission('PLACE_BID')}
          canManageOffers={hasPermission('MANAGE_OFFERS')}
          onBrowseLive={() => openSection('live')}
        />
      ) : null}
      {section === 'mine' ? <OwnAuctions load={ownAuctions} /> : null}
    </Page>
  );
}

const styles = StyleSheet.create({
  bar: { borderBottomWidth: 1, borderBottomColor: Colors.border },
  tabs: { paddingHorizontal: 20, paddingVertical: 10 },
});
