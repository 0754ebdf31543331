import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { LinkButton } from '@/ui/LinkButton';
import { FontFamily, Type } from '@/ui/tokens';
import { HomeHeading } from './HomeHeading';
import { homeColors } from './homeColors';

const steps = [
  {
    title: 'Browse or List a Car',
    text: 'Explore verified listings or create your own car listing in minutes.',
  },
  {
    title: 'Connect or Bid',
    text: 'Buy directly, negotiate with sellers, or place bids in live auctions.',
  },
  {
    title: 'Pay the Seller Directly',
    text: 'Agree a secure payment method with the seller after completing your vehicle checks.',
  },
  { title: 'Ownership Transfer', text: 'Finalise documentation and drive away with confidence.' },
];

export function BuyingSteps() {
  const navigation = useNavigation();
  return (
    <View style={styles.part}>
      <HomeHeading title="Simple Steps to Buy, Sell, or Auction" />
      {steps.map(({ title, text }, index) => (
        <View key={title} style={styles.step}>
          <AppText maxFontSizeMultiplier={1.3} style={styles.number}>
            {index + 1}
          </AppText>
          <View style={styles.texts}>
            <AppText kind="cardTitle">{title}</AppText>
            <AppText>{text}</AppText>
          </View>
        </View>
      ))}
      <LinkButton label="See Exactly How It Works" onPress={() => navigation.navigate('HowItWorks')} />
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: 16 },
  step: { flexDirection: 'row', gap: 12 },
  number: {
    minWidth: 36,
    fontFamily: FontFamily.extraBold,
    fontSize: Type.display,
    lineHeight: 48,
    color: homeColors.red,
  },
  texts: { flex: 1, gap: 4 },
});
