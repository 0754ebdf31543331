import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { LinkButton } from '@/ui/LinkButton';
import { Radius } from '@/ui/tokens';
import { HomeHeading } from './HomeHeading';
import { navigateToPath } from './navigateToPath';

const features = [
  {
    title: 'Vehicle Dealer',
    text: 'Manage vehicle stock and the existing dealer workspace from your business account.',
  },
  {
    title: 'Business Workspace',
    text: 'Keep the tools and account access for your automotive operation together.',
  },
  {
    title: 'Approved Services',
    text: 'Add supported service capabilities as they are approved for your business.',
  },
];

export function PartnerCard() {
  const navigation = useNavigation();
  return (
    <Card padded style={styles.card}>
      <HomeHeading
        eyebrow="PARTNER ACCOUNT"
        title="Built for Automotive Businesses"
        text="Create one Partner Account for your automotive business, then use the Vehicle Dealer and other approved capabilities relevant to the work you provide."
      />
      {features.map(({ title, text }) => (
        <View key={title} style={styles.feature}>
          <AppText kind="rowTitle">{title}</AppText>
          <AppText kind="note">{text}</AppText>
        </View>
      ))}
      <View>
        <LinkButton label="Explore Partner Accounts" onPress={() => navigateToPath('/become-a-partner')} />
        <LinkButton label="Explore Brevanta services" onPress={() => navigation.navigate('Services')} />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  feature: { gap: 4, padding: 12, borderRadius: Radius.inline, backgroundColor: Colors.accentAlpha05 },
});
