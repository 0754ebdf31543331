import { StyleSheet, View } from 'react-native';
import { getFieldError } from '@/features/sell/wizard/fieldErrors';
import { getAdjacentSteps } from '@/features/sell/wizard/form/sellSteps';
import { handleNext } from '@/features/sell/wizard/stepNavigation';
import { useSellForm, useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';
import { Button } from '@/ui/Button';
import { FooterBar } from '@/ui/FooterBar';

interface WizardFooterProps {
  onBack: () => void;
  onPublish: () => void;
}

export function WizardFooter({ onBack, onPublish }: WizardFooterProps) {
  const wizard = useSellWizard();
  const currentStep = useWizardState((state) => state.currentStep);
  const publishing = useWizardState((state) => state.publishing);
  const listingType = useSellForm((form) => form.listingType);
  // Disable the button while running uploads may still add the missing photos.
  const isAwaitingPhotos = useWizardState(
    (state) => state.currentStep === 'MEDIA' && state.mediaBusy && getFieldError(wizard, 'images') !== null,
  );
  const { previous, next } = getAdjacentSteps(listingType, currentStep);
  return (
    <FooterBar margin={16}>
      <View style={styles.buttons}>
        {previous ? (
          <Button
            variant="outline"
            label="BACK"
            icon="arrow-back"
            disabled={publishing}
            onPress={onBack}
            style={styles.back}
          />
        ) : null}
        {next ? (
          <Button
            label={next.nextLabel}
            icon="arrow-forward"
            iconPosition="right"
            disabled={isAwaitingPhotos}
            onPress={() => handleNext(wizard)}
            style={styles.main}
          />
        ) : (
          <Button
            variant="good"
            label={wizard.edited ? 'SAVE CHANGES' : 'PUBLISH LISTING'}
            icon="checkmark"
            iconPosition="right"
            loading={publishing}
            onPress={onPublish}
            style={styles.main}
          />
        )}
      </View>
    </FooterBar>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  // With the default padding, some labels would take two lines on small phones.
  back: { paddingHorizontal: 12 },
  main: { flexGrow: 1, flexBasis: 170, paddingHorizontal: 12 },
});
