/*
 * Shows the verification category: business verification for dealer owners, a link for accepting
 * an invite for users who are neither dealers nor dealer staff, and address verification for
 * everyone. The address status is read from the session store, so the card changes from button to
 * checkmark when the stored user changes. The business card only reports the profile it is given;
 * changes are made on the screen it opens.
 */
import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { RowsCard } from '@/ui/RowsCard';
import { useSheet } from '@/ui/useSheet';
import { AddressVerificationSheet } from './AddressVerificationSheet';
import { isSoleTrader } from './accountForm';
import { CheckmarkRow } from './CheckmarkRow';
import { SectionHeader } from './SectionHeader';
import { SettingsRow } from './SettingsRow';
import type { DealerProfile } from './settingsApi';
import { settingsStyles } from './settingsStyles';
import { useSettingsRoles } from './useSettingsRoles';

export function VerificationSection({ dealerProfile }: { dealerProfile: DealerProfile | null | undefined }) {
  const navigation = useNavigation();
  const { isDealer, isDealerOwner, isDealerStaff } = useSettingsRoles();
  // The strict comparison counts a missing user or an unset flag as not verified, so the button is
  // offered in those cases.
  const isVerified = useAuthStore((state) => state.user?.isAddressVerified === true);
  const sheet = useSheet();

  // The sheet sits outside the verified/unverified branch, so it is not unmounted if the status
  // changes while it is open. Its `key` changes with `openCount`, which gives a later opening
  // fresh state.
  return (
    <View style={settingsStyles.category}>
      {isDealerOwner ? <BusinessVerification dealerProfile={dealerProfile} /> : null}
      {!isDealer && !isDealerStaff ? (
        <RowsCard>
          <SettingsRow
            icon="mail-outline"
            label="Have a dealer team invite? Accept it here"
            onPress={() => navigation.navigate('AcceptInvite')}
          />
        </RowsCard>
      ) : null}
      <Card padded style={settingsStyles.card}>
        <SectionHeader
          icon={isVerified ? 'shield-checkmark-outline' : 'shield-outline'}
          label="TRADER VERIFICATION"
        />
        {isVerified ? (
          <>
            <AppText>
              Your address is verified. Dealer KYC and other account verification checks are tracked
              separately.
            </AppText>
            <CheckmarkRow label="Address verified" />
          </>
        ) : (
          <>
            <AppText>
              Verify your address to complete this part of account verification. Other checks may still be
              required.
            </AppText>
            <Button fullWidth label="VERIFY ADDRESS" onPress={sheet.open} />
          </>
        )}
      </Card>
      <AddressVerificationSheet key={sheet.openCount} visible={sheet.visible} onClose={sheet.close} />
    </View>
  );
}

/**
 * The profile may be missing. The line with the legal type is then left out, while the explanation
 * and the button stay available.
 */
function BusinessVerification({ dealerProfile }: { dealerProfile: DealerProfile | null | undefined }) {
  const navigation = useNavigation();
  // Undefined when the profile, its `kyc` or the status is missing. The text then shows the legal
  // type alone, without a status part.
  const status = dealerProfile?.kyc?.status;
  // Drives both the button label and the `reverify` parameter, so the two cannot disagree.
  // Anything other than exactly "APPROVED", including no status, opens the screen with `reverify:
  // false`.
  const isApproved = status === 'APPROVED';
  // Worked out even without a profile, but shown only with one, so no legal type is claimed before
  // there is a profile.
  const legalType = isSoleTrader(dealerProfile) ? 'Sole Trader' : 'Registered Company';
  return (
    <Card padded style={settingsStyles.card}>
      <SectionHeader icon="shield-checkmark-outline" label="BUSINESS VERIFICATION" />
      {dealerProfile ? (
        <AppText kind="rowTitle">
          {status ? `Legal type: ${legalType} • Status: ${status}` : `Legal type: ${legalType}`}
        </AppText>
      ) : null}
      <AppText>
        Change your legal business type or update an application under review. If your £1 verification fee has
        already been paid, Velostra will not charge it again. An approved account stays verified until a
        different legal type is submitted; it then returns to Pending until the new identity is approved.
      </AppText>
      <Button
        fullWidth
        variant="outline"
        label={isApproved ? 'CHANGE BUSINESS TYPE / RE-VERIFY' : 'OPEN BUSINESS VERIFICATION'}
        onPress={() => navigation.navigate('DealerKYC', { reverify: isApproved })}
      />
    </Card>
  );
}
