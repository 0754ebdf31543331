import { StackActions, useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { AppState, StyleSheet } from 'react-native';
import { useSellWizardStore } from '@/features/sell/shared/sellDraftStore';
import type { VehicleValuation } from '@/features/sell/valuation/vehicleValuation';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { openDraft } from './draft/openDraft';
import { EMPTY_SELL_FORM } from './form/formValues';
import type { SellForm } from './form/sellForm';
import { WizardScreen } from './layout/WizardScreen';
import { createSellWizard, type SellWizard } from './sellWizard';
import { alertIfReportingDamage } from './stepNavigation';
import { useWizardState } from './useSellWizard';

interface DraftOptions {
  userId: string;
  isReopened: boolean;
  onReopen: () => void;
}

function useDraft(wizard: SellWizard, { userId, isReopened, onReopen }: DraftOptions) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const [isTakenOver, setIsTakenOver] = useState(false);
  // This screen may be rendered below another one, for example after a sign-in. Ask whether to resume the
  // draft only once this screen has been in focus.
  const [wasFocused, setWasFocused] = useState(isFocused);
  if (isFocused && !wasFocused) setWasFocused(true);
  const leave = useEffectEvent(() => navigation.goBack());
  const reopen = useEffectEvent(onReopen);
  useEffect(() => {
    if (!wasFocused) return;
    let isOpen = true;
    let save: (() => void) | null = null;
    const onTakenOver = () => isOpen && setIsTakenOver(true);
    openDraft(wizard, { userId, isOpen: () => isOpen, onTakenOver, isResumed: isReopened }).then(
      (opened) => {
        save = opened;
        if (!save && isOpen) leave();
      },
      (error) => console.warn('Unable to restore seller draft:', error),
    );
    // Save pending changes when the app goes to the background: the OS may end the app there, and a browser
    // may discard a hidden page.
    const subscription = AppState.addEventListener('change', () => save?.());
    return () => {
      isOpen = false;
      subscription.remove();
      save?.();
    };
  }, [wizard, userId, isReopened, wasFocused]);

  // Another form may have changed the draft, or `clearListingDraft` may have cleared it. Load it again when
  // the seller returns to this form.
  useEffect(() => {
    if (isTakenOver && isFocused) reopen();
  }, [isTakenOver, isFocused]);
}

interface NewListingProps {
  userId: string;
  /** The answers when the form first opens. Resuming a draft replaces them. */
  form: SellForm;
  /** A valuation that the previous screen has already loaded. */
  valuation?: VehicleValuation;
}

/** Several of these forms can be open in the navigation stack. Only one of them saves to the draft at a time. */
export function NewListing(props: NewListingProps) {
  const [formNumber, setFormNumber] = useState(0);
  return (
    <NewListingForm
      key={formNumber}
      {...props}
      isReopened={formNumber > 0}
      onReopen={() => setFormNumber(formNumber + 1)}
    />
  );
}

function NewListingForm({ form, valuation, ...draft }: NewListingProps & DraftOptions) {
  const navigation = useNavigation();
  // A reopened form loads the draft instead: the vehicle in `form` may have been listed or discarded since.
  const initialForm = draft.isReopened ? EMPTY_SELL_FORM : form;
  const [wizard] = useState(() => createSellWizard(initialForm, { valuation }));
  useDraft(wizard, draft);

  async function handleStartFresh() {
    if (alertIfReportingDamage(wizard)) return;
    const isConfirmed = await confirm({
      title: 'Start a fresh listing?',
      message:
        'This clears the unsaved vehicle details, photos, pricing and auction settings from this form. Existing server-side drafts are not deleted.',
      action: 'Start Fresh',
      destructive: true,
    });
    if (!isConfirmed) return;
    useSellWizardStore.getState().clearDraft();
    // `isDone` lets the form close without asking about photos that are still uploading.
    wizard.setState({ isDone: true });
    haptics.light();
    navigation.dispatch(StackActions.replace('SellCarFlow'));
  }

  function handleSaveDraftExit() {
    haptics.light();
    navigation.goBack();
  }

  return (
    <WizardScreen
      wizard={wizard}
      onSaveAndExit={handleSaveDraftExit}
      action={<StartFreshButton onPress={handleStartFresh} />}
    />
  );
}

function StartFreshButton({ onPress }: { onPress: () => void }) {
  const publishing = useWizardState((state) => state.publishing);
  return (
    <Pressable
      role="button"
      aria-label="Start a fresh vehicle listing"
      disabled={publishing}
      onPress={onPress}
      style={[styles.startFresh, publishing && styles.disabled]}
    >
      <Ionicons name="refresh-outline" size={14} color={Colors.textMuted} />
      <AppText kind="fact">START FRESH</AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.4 },
  startFresh: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
});
