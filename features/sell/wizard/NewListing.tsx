import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { AppState, StyleSheet } from 'react-native';
import { useSellWizardStore } from '@/data/sellDraftStore';
import type { VehicleValuation } from '@/features/sell/valuation/vehicleValuation';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Words } from '@/ui/Words';
import { openDraft } from './draft/openDraft';
import type { SellForm } from './form/sellForm';
import { WizardScreen } from './frame/WizardScreen';
import { createSellWizard, type SellWizard } from './sellWizard';
import { isReportingDamage } from './wizardMoves';

/** Keeps what stands in the form as the seller's draft, from the first answer to the way out. */
function useDraft(wizard: SellWizard, userId: string) {
  const navigation = useNavigation();
  const leave = useEffectEvent(() => navigation.goBack());
  useEffect(() => {
    let isOpen = true;
    let save: (() => void) | null = null;
    openDraft(wizard, { userId, isOpen: () => isOpen }).then(
      (opened) => {
        save = opened;
        if (!save && isOpen) leave();
      },
      (error) => console.warn('Unable to restore seller draft:', error),
    );
    // A phone may end an app that isn't in front, and a browser's page a moment after it was hidden.
    const subscription = AppState.addEventListener('change', () => save?.());
    return () => {
      isOpen = false;
      subscription.remove();
      save?.();
    };
  }, [wizard, userId]);
}

interface NewListingProps {
  userId: string;
  /** What is known of the vehicle and its sale. */
  form: SellForm;
  /** What it is worth, where the page before has asked already. */
  valuation?: VehicleValuation;
}

export function NewListing({ userId, form, valuation }: NewListingProps) {
  const navigation = useNavigation();
  const [wizard] = useState(() => createSellWizard(form, { valuation }));
  useDraft(wizard, userId);

  async function handleStartFresh() {
    if (wizard.getState().publishing || isReportingDamage(wizard)) return;
    const isSure = await confirm({
      title: 'Start a fresh listing?',
      message:
        'This clears the unsaved vehicle details, photos, pricing and auction settings from this form. Existing server-side drafts are not deleted.',
      action: 'Start Fresh',
      destructive: true,
    });
    if (!isSure) return;
    useSellWizardStore.getState().clearDraft();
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
      action={
        <Pressable
          role="button"
          aria-label="Start a fresh vehicle listing"
          onPress={handleStartFresh}
          style={styles.fresh}
        >
          <Ionicons name="refresh-outline" size={14} color={Colors.textMuted} />
          <Words kind="fact">START FRESH</Words>
        </Pressable>
      }
    />
  );
}

const styles = StyleSheet.create({
  fresh: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
});
