import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FontFamily, Type } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { GUIDE_CONTENT } from './guideContent';

/** How late bids move an auction's end, with an example that stands still. */
export const BidExtension = () => (
  <Card padded style={styles.panel}>
    <View style={styles.texts}>
      <Words kind="caption" style={styles.red}>
        Live Auctions
      </Words>
      <Words kind="section">Fairness Built-In with Anti-Snipe Tech</Words>
      <Words>
        A bid in the final 3 minutes adds 3 minutes to the scheduled closing time. As in a real auction room,
        the hammer falls only when nobody wants to bid any more, and nobody wins by being the last to press a
        button.
      </Words>
    </View>
    <View style={styles.texts}>
      <Words kind="cardTitle">Community Driven</Words>
      <Words>
        Bidding requires dealer verification, with marketplace controls to help detect suspicious activity.
      </Words>
    </View>
    <View style={styles.texts}>
      <Words kind="cardTitle">True Market Value</Words>
      <Words>Dealer competition helps test trade-market demand, but a final price is not guaranteed.</Words>
    </View>
    <View style={styles.example}>
      <Words kind="caption">EXAMPLE · NOT LIVE</Words>
      <Words kind="fact">Demo auction · Example time remaining</Words>
      <Words kind="price" style={styles.clock}>
        00:01:58
      </Words>
      <Words kind="fact">A bid in the final 3 minutes adds 3 minutes to the closing time</Words>
      {GUIDE_CONTENT.marketplace.BID_LOG.map(({ t, amount, reset }) => (
        <View key={t} style={styles.bid}>
          <Words kind="fact">{t}</Words>
          <Words kind="tableFigure" style={styles.amount}>
            {amount}
          </Words>
          {reset ? (
            <Words kind="fact" style={styles.added}>
              3 min added
            </Words>
          ) : null}
        </View>
      ))}
      <Words kind="note">
        Demonstration amounts, bid times and countdown only. No live auction activity is shown here.
      </Words>
    </View>
  </Card>
);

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
