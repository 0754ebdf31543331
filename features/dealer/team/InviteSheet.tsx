/*
 * Shows a sheet for inviting someone to the dealership's team by email, with a chosen role. The
 * parent controls whether it's visible, while the sheet keeps the form and the state of the
 * request. A successful invitation closes the sheet, clears the form, tells the parent and then
 * shows a confirmation.
 */
import { View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { alert } from '@/platform/dialog';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { FieldLabel } from '@/ui/FieldLabel';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { TextField } from '@/ui/TextField';
import { type DealerStaffRole, inviteDealerStaff } from './dealerStaff';

const roles: { value: DealerStaffRole; label: string }[] = [
  { value: 'SALES_AGENT', label: 'Sales Agent' },
  { value: 'ADMIN', label: 'Admin' },
  { value: 'FINANCE_MANAGER', label: 'Finance' },
];

interface InviteSheetProps {
  visible: boolean;
  onClose: () => void;
  onInvited: () => void;
}

/** "Cancel" and a sent invitation clear the form. If the sheet is closed in another way, it keeps what was typed. */
export function InviteSheet({ visible, onClose, onInvited }: InviteSheetProps) {
  const sending = useAction({ title: 'Failed', fallbackMessage: 'Could not send invite.' });
  // The cast widens the role's type from the single starting value, so that the chips can set the
  // other roles.
  const { values, set, getFieldProps, validate, reset } = useForm({
    initialValues: { email: '', role: 'SALES_AGENT' as DealerStaffRole },
    rules: { email: (email) => (email.trim() ? null : 'Please enter an email address.') },
  });

  async function handleInvite() {
    if (!validate()) return;
    // Trimmed once, so the request and the confirmation name the same address.
    const email = values.email.trim();
    // If sending fails, the sheet stays open with the email and role still filled in, ready for
    // another try.
    if (!(await sending.run(() => inviteDealerStaff({ email, role: values.role })))) return;
    onClose();
    reset();
    onInvited();
    // Comes last because it's awaited: the parent has been told by then, and doesn't have to wait
    // for the dialog to be dismissed.
    await alert({ title: 'Invite Sent', message: `An invitation has been sent to ${email}.` });
  }

  return (
    <BottomSheet
      scroll
      avoidKeyboard
      title="Invite Team Member"
      visible={visible}
      busy={sending.busy}
      onClose={onClose}
      footer={
        <>
          <PrimaryCTA label="SEND INVITE" isLoading={sending.busy} onPress={handleInvite} />
          <Button
            fullWidth
            label="Cancel"
            variant="ghost"
            onPress={() => {
              onClose();
              reset();
            }}
          />
        </>
      }
    >
      <TextField
        label="EMAIL ADDRESS *"
        icon="mail-outline"
        placeholder="sam@harbourstreetcars.example"
        keyboardType="email-address"
        autoCapitalize="none"
        maxLength={254}
        {...getFieldProps('email')}
      />
      <View style={{ gap: 8 }}>
        <FieldLabel text="ROLE *" />
        <ChoiceChips label="Role" options={roles} chosen={values.role} onPress={(role) => set({ role })} />
      </View>
    </BottomSheet>
  );
}
