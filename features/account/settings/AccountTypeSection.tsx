/*
 * Shows what type of account the user has and offers the actions open to that role. Role flags
 * pick the title, the staff note and the rows, so the two cards change together when the roles
 * change. Rows leave the section in three ways: through navigation, through the parent's callback,
 * or by starting an account type switch.
 */
import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { RowsCard } from '@/ui/RowsCard';
import { SectionHeader } from './SectionHeader';
import { SettingsRow } from './SettingsRow';
import type { SettingsCategory } from './settingsCategories';
import { settingsStyles } from './settingsStyles';
import { TitledText } from './TitledText';
import { useAccountTypeSwitch } from './useAccountTypeSwitch';
import { useSettingsRoles } from './useSettingsRoles';

/**
 * `onOpen` hands a settings category to the parent, which decides how to show it. Only the
 * verification row uses it; the agreement row navigates to its own screen instead.
 */
export function AccountTypeSection({ onOpen }: { onOpen: (category: SettingsCategory) => void }) {
  const navigation = useNavigation();
  // Staff is tested before dealer in the title, so someone with both flags reads "Dealer team
  // member" and not "Partner Account". `isPartner` is checked on its own and affects only the
  // agreement row.
  const { isDealer, isDealerOwner, isDealerStaff, isPartner } = useSettingsRoles();
  // Both switch rows share this busy flag, which works because at most one of them is rendered:
  // owners get the switch to 'BUYER', staff get neither, and everyone else gets the switch to
  // 'DEALER'.
  const { busy, switchAccountType } = useAccountTypeSwitch();

  return (
    <View style={settingsStyles.category}>
      <Card padded style={settingsStyles.card}>
        <SectionHeader icon="settings-outline" label="ACCOUNT TYPE" />
        <TitledText
          title={isDealerStaff ? 'Dealer team member' : isDealer ? 'Partner Account' : 'Personal Account'}
          text="Personal accounts let individuals buy and sell vehicles. Partner accounts manage verified trade and business services. Changing your dashboard view does not change your verified account permissions."
        />
        {isDealerStaff ? (
          <AppText kind="note">
            Business ownership, legal type and verification changes must be made by the dealership owner.
          </AppText>
        ) : null}
      </Card>
      <RowsCard>
        {isPartner ? (
          <SettingsRow
            icon="document-text-outline"
            accessibilityLabel="Review signed Business Partner Agreement"
            label="Business Partner Agreement & signature record"
            hasChevron={false}
            onPress={() => navigation.navigate('PartnerAgreementInfo')}
          />
        ) : null}
        {isDealerOwner ? (
          <SettingsRow
            icon="shield-checkmark-outline"
            label="Review business verification"
            onPress={() => onOpen('verification')}
          />
        ) : null}
        {isDealerOwner ? (
          <SettingsRow
            icon="swap-horizontal-outline"
            label="Switch to Personal Account"
            hasChevron={false}
            busy={busy}
            onPress={() => switchAccountType('BUYER')}
          />
        ) : isDealerStaff ? null : (
          <SettingsRow
            icon="business-outline"
            label="Create Partner Account"
            busy={busy}
            onPress={() => switchAccountType('DEALER')}
          />
        )}
      </RowsCard>
    </View>
  );
}
