import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { useSheet } from '@/ui/useSheet';
import { DeleteAccountSheet } from './DeleteAccountSheet';
import { PasswordForm } from './PasswordForm';
import { SectionHeader } from './SectionHeader';
import { settingsStyles } from './settingsStyles';

/** "Security": the password, and the way out for good. */
export function SecuritySection() {
  const sheet = useSheet();
  return (
    <View style={settingsStyles.category}>
      <PasswordForm />
      <Card padded style={[settingsStyles.card, styles.danger]}>
        <SectionHeader icon="warning-outline" label="DANGER ZONE" />
        <Text style={settingsStyles.text}>
          Deleting your account is permanent. Your active listings are withdrawn and your personal details are
          removed.
        </Text>
        <Button
          fullWidth
          variant="outline"
          label="DELETE ACCOUNT"
          accessibilityLabel="Delete account"
          icon={<Ionicons name="trash-outline" size={18} color={Colors.errorLight} />}
          iconPosition="left"
          onPress={sheet.open}
          style={styles.delete}
          textStyle={styles.deleteLabel}
        />
      </Card>
      <DeleteAccountSheet key={sheet.number} visible={sheet.visible} onClose={sheet.close} />
    </View>
  );
}

const styles = StyleSheet.create({
  danger: { borderColor: Colors.errorAlpha30 },
  delete: { borderColor: Colors.error },
  deleteLabel: { color: Colors.errorLight },
});
