import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { elevateAccount } from '@/core/session/accountApi';
import { useAuthStore } from '@/core/session/authStore';
import { alert, confirm } from '@/platform/dialog';
import { Card } from '@/ui/Card';
import { RowsCard } from '@/ui/RowsCard';
import { Words } from '@/ui/Words';
import { SectionHeader } from './SectionHeader';
import { SettingsRow } from './SettingsRow';
import type { SettingsCategory } from './settingsCategories';
import { settingsStyles } from './settingsStyles';
import { TitledText } from './TitledText';
import { useSettingsRoles } from './useSettingsRoles';

const questions = {
  BUYER: {
    title: 'Switch to Personal Account?',
    message:
      'Your dealer tools will be hidden until you switch back. Your business details and verification are kept.',
    action: 'Switch',
  },
  DEALER: {
    title: 'Create Partner Account?',
    message:
      'One business login with Dealer, Delivery, Inspection and Warranty add-ons. Finance providers must contact the team directly. Dealer features unlock after business verification.',
    action: 'Create',
  },
};

/** "Account type": private or business. */
export function AccountTypeSection({ onOpen }: { onOpen: (category: SettingsCategory) => void }) {
  const navigation = useNavigation();
  const { isDealer, isDealerOwner, isDealerStaff, isPartner } = useSettingsRoles();
  const switching = useAction({
    title: 'Could not change your account type',
    failure: 'Please try again.',
  });

  async function switchAccountType(newRole: 'BUYER' | 'DEALER') {
    if (!(await confirm(questions[newRole]))) return;
    const isSwitched = await switching.run(async () => {
      await elevateAccount(newRole);
      await useAuthStore.getState().initializeAuth();
      // Without the new profile the app would go on with the old account type. Trying again does no harm.
      const { accountRole } = useAuthStore.getState();
      if ((accountRole === 'dealer') !== (newRole === 'DEALER')) throw new Error();
    });
    if (!isSwitched) return;
    const { setRole, setPostLoginRedirect } = useAuthStore.getState();
    setRole(newRole === 'DEALER' ? 'dealer' : 'buyer');
    if (newRole === 'BUYER') {
      await alert({
        title: 'Account updated',
        message: 'Your account is now set up as a Personal Account.',
      });
    } else {
      // The partner agreement takes the place of every screen first.
      setPostLoginRedirect({ name: 'PartnerDashboard' });
    }
  }

  return (
    <View style={settingsStyles.category}>
      <Card padded style={settingsStyles.card}>
        <SectionHeader icon="settings-outline" label="ACCOUNT TYPE" />
        <TitledText
          title={isDealerStaff ? 'Dealer team member' : isDealer ? 'Partner Account' : 'Personal Account'}
          text="Personal accounts let individuals buy and sell vehicles. Partner accounts manage verified trade and business services. Changing your dashboard view does not change your verified account permissions."
        />
        {isDealerStaff ? (
          <Words kind="note">
            Business ownership, legal type and verification changes must be made by the dealership owner.
          </Words>
        ) : null}
      </Card>
      <RowsCard>
        {isPartner ? (
          <SettingsRow
            icon="document-text-outline"
            name="Review signed Business Partner Agreement"
            label="Business Partner Agreement & signature record"
            leadsOn={false}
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
            leadsOn={false}
            busy={switching.busy}
            onPress={() => switchAccountType('BUYER')}
          />
        ) : isDealerStaff ? null : (
          <SettingsRow
            icon="business-outline"
            label="Create Partner Account"
            busy={switching.busy}
            onPress={() => switchAccountType('DEALER')}
          />
        )}
      </RowsCard>
    </View>
  );
}
