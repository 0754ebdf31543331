/*
 * Lets a dealer edit the name, phone and address of the business, and shows whether the dealer
 * verification is approved. The form starts from the loaded profile; `save` trims the values,
 * sends them through the page actions and resets the form after a success. The busy state of these
 * actions locks the fields and shows on the save button. The verification part is independent of
 * the form and leaves the next step to the parent.
 */
import { useForm } from '@/core/loading/useForm';
import { usePageActions } from '@/core/loading/usePageActions';
import { type PartnerProfile, savePartnerBusiness } from '@/data/services/servicesApi';
import { ActionResult } from '@/ui/ActionResult';
import { Button } from '@/ui/Button';
import { FormField } from '@/ui/FormField';
import { FormLockContext } from '@/ui/formLock';
import { StatusNote } from '@/ui/StatusNote';
import { SetupPart } from './SetupSection';

interface BusinessProfileProps {
  dealer: NonNullable<PartnerProfile['dealerProfile']>;
  onSaved: () => Promise<void>;
  onVerifyDealer: () => void;
}

export function BusinessProfile({ dealer, onSaved, onVerifyDealer }: BusinessProfileProps) {
  // `save` doesn't call `onSaved` itself. It reaches the parent through these actions.
  const actions = usePageActions(onSaved);
  // Missing fields start as empty text, so `save` can call `trim` on each value.
  const form = useForm({
    initialValues: {
      companyName: dealer.companyName ?? '',
      phone: dealer.phone ?? '',
      businessAddress: dealer.businessAddress ?? '',
    },
    order: ['companyName', 'phone', 'businessAddress'],
  });

  async function save() {
    const { companyName, phone, businessAddress } = form.values;
    // A name of nothing but spaces counts as missing. Returning before `run` means that nothing is
    // sent.
    if (!companyName.trim()) return actions.setError('Business name required.');
    // An emptied phone or address is sent as empty text, not left out.
    const profile = {
      companyName: companyName.trim(),
      phone: phone.trim(),
      businessAddress: businessAddress.trim(),
    };
    const isSaved = await actions.run('save', () => savePartnerBusiness(profile), {
      successMessage: 'Business details saved.',
      errorMessage: 'Could not save business details.',
    });
    // After a failure the form isn't reset, so the typed values remain for another attempt.
    if (isSaved) form.reset();
  }

  return (
    <SetupPart title="Business profile">
      <FormLockContext value={actions.busy}>
        <FormField {...form.getFieldProps('companyName')} label="Business name" maxLength={500} />
        <FormField
          {...form.getFieldProps('phone')}
          label="Business phone"
          keyboardType="phone-pad"
          maxLength={500}
        />
        <FormField
          {...form.getFieldProps('businessAddress')}
          label="Registered business address"
          multiline
          maxLength={500}
        />
      </FormLockContext>
      <ActionResult {...actions} />
      <Button fullWidth label="Save business details" loading={actions.busy} onPress={save} />
      {dealer.isVerified ? (
        <StatusNote tone="good" icon="checkmark-circle" text="Dealer verification approved." />
      ) : (
        <>
          <StatusNote
            tone="waiting"
            icon="alert-circle-outline"
            text="Dealer verification is not complete. Existing records remain saved."
          />
          <Button fullWidth variant="outline" label="Continue dealer verification" onPress={onVerifyDealer} />
        </>
      )}
    </SetupPart>
  );
}
