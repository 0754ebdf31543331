import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, Type } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';
import { homeColors } from './homeColors';

interface ValueProps {
  figure: string;
  label: string;
  link?: string;
  onPress: () => void;
}

const Value = ({ figure, label, link, onPress }: ValueProps) => (
  <Pressable role="button" onPress={onPress} style={styles.value}>
    <AppText maxFontSizeMultiplier={1.3} style={styles.figure}>
      {figure}
    </AppText>
    <AppText kind="rowTitle" style={styles.textOnAccent}>
      {label}
    </AppText>
    {link ? (
      <AppText kind="fact" style={[styles.textOnAccent, styles.link]}>
        {link}
      </AppText>
    ) : null}
  </Pressable>
);

export function PricingBanner() {
  const navigation = useNavigation();
  const isStacked = useLargeText();
  return (
    <View style={styles.band}>
      <View style={!isStacked && styles.row}>
        <Value
          figure="£1"
          label="Basic retail listing until sold"
          link="Compare all retail packages →"
          onPress={() => navigation.navigate('Pricing')}
        />
        <View style={isStacked ? styles.rule : styles.divider} />
        <Value
          figure="FREE"
          label="Auction listing"
          link="Let verified dealers compete →"
          onPress={() => navigation.navigate('SellCarFlow', { listingType: 'AUCTION' })}
        />
      </View>
      <View style={styles.rule} />
      <Value
        figure="£100"
        label="Qualifying auction seller reward"
        link="Successful auction sales after approved handover. Terms apply."
        onPress={() => navigation.navigate('HowItWorks')}
      />
    </View>
  );
}

const promises = [
  'Protected accounts',
  'Verified sellers',
  'Vehicle history checks',
  'Independent checks advised',
];

export const TrustRow = () => (
  <View style={styles.trust}>
    {promises.map((promise) => (
      <AppText key={promise} kind="fact" style={styles.promise}>{`✓ ${promise}`}</AppText>
    ))}
  </View>
);

const styles = StyleSheet.create({
  band: { paddingVertical: 8, backgroundColor: homeColors.brand },
  row: { flexDirection: 'row' },
  value: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 'auto',
    gap: 4,
    paddingHorizontal: 20,
    paddingVertical: 16,
  },
  figure: { fontFamily: FontFamily.extraBold, fontSize: Type.h1, lineHeight: 40, color: Colors.onAccent },
  textOnAccent: { color: Colors.onAccent },
  link: { marginTop: 4 },
  divider: { width: 1, marginVertical: 16, backgroundColor: Colors.onAccentHighlight },
  rule: { height: 1, marginHorizontal: 20, backgroundColor: Colors.onAccentHighlight },
  trust: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 20, rowGap: 8 },
  promise: { textAlign: 'center', color: Colors.textSecondary },
});
