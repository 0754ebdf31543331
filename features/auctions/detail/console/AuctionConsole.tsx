import { useNavigation } from '@react-navigation/native';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { formatShortDateTime } from '@/core/formats';
import { getConsoleState, verificationText } from '@/features/auctions/detail/bidRules';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { useBidding } from '@/features/auctions/detail/useBidding';
import { openSignIn } from '@/navigation/gates/openSignIn';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { FooterBar } from '@/ui/FooterBar';
import { StatusNote } from '@/ui/StatusNote';
import { BidControls } from './BidControls';
import { BuyItNowRequest } from './BuyItNowRequest';
import { ConsoleNote } from './ConsoleNote';
import { accessStatusText, consoleTexts } from './consoleRules';
import { LiveFigures } from './LiveFigures';
import { SellerBox } from './SellerBox';
import { WinnerSteps } from './WinnerSteps';

/** The footer of the auction page. It shows the price and, for example, the controls to bid. */
export function AuctionConsole({ live }: { live: LiveAuction }) {
  // Keep this state here: `BidControls` unmounts at the end time, and mounts again if a late bid extends the auction.
  const bidding = useBidding(live);
  const figures = <LiveFigures live={live} />;
  const isRunning = live.auction.status === 'ACTIVE';
  return (
    // The console scrolls, since it may not fit with large text or an open keyboard.
    <ScrollView keyboardShouldPersistTaps="handled" alwaysBounceVertical={false} style={styles.frame}>
      <FooterBar>
        <View style={styles.console}>
          {live.connection === 'lost' && isRunning ? (
            <StatusNote
              isAlert
              tone="waiting"
              icon="wifi-outline"
              text="Connection lost — bids may not update in real time."
            />
          ) : null}
          {getConsoleState(live) === 'bidding' ? (
            <BidControls live={live} bidding={bidding}>
              {figures}
            </BidControls>
          ) : (
            <>
              {figures}
              <BiddingUnavailable live={live} />
            </>
          )}
        </View>
      </FooterBar>
    </ScrollView>
  );
}

function BiddingUnavailable({ live }: { live: LiveAuction }) {
  const navigation = useNavigation();
  const { startsAt, viewer, isWinner, may } = live;
  const consoleState = getConsoleState(live);
  if (consoleState === 'ended' && isWinner) return <WinnerSteps live={live} />;
  if (consoleState === 'seller')
    return may.replyToBuyItNow ? <BuyItNowRequest live={live} /> : <SellerBox live={live} />;
  if (consoleState === 'checkingAccess') {
    return (
      <View style={styles.row}>
        <ActivityIndicator size="small" color={Colors.textMuted} />
        <AppText kind="note">{accessStatusText(viewer)}</AppText>
      </View>
    );
  }
  if (consoleState === 'signIn') {
    return (
      <>
        <AppText kind="note">Sign in to place bids in live auctions.</AppText>
        <Button size="sm" label="Sign In to Bid" onPress={() => openSignIn(navigation, 'Login')} />
      </>
    );
  }
  if (consoleState === 'unverified') {
    return (
      <>
        <AppText kind="note">{verificationText(viewer)}</AppText>
        {viewer.isDealershipOwner ? (
          <Button size="sm" label="Complete KYC" onPress={() => navigation.navigate('DealerKYC')} />
        ) : null}
      </>
    );
  }
  const texts = consoleTexts[consoleState];
  // Without a start time, `AuctionNotices` explains the state.
  if (!texts || (consoleState === 'scheduled' && !startsAt)) return null;
  return <ConsoleNote {...texts} {...(startsAt && { text: formatShortDateTime(startsAt) })} />;
}

const styles = StyleSheet.create({
  // Without `maxHeight`, the console could fill the whole page when the text is large.
  frame: { flexGrow: 0, flexShrink: 1, maxHeight: '66%' },
  console: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
});
