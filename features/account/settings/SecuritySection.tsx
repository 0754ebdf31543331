/*
 * Shows the password form and below it a card for deleting the account. The button there only
 * opens `DeleteAccountSheet`; nothing is deleted by this code itself.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { DeleteButton } from '@/ui/DeleteButton';
import { useSheet } from '@/ui/useSheet';
import { DeleteAccountSheet } from './DeleteAccountSheet';
import { PasswordForm } from './PasswordForm';
import { SectionHeader } from './SectionHeader';
import { settingsStyles } from './settingsStyles';

export function SecuritySection() {
  const sheet = useSheet();
  // Using `openCount` as the `key` remounts the sheet when the count changes, so state held inside
  // it from an earlier opening, such as typed text, does not carry over.
  return (
    <View style={settingsStyles.category}>
      <PasswordForm />
      <Card padded style={[settingsStyles.card, styles.danger]}>
        <SectionHeader icon="warning-outline" label="DANGER ZONE" />
        <AppText>
          Deleting your account is permanent. Your active listings are withdrawn and your personal details are
          removed.
        </AppText>
        <DeleteButton
          fullWidth
          label="DELETE ACCOUNT"
          accessibilityLabel="Delete account"
          onPress={sheet.open}
        />
      </Card>
      <DeleteAccountSheet key={sheet.openCount} visible={sheet.visible} onClose={sheet.close} />
    </View>
  );
}

const styles = StyleSheet.create({ danger: { borderColor: Colors.errorAlpha30 } });
