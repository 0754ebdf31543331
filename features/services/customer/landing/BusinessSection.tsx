/*
 * Renders the part of the landing page for businesses: a card for traders and service providers, a
 * card of partnership enquiries and a link to the spotlight screen. The first card's button
 * depends on the account, as its label and destination come together from `getBusinessLink`. The
 * partnership buttons don't depend on the account and open the contact screen with a preset topic.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { SectionHeading } from '@/ui/SectionHeading';
import { getBusinessLink } from './landingRules';

/**
 * `topic` is both the React key and the `Contact` route parameter, so it must be unique. `as
 * const` keeps the topics as literal types rather than plain strings.
 */
const partnerships = [
  { label: 'Finance partnership', topic: 'finance-partnership' },
  { label: 'Warranty partnership', topic: 'warranty-partnership' },
  { label: 'Insurance partnership', topic: 'insurance-partnership' },
] as const;

export function BusinessSection() {
  const navigation = useNavigation();
  // Label and screen come from one object, so the button's text can't disagree with where it
  // leads. A signed-out viewer, for example, gets 'Explore Partner Accounts' and `PartnerGuide`.
  const { label, screen } = useAuthStore(getBusinessLink);
  // `DealerHome` is opened through its parent `Tabs`, while the other two screens are navigated to
  // by name.
  return (
    <>
      <SectionHeading
        title="Grow your automotive business"
        note="Choose the route that matches your business. No separate account is needed for each eligible service."
      />
      <Card padded style={styles.card}>
        <AppText kind="cardTitle">Motor traders and paid service providers</AppText>
        <AppText>
          Use one Partner Account for trading and apply for delivery, collection, recovery or inspection
          services. Each service requires approval before you can quote.
        </AppText>
        <AppText kind="note">
          For completed paid transport and inspection jobs, the platform fee is 9% and the provider share is
          91%. Payment release is subject to the service terms.
        </AppText>
        <Button
          fullWidth
          label={label}
          onPress={() =>
            screen === 'DealerHome'
              ? navigation.navigate('Tabs', { screen: 'DealerHome' })
              : navigation.navigate(screen)
          }
        />
      </Card>
      <Card padded style={styles.card}>
        <AppText kind="cardTitle">Finance, warranty and insurance businesses</AppText>
        <AppText>
          These partnerships are arranged directly with Velostra. Contact our team to discuss products,
          integration and requirements. They are not paid-job applications.
        </AppText>
        {partnerships.map(({ label: name, topic }) => (
          <Button
            key={topic}
            fullWidth
            size="sm"
            variant="outline"
            label={name}
            onPress={() => navigation.navigate('Contact', { topic })}
          />
        ))}
      </Card>
      <Button
        fullWidth
        variant="outline"
        label="Explore Business Spotlight"
        onPress={() => navigation.navigate('BusinessSpotlight')}
      />
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 } });
