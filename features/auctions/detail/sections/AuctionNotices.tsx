/*
 * Stacks the notices for the current state, a link to My Auctions for the seller of an ended
 * auction, and a banner about a Buy It Now request. The wording comes from `getAuctionNotices`;
 * only the closing of the banner is remembered here.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { Button } from '@/ui/Button';
import { StatusNote } from '@/ui/StatusNote';
import { BuyItNowBanner } from './BuyItNowBanner';
import { getAuctionNotices } from './noticeRules';

export function AuctionNotices({ live }: { live: LiveAuction }) {
  const navigation = useNavigation();
  const { buyItNowRequest: request, isSeller, auctionResult } = live;
  // The reset below runs during render. It can't loop, because it needs `isClosed` to be true and
  // makes it false.
  const [isClosed, setClosed] = useState(false);
  // Once there is no request, show the banner again for the next one.
  if (isClosed && !request) setClosed(false);
  // The texts serve as React keys, so two notices at once must not have the same text.
  const notices = getAuctionNotices(live);
  const hasRequest = request !== null && !isSeller && !isClosed;
  if (notices.length === 0 && !hasRequest) return null;
  return (
    <View style={styles.notices}>
      {notices.map((notice) => (
        <StatusNote key={notice.text} {...notice} />
      ))}
      {isSeller && auctionResult && !live.may.acceptBid ? (
        <Button
          fullWidth
          variant="outline"
          label="Next steps in My Auctions"
          onPress={() => navigation.navigate('SellerAuctions')}
        />
      ) : null}
      {hasRequest ? <BuyItNowBanner deadline={request.deadline} onClose={() => setClosed(true)} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({ notices: { gap: 8 } });
