/*
 * Explains what is shared with the AI provider and offers two buttons, one to accept and one to
 * read the privacy policy. The card neither stores nor checks the consent. It only calls its two
 * callbacks, so the parent has to record the answer and remove the card.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';

interface ConsentCardProps {
  /**
   * Has to lead to the assistant's `acceptAiConsent`, or the input stays locked.
   */
  onAccept: () => void;
  /**
   * Opens the policy only. It must not count as consent.
   */
  onPrivacy: () => void;
}

/** Shown above the conversation until the user consents. Until then, the user can't send messages to the assistant. */
export const ConsentCard = ({ onAccept, onPrivacy }: ConsentCardProps) => (
  <Card active padded style={styles.card}>
    <View style={styles.title}>
      <Ionicons name="shield-checkmark-outline" size={20} color={Colors.accent} />
      <AppText kind="cardTitle" style={styles.titleText}>
        Before you use Quillo AI
      </AppText>
    </View>
    <AppText kind="note">
      Your message and recent Quillo chat context are sent to OpenAI to generate a response. AI can make
      mistakes, so verify important vehicle or finance information. Do not include passwords, payment
      credentials or unnecessary sensitive personal information.
    </AppText>
    <Button
      size="sm"
      label="I understand & continue"
      accessibilityLabel="Accept Quillo AI data sharing and continue"
      onPress={onAccept}
    />
    <Button
      size="sm"
      variant="ghost"
      label="Privacy"
      accessibilityLabel="View Quillo AI privacy policy"
      onPress={onPrivacy}
    />
  </Card>
);

/**
 * `flexShrink` lets a long title wrap beside the icon instead of running out of the row.
 */
const styles = StyleSheet.create({
  card: { gap: 8 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  titleText: { flexShrink: 1 },
});
