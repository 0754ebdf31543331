/*
 * Collects the business details of a new dealership, saves them and moves the user on to
 * verification. `useForm` holds the values and `useAction` runs the save, supplying the busy state
 * and error that the page shows. "CONTINUE" validates the form, asks service providers to confirm,
 * gives the account the dealer role if it lacks it, saves the profile and opens "DealerKYC". The
 * business type shapes the whole form: it sets the name's label and error, shows or hides the
 * company numbers, and is passed to the next screen.
 */
import { useNavigation } from '@react-navigation/native';
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { elevateAccount } from '@/core/session/accountApi';
import { useAuthStore } from '@/core/session/authStore';
import { continueAsDealer } from '@/data/dealership/continueAsDealer';
import type { DealerBusinessType } from '@/data/dealership/dealerKyc';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { confirmPartnerAccount } from '@/features/account/shared/confirmPartnerAccount';
import { BusinessTypeChoice } from '@/features/dealer/BusinessTypeChoice';
import { Page } from '@/navigation/layouts/Page';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FieldLabel } from '@/ui/FieldLabel';
import { FooterBar } from '@/ui/FooterBar';
import { FormScrollView } from '@/ui/FormScrollView';
import { FormLockContext } from '@/ui/formLock';
import { PageHeading } from '@/ui/PageHeading';
import { SwitchRow } from '@/ui/SwitchRow';
import { TextField } from '@/ui/TextField';
import { type NewDealership, saveNewDealership } from './dealerProfile';
import type { DealerOnboardingState } from './resumeDealerOnboarding';
import { Steps } from './Steps';

/**
 * `as const` keeps each name as a literal key of the form's values, so `values[name]` is known to
 * be a boolean. A name without a matching boolean field would fail to compile where the switches
 * are rendered.
 */
const serviceSwitches = [
  ['financeOffered', 'Finance badge'],
  ['warrantyOffered', 'Warranty badge'],
  ['deliveryServicesEnabled', 'Collection, delivery and recovery'],
  ['inspectionServicesEnabled', 'Vehicle inspection'],
] as const;

