/*
 * Edits the listing title and description and offers help with writing both. The title helper
 * builds its text on the spot from the form, whereas the description helper runs a generator store
 * obtained from the wizard and shows a busy state meanwhile. The generator also keeps the text it
 * replaced, so the seller can bring it back as long as the generated description is unedited.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useAction } from '@/core/loading/useAction';
import { useAuthStore } from '@/core/session/authStore';
import { FormTextField } from '@/features/sell/wizard/fields/FormTextField';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import { isCaravan } from '@/features/sell/wizard/form/vehicleValues';
import { useSellForm, useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { TextLink } from '@/ui/TextLink';
import { createDescriptionStore, getAutoTitle } from './listingTexts';

/**
 * Shown to all sellers; dealers see it after the longer dealer note.
 */
const REVIEW_NOTE = 'Please review all generated descriptions before publishing.';
const DEALER_NOTE =
  'Dealers: Quillo also adds your saved business introduction, general location and any warranty terms. To add missing details, open Settings → Business profile. Save your listing draft before leaving this form.';

/**
 * A locked title removes the title field and its auto-fill button together and shortens the
 * section heading. The description stays editable either way.
 */
export function DescriptionSection() {
  // Caravan listings may leave the description blank; for other vehicles the field is marked
  // required.
  const isOptional = useSellForm(isCaravan);
  const isDealer = useAuthStore(({ accountRole }) => accountRole === 'dealer');
  const isTitleLocked = isFieldLocked(useSellWizard(), 'title');
  return (
    <SectionBox title={isTitleLocked ? 'Description' : 'Listing Title & Description'}>
      {isTitleLocked ? null : (
        <View style={styles.text}>
          <FormTextField
            required
            name="title"
            label="LISTING TITLE"
            placeholder="e.g. BMW M4 Competition 2021"
          />
          <AutoTitleButton />
        </View>
      )}
      <View style={styles.text}>
        <FormTextField
          multiline
          required={!isOptional}
          name="description"
          label="DESCRIPTION"
          placeholder="Describe your vehicle for potential buyers..."
          autoCorrect
          style={styles.description}
        />
        <AutoDescriptionActions />
        <AppText kind="note">{isDealer ? `${DEALER_NOTE} ${REVIEW_NOTE}` : REVIEW_NOTE}</AppText>
      </View>
    </SectionBox>
  );
}

const sparkles = <Ionicons name="sparkles" size={16} color={Colors.textPrimary} />;

/**
 * Takes the form at the moment of the press through getForm, so the title reflects the latest
 * details. It goes in through fillIn, the wizard's route for values the seller did not type.
 */
function AutoTitleButton() {
  const wizard = useSellWizard();
  // Trimming means that a make or model of spaces alone keeps the button disabled.
  const hasMakeAndModel = useSellForm(({ make, model }) => make.trim() !== '' && model.trim() !== '');
  return (
    <Button
      size="sm"
      variant="outline"
      label="Auto-fill title"
      accessibilityLabel="Fill listing title from vehicle details"
      disabled={!hasMakeAndModel}
      style={styles.helper}
      icon={sparkles}
      iconPosition="left"
      onPress={() => wizard.fillIn({ title: getAutoTitle(wizard.getForm()) })}
    />
  );
}

/**
 * Unlike the title button, this one stays enabled without a make and model and explains the
 * problem when pressed.
 */
function AutoDescriptionActions() {
  const navigation = useNavigation();
  const wizard = useSellWizard();
  const generator = wizard.getStore(createDescriptionStore);
  const { replacedText } = useStore(generator);
  // True while the description still equals the last filled-in one. Editing a single character
  // makes them differ and hides the restore link, so restoring cannot overwrite the seller's
  // edits.
  const isGenerated = useWizardState(({ form, filledIn }) => form.description === filledIn.description);
  const { busy, run } = useAction({ title: 'Failed' });

  // Reads make and model on press, not on render. Blank or whitespace-only values lead to the
  // alert, and the generator is not started.
  function handleGenerateDescription() {
    const { make, model } = wizard.getForm();
    // Running through useAction drives the button's loading state. The navigation object is handed
    // on because the generator has no hooks of its own to get it from.
    if (make.trim() && model.trim()) void run(() => generator.generate(navigation));
    else void alert({ title: 'Incomplete', message: 'Enter Make & Model first.' });
  }

  return (
    <>
      <Button
        size="sm"
        variant="outline"
        label="AUTO GENERATE WITH AI"
        loading={busy}
        style={styles.helper}
        icon={sparkles}
        iconPosition="left"
        onPress={handleGenerateDescription}
      />
      {isGenerated && replacedText.trim() ? (
        <TextLink role="button" label="Bring back my own text" onPress={generator.restoreReplacedText} />
      ) : null}
    </>
  );
}

/**
 * Aligning the helpers to the start keeps the buttons as wide as their labels instead of
 * stretching across the section.
 */
const styles = StyleSheet.create({
  text: { gap: 10 },
  helper: { alignSelf: 'flex-start' },
  description: { minHeight: 120 },
});
