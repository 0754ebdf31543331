/*
 * Explains how late bids extend an auction, next to a demonstration of the rule. Everything here
 * is fixed content: the clock is plain text without a timer, and the bids come from the guide's
 * sample log. The captions above and below the example say that it isn't live, and must stay with
 * it so that nobody takes the figures for a real auction.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FontFamily, Type } from '@/ui/tokens';
import { GUIDE_CONTENT } from './guideContent';

/**
 * The 3 minutes are written out in two sentences and in the label beside a bid, and again in the
 * auction rules of guideContent, so a change of the rule touches all of them. With the 00:01:58
 * shown, one more bid would leave 4 minutes 58 seconds. Each bid is keyed by its time, so two
 * entries in the log must not share one.
 */
export const BidExtension = () => (
  <Card padded style={styles.panel}>
    <View style={styles.texts}>
      <AppText kind="caption" style={styles.red}>
        Live Auctions
      </AppText>
      <AppText kind="section">Fairness Built-In with Anti-Snipe Tech</AppText>
      <AppText>
        A bid in the final 3 minutes adds 3 minutes to the scheduled closing time. As in a real auction room,
        the hammer falls only when nobody wants to bid any more, and nobody wins by being the last to tap a
        button.
      </AppText>
    </View>
    <View style={styles.texts}>
      <AppText kind="cardTitle">Community Driven</AppText>
      <AppText>
        Bidding requires dealer verification, with marketplace controls to help detect suspicious activity.
      </AppText>
    </View>
    <View style={styles.texts}>
      <AppText kind="cardTitle">True Market Value</AppText>
      <AppText>
        Dealer competition helps test trade-market demand, but a final price is not guaranteed.
      </AppText>
    </View>
    <View style={styles.example}>
      <AppText kind="caption">EXAMPLE · NOT LIVE</AppText>
      <AppText kind="fact">Demo auction · Example time remaining</AppText>
      <AppText kind="price" style={styles.clock}>
        00:01:58
      </AppText>
      <AppText kind="fact">A bid in the final 3 minutes adds 3 minutes to the closing time</AppText>
      {GUIDE_CONTENT.marketplace.BID_LOG.map(({ t, amount, reset }) => (
        <View key={t} style={styles.bid}>
          <AppText kind="fact">{t}</AppText>
          <AppText kind="tableFigure" style={styles.amount}>
            {amount}
          </AppText>
          {reset ? (
            <AppText kind="fact" style={styles.added}>
              3 min added
            </AppText>
          ) : null}
        </View>
      ))}
      <AppText kind="note">
        Demonstration amounts, bid times and countdown only. No live auction activity is shown here.
      </AppText>
    </View>
  </Card>
);

/**
 * In a bid row the amount takes up the spare width, which pushes the label for added time to the
 * far edge. The row wraps, so that label can move to a second line on a narrow screen.
 */
const styles = StyleSheet.create({
  panel: { gap: 16 },
  texts: { gap: 4 },
  red: { color: Colors.errorLight },
  example: { gap: 8, paddingTop: 16, borderTopWidth: 1, borderTopColor: Colors.border },
  clock: {
    fontFamily: FontFamily.monoExtraBold,
    fontSize: Type.display,
    lineHeight: 52,
    color: Colors.errorLight,
  },
  bid: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 },
  amount: { flexGrow: 1 },
  added: { color: Colors.successLight },
});