export function BusinessForm({ savedDetails }: { savedDetails: DealerOnboardingState }) {
  const navigation = useNavigation();
  const { showToast } = use(GlobalToastContext);
  const saving = useAction({ fallbackMessage: 'Please check your details and try again.' });
  // Only the name and phone can come from an existing account, and both are empty for accounts
  // that aren't service providers. All four services start on, as the note above the switches
  // tells the user. If they are left untouched, all four are saved as offered.
  const initialValues: NewDealership = {
    businessType: 'PRIVATE_LIMITED',
    companyName: savedDetails.businessName,
    registrationNumber: '',
    vatNumber: '',
    businessAddress: '',
    phone: savedDetails.phone,
    description: '',
    financeOffered: true,
    warrantyOffered: true,
    deliveryServicesEnabled: true,
    inspectionServicesEnabled: true,
  };
  const { values, set, getFieldProps, validate } = useForm({
    initialValues: initialValues,
    rules: {
      // The name is the only field with a rule, so the others may be left blank. A name of spaces
      // alone counts as missing. The message follows the business type: a blank name gives
      // "Company name is required" for a private limited company and "Trading name is required"
      // for a sole trader.
      companyName: (name, { businessType }) =>
        name.trim()
          ? null
          : businessType === 'PRIVATE_LIMITED'
            ? 'Company name is required'
            : 'Trading name is required',
    },
    order: ['companyName', 'registrationNumber', 'vatNumber', 'businessAddress', 'phone', 'description'],
    // An edit clears the error of the last attempt, so the banner doesn't describe details that
    // have since changed.
    onChange: () => saving.setError(null),
  });
  const { businessType } = values;
  const isCompany = businessType === 'PRIVATE_LIMITED';

  // The company number fields are hidden for sole traders, so their text is cleared with the
  // choice. For example, typing "12345678", choosing sole trader and then going back to a company
  // shows an empty field. For any other choice the spread of `false` adds nothing, and the numbers
  // stay as they are.
  const chooseBusinessType = (chosen: DealerBusinessType) =>
    set({
      businessType: chosen,
      ...(chosen === 'SOLE_PROPRIETORSHIP' && { registrationNumber: '', vatNumber: '' }),
    });

  // Validation comes first, so a service provider isn't asked to confirm a form that can't be
  // sent. The role is read from the store at the time of the press, not from the last render.
  async function handleContinue() {
    if (!validate()) return;
    const isProvider = useAuthStore.getState().accountRole === 'contractor';
    // Service providers must agree before anything is sent. If they decline, the role and the
    // profile are left as they were, and the form keeps its values.
    if (isProvider && !(await confirmPartnerAccount())) return;
    void saving.run(async () => {
      // Read once, before the role can change, and used for all three decisions below. Reading it
      // again at the end could give "dealer" for an account that has just been upgraded, and the
      // next screen would be opened twice.
      const isDealer = useAuthStore.getState().accountRole === 'dealer';
      if (!isDealer) await elevateAccount('DEALER');
      // Saved before `continueAsDealer`, which leaves this screen. If saving fails, the steps
      // after it are skipped, so the user stays on the form with an error and can try again.
      await saveNewDealership(values);
      // `continueAsDealer` reloads the account with its new role, and opens the next screen.
      if (!isDealer) await continueAsDealer({ name: 'DealerKYC', params: { businessType } });
      showToast('Business details saved — let’s verify your account', 'success');
      // Accounts that already had the dealer role skip `continueAsDealer`, so they need this
      // navigation. Both paths pass on the business type.
      if (isDealer) navigation.navigate('DealerKYC', { businessType });
    });
  }

  // The lock covers the sections with inputs, so the details can't be edited while they are being
  // sent. The footer stays outside it, as its button shows progress through its own `loading`
  // prop. The error banner is in the footer too, so it doesn't scroll away with the form.
  return (
    <Page>
      <FormScrollView contentContainerStyle={styles.content}>
        <PageHeading eyebrow="DEALER PRO" title="Set up your dealership" />
        <Steps />
        <FormLockContext value={saving.busy}>
          <View style={styles.section}>
            <AppText kind="sectionCapitals">Business details</AppText>
            <View style={styles.choice}>
              <FieldLabel text="BUSINESS TYPE" />
              <BusinessTypeChoice
                chosen={businessType}
                onChoose={chooseBusinessType}
                soleTraderNote="No Companies House or VAT details are required. We will verify you using your identity and proof of address."
              />
            </View>
            <TextField
              label={isCompany ? 'COMPANY / TRADING NAME' : 'TRADING NAME'}
              icon="business-outline"
              placeholder="e.g. Harbour Street Cars Ltd"
              maxLength={200}
              {...getFieldProps('companyName')}
            />
            {isCompany ? (
              <>
                {/* Some company numbers begin with letters, such as those of Scottish companies. */}
                <TextField
                  label="COMPANIES HOUSE REG"
                  icon="document-outline"
                  placeholder="e.g. 12345678"
                  autoCapitalize="characters"
                  maxLength={20}
                  {...getFieldProps('registrationNumber')}
                />
                <TextField
                  label="VAT NUMBER (IF REGISTERED)"
                  icon="document-text-outline"
                  placeholder="e.g. GB 123 456 789"
                  autoCapitalize="characters"
                  maxLength={40}
                  {...getFieldProps('vatNumber')}
                />
              </>
            ) : null}
            <TextField
              label="BUSINESS ADDRESS"
              icon="location-outline"
              placeholder="e.g. 12 Harbour Street, Whitby YO21 1DN"
              maxLength={300}
              {...getFieldProps('businessAddress')}
            />
            <TextField
              label="BUSINESS PHONE"
              icon="call-outline"
              placeholder="e.g. +44 20 7946 0123"
              keyboardType="phone-pad"
              maxLength={30}
              {...getFieldProps('phone')}
            />
          </View>
          <View style={styles.section}>
            <AppText kind="sectionCapitals">Optional business introduction & sales services</AppText>
            <AppText>
              Quillo can add these dealer details to vehicle descriptions. You can skip this section and
              complete it later under Settings → Business Profile.
            </AppText>
            <TextField
              multiline
              label="ABOUT YOUR BUSINESS"
              placeholder="Introduce your dealership and how you help buyers."
              maxLength={2000}
              {...getFieldProps('description')}
            />
            <AppText kind="note">
              Your own-listing badges and service preferences start on. Switch off anything you do not offer.
              Paid jobs remain locked until business KYC, the £1 verification fee, payout setup and service
              checks are complete.
            </AppText>
            <View>
              {serviceSwitches.map(([name, label]) => (
                <SwitchRow
                  key={name}
                  label={label}
                  value={values[name]}
                  onChange={(isOn) => set({ [name]: isOn })}
                />
              ))}
            </View>
          </View>
        </FormLockContext>
      </FormScrollView>
      <FooterBar avoidsFloatingButton={saving.error !== null}>
        {saving.error ? <ErrorBanner message={saving.error} /> : null}
        <Button
          fullWidth
          size="lg"
          label="CONTINUE"
          icon="arrow-forward"
          iconPosition="right"
          loading={saving.busy}
          onPress={handleContinue}
        />
      </FooterBar>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { gap: 28, padding: 20, paddingBottom: 120 },
  section: { gap: 16 },
  choice: { gap: 8 },
});
