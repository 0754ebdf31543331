/*
 * Lets a provider declare which business is responsible for a service, if the service requires it.
 * The verification record is loaded first and decides between the form and a short note. The form
 * is prefilled from an earlier declaration or from the dealership, and saving needs complete
 * details plus both confirmations. The record returned by the server then replaces the loaded one,
 * without a second request from here.
 */
import { useState } from 'react';
import { useForm } from '@/core/loading/useForm';
import { usePageActions } from '@/core/loading/usePageActions';
import type { ServiceCapability } from '@/data/services/serviceRecords';
import type { PartnerProfile } from '@/data/services/servicesApi';
import { ActionResult } from '@/ui/ActionResult';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FormField } from '@/ui/FormField';
import { FormLockContext } from '@/ui/formLock';
import { StatusNote } from '@/ui/StatusNote';
import { SwitchRow } from '@/ui/SwitchRow';
import { LoadedSection } from './LoadedSection';
import { useCapabilityVerification } from './useCapabilityVerification';
import { type CapabilityVerification, submitProviderDeclaration } from './verificationApi';

interface ServiceDeclarationProps {
  capability: ServiceCapability;
  /** The dealership's details are the default values of the first declaration. */
  dealer?: PartnerProfile['dealerProfile'];
  isShown: boolean;
  onSaved: () => Promise<void>;
}

/** Declares which business is responsible for a service. */
export function ServiceDeclaration({ capability, dealer, isShown, onSaved }: ServiceDeclarationProps) {
  // `mismatch` is the message for a record that doesn't belong to this capability.
  const load = useCapabilityVerification(capability, isShown, {
    fallbackMessage: 'Could not load declaration.',
    mismatch: 'Incorrect service verification record.',
  });
  return (
    <LoadedSection load={load} label="Loading declaration">
      {({ verification }) =>
        verification.declarationRequired ? (
          <DeclarationForm
            capabilityId={capability.id}
            verification={verification}
            dealer={dealer}
            onSent={(saved) => void load.updateOptimistically(() => saved)}
            onSaved={onSaved}
          />
        ) : (
          <AppText kind="note">No declaration required for this service.</AppText>
        )
      }
    </LoadedSection>
  );
}

/**
 * Takes just the `verification` part of the record, while `onSent` gets the whole record, because
 * that is what the loader stores.
 */
interface DeclarationFormProps
  extends Pick<ServiceDeclarationProps, 'dealer' | 'onSaved'>,
    Pick<CapabilityVerification, 'verification'> {
  capabilityId: string;
  onSent: (saved: CapabilityVerification) => void;
}

/**
 * `declarationCurrent` only controls the note above the form. The form stays editable, so a
 * current declaration can be replaced when details change.
 */
function DeclarationForm({ capabilityId, verification, dealer, onSent, onSaved }: DeclarationFormProps) {
  const { declaration, declarationCurrent } = verification;
  // Kept outside the form values because it isn't sent. It starts as false even if a declaration
  // exists, so each save needs a new confirmation.
  const [isAccepted, setAccepted] = useState(false);
  const actions = usePageActions(onSaved);
  // Each field falls back separately: the declared value, then the dealership's, then an empty
  // one. As `??` skips only null and undefined, a declared empty string is kept. Registration has
  // no dealership default and starts as false unless already declared.
  const form = useForm({
    initialValues: {
      businessName: declaration?.businessName ?? dealer?.companyName ?? '',
      businessAddress: declaration?.businessAddress ?? dealer?.businessAddress ?? '',
      phone: declaration?.phone ?? dealer?.phone ?? '',
      registeredBusiness: declaration?.registeredBusiness ?? false,
    },
    order: ['businessName', 'businessAddress', 'phone'],
  });
  const { businessName, businessAddress, phone, registeredBusiness } = form.values;
  // Text of spaces alone trims to an empty string and counts as missing, so a phone of "  " keeps
  // the save button disabled.
  const isComplete = [businessName, businessAddress, phone].every((text) => text.trim());

  // Runs inside `actions.run`. If the request fails, the lines after it are skipped, so the input
  // and the acceptance remain for another try.
  async function send() {
    onSent(await submitProviderDeclaration(capabilityId, form.values));
    form.reset();
    // `form.reset` doesn't cover this state, so it is cleared separately. This disables the save
    // button until the user accepts again.
    setAccepted(false);
  }
  const save = () =>
    actions.run('save', send, {
      successMessage: 'Declaration saved to this existing service application.',
      errorMessage: 'Could not save declaration.',
    });

  return (
    <>
      {declarationCurrent && !actions.notice ? (
        <StatusNote
          tone="good"
          icon="checkmark-circle"
          text="Declaration already saved. Update only if business details change."
        />
      ) : null}
      <FormLockContext value={actions.busy}>
        <FormField {...form.getFieldProps('businessName')} label="Declaration trading name" maxLength={500} />
        <FormField
          {...form.getFieldProps('businessAddress')}
          label="Declaration address"
          multiline
          maxLength={500}
        />
        <FormField
          {...form.getFieldProps('phone')}
          label="Declaration phone"
          keyboardType="phone-pad"
          maxLength={500}
        />
        <SwitchRow
          accessibilityLabel="Business registered"
          label="My business is registered, including a registered sole trader."
          value={registeredBusiness}
          onChange={(value) => form.set({ registeredBusiness: value })}
        />
        <SwitchRow
          accessibilityLabel="Accept service declaration"
          label="I confirm these details and accept responsibility for work undertaken."
          value={isAccepted}
          onChange={setAccepted}
        />
      </FormLockContext>
      <ActionResult {...actions} />
      <Button
        fullWidth
        label="Save declaration"
        loading={actions.busy}
        disabled={!isComplete || !registeredBusiness || !isAccepted}
        onPress={save}
      />
    </>
  );
}
