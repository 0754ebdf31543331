import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useAction } from '@/core/loading/useAction';
import { useAuthStore } from '@/core/session/authStore';
import { FormTextField } from '@/features/sell/wizard/fields/FormTextField';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import { isCaravan } from '@/features/sell/wizard/form/vehicleWords';
import { useSellForm, useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { TextLink } from '@/ui/TextLink';
import { createDescriptionStore, getAutoTitle } from './listingTexts';

const REVIEW = 'Please review all generated descriptions before publishing.';
const DEALERS =
  'Dealers: Quillo also adds your saved business introduction, general location and any warranty terms. To add missing details, open Settings → Business profile. Save your listing draft before leaving this form.';

/** What buyers read first. Both texts can be made of what is in the form. */
export function DescriptionSection() {
  const isOptional = useSellForm(isCaravan);
  const isDealer = useAuthStore(({ accountRole }) => accountRole === 'dealer');
  const hasTitle = isFieldLocked(useSellWizard(), 'title');
  return (
    <SectionBox title={hasTitle ? 'Description' : 'Listing Title & Description'}>
      {hasTitle ? null : (
        <View style={styles.text}>
          <FormTextField
            required
            name="title"
            label="LISTING TITLE"
            placeholder="e.g. BMW M4 Competition 2021"
          />
          <AutoTitle />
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
        <AutoDescription />
        <AppText kind="note">{isDealer ? `${DEALERS} ${REVIEW}` : REVIEW}</AppText>
      </View>
    </SectionBox>
  );
}

const sparkles = <Ionicons name="sparkles" size={16} color={Colors.textPrimary} />;

function AutoTitle() {
  const wizard = useSellWizard();
  const isKnown = useSellForm(({ make, model }) => make.trim() !== '' && model.trim() !== '');
  return (
    <Button
      size="sm"
      variant="outline"
      label="Auto-fill title"
      accessibilityLabel="Fill listing title from vehicle details"
      disabled={!isKnown}
      style={styles.helper}
      icon={sparkles}
      iconPosition="left"
      onPress={() => wizard.change({ title: getAutoTitle(wizard.getForm()) })}
    />
  );
}

function AutoDescription() {
  const navigation = useNavigation();
  const wizard = useSellWizard();
  const writer = wizard.part(createDescriptionStore);
  const { replaced } = useStore(writer);
  const isWritten = useWizardState(({ form, filledIn }) => form.description === filledIn.description);
  const { busy, run } = useAction({ title: 'Failed' });

  function handleGenerateDescription() {
    const { make, model } = wizard.getForm();
    if (make.trim() && model.trim()) void run(() => writer.write(navigation));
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
      {isWritten && replaced.trim() ? (
        <TextLink role="button" label="Bring back my own text" onPress={writer.takeBack} />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  text: { gap: 10 },
  helper: { alignSelf: 'flex-start' },
  description: { minHeight: 120 },
});
