/*
 * Tells a buyer who fetches the car in person what to do next, and offers nothing but a way back.
 * It sends no request and changes no record, so the purchase stays as it was.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';

/**
 * `hasVehicle` changes the button's label and nothing else. The press is a plain `goBack()`, so
 * pass true only when the vehicle's page is the previous screen.
 */
export function SelfCollectCard({ hasVehicle }: { hasVehicle: boolean }) {
  const navigation = useNavigation();
  return (
    <Card padded style={styles.card}>
      <AppText kind="cardTitle">Collect the vehicle yourself</AppText>
      <AppText>
        Arrange a collection time and location directly with the seller. No Brevanta booking or transport
        payment is needed.
      </AppText>
      <AppText>
        {
          'This choice does not mark the car collected. After you have paid the seller and received the car, open your purchase and tap "I\'ve collected this car".'
        }
      </AppText>
      <Button
        fullWidth
        variant="outline"
        label={hasVehicle ? 'Back to vehicle' : 'Back'}
        onPress={() => navigation.goBack()}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 } });
