import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { LinkButton } from '@/ui/LinkButton';
import { Radius } from '@/ui/tokens';
import { HomeHeading } from './HomeHeading';

export function SellingOptions() {
  const navigation = useNavigation();
  const offers = [
    {
      tint: 'rgba(244, 63, 94, 0.07)',
      eyebrow: 'AUCTION FREE',
      title: 'Let verified dealers bid',
      text: 'List your vehicle in the dealer auction without a seller listing fee. Verified motor traders can compete to buy it.',
      link: 'Sell by auction',
      open: () => navigation.navigate('SellCarFlow', { listingType: 'AUCTION' }),
    },
    {
      tint: 'rgba(14, 165, 233, 0.07)',
      eyebrow: 'RETAIL £1',
      title: 'Advertise to UK buyers',
      text: 'Prefer a direct retail sale? Create a listing for a one-time £1 fee until sold, and advertise your vehicle to buyers.',
      link: 'Create a retail listing',
      open: () => navigation.navigate('SellCarFlow', { listingType: 'CLASSIFIED' }),
    },
    {
      tint: 'rgba(245, 158, 11, 0.07)',
      eyebrow: '£100 SELLER REWARD',
      title: 'A reward for auction sellers',
      text: 'Qualifying completed auction sales can earn a £100 seller reward once the handover photograph has been approved.',
      link: 'See how it works',
      open: () => navigation.navigate('HowItWorks'),
    },
    {
      tint: 'rgba(16, 185, 129, 0.07)',
      eyebrow: 'DIRECT TRANSACTIONS',
      title: 'Your vehicle payment stays direct',
      text: 'Vehicle purchase funds pass directly between buyer and seller. Velostra collects its own platform fees, not the vehicle price.',
      link: 'Understand the fees',
      open: () => navigation.navigate('Pricing'),
    },
  ];
  return (
    <View style={styles.part}>
      <HomeHeading
        eyebrow="A DIFFERENT WAY TO BUY AND SELL CARS"
        title="More choice."
        accent="Clearer fees."
        text="Choose a free dealer auction or a £1 retail listing, with transparent terms and straightforward next steps."
      />
      <View style={styles.offers}>
        {offers.map(({ tint, eyebrow, title, text, link, open }) => (
          <View key={eyebrow} style={[styles.offer, { backgroundColor: tint }]}>
            <AppText kind="caption">{eyebrow}</AppText>
            <AppText kind="cardTitle">{title}</AppText>
            <AppText>{text}</AppText>
            <LinkButton label={link} onPress={open} />
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: 12 },
  offers: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  // One column in narrow windows, two in wider ones.
  offer: {
    flexGrow: 1,
    flexBasis: '45%',
    minWidth: 260,
    gap: 4,
    padding: 16,
    paddingBottom: 8,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
  },
});
