import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, View, type ViewInstance } from 'react-native';
import { SELL_FIELDS } from '@/features/sell/wizard/form/fieldTable';
import type { SellFieldName } from '@/features/sell/wizard/form/sellForm';
import { getAdjacentSteps, SELL_STEPS, type SellStepName } from '@/features/sell/wizard/form/sellSteps';
import { AuctionStep } from '@/features/sell/wizard/steps/AuctionStep';
import { DetailsStep } from '@/features/sell/wizard/steps/DetailsStep';
import { MediaStep } from '@/features/sell/wizard/steps/MediaStep';
import { PricingStep } from '@/features/sell/wizard/steps/PricingStep';
import { ReviewStep } from '@/features/sell/wizard/steps/ReviewStep';
import { useSellForm, useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';
import { useScrollLocked } from '@/features/vehicle/shared/damage/scrollLockStore';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { pageColumn } from '@/ui/pageColumn';
import { useKeyboardHeight } from '@/ui/useKeyboardHeight';
import { MissingFieldBanner } from './MissingFieldBanner';
import { StepGuide } from './StepGuide';
import { ScrollToFieldContext } from './scrollToField';
import { WizardFooter } from './WizardFooter';
import { WizardHeader } from './WizardHeader';
import { WizardStepper } from './WizardStepper';

const stepComponents: Record<SellStepName, () => ReactNode> = {
  DETAILS: DetailsStep,
  MEDIA: MediaStep,
  PRICING: PricingStep,
  AUCTION: AuctionStep,
  REVIEW: ReviewStep,
};

/** Time for a new step to be laid out before scrolling to one of its fields. */
const LAYOUT_DELAY_MS = 100;

interface WizardLayoutProps {
  onBack: () => void;
  onPublish: () => void;
  /** Only for new listings. */
  onSaveAndExit?: () => void;
  action?: ReactNode;
}

export function WizardLayout({ onBack, onPublish, onSaveAndExit, action }: WizardLayoutProps) {
  const wizard = useSellWizard();
  const currentStep = useWizardState((state) => state.currentStep);
  const notice = useWizardState((state) => state.missingFieldNotice);
  const publishing = useWizardState((state) => state.publishing);
  const listingType = useSellForm((form) => form.listingType);
  const isLocked = useScrollLocked();
  const isTyping = useKeyboardHeight() > 0;
  const scrollRef = useRef<ScrollViewInstance>(null);
  const contentRef = useRef<ViewInstance>(null);
  const { index, step } = getAdjacentSteps(listingType, currentStep);
  const Step = stepComponents[step.name];

  function scrollToMissingField(field: SellFieldName) {
    const fieldView = wizard.fieldViews.get(field);
    if (!fieldView || !contentRef.current) return;
    fieldView.measureLayout(contentRef.current, (_, y) =>
      scrollRef.current?.scrollTo({ y: Math.max(0, y - 12), animated: true }),
    );
  }

  function goToField(field: SellFieldName) {
    wizard.setState({ currentStep: SELL_FIELDS[field].step });
    setTimeout(() => scrollToMissingField(field), LAYOUT_DELAY_MS);
  }

  const showNotice = useEffectEvent(() => notice && scrollToMissingField(notice.field));
  useEffect(() => {
    const timer = setTimeout(showNotice, LAYOUT_DELAY_MS);
    return () => clearTimeout(timer);
  }, [notice]);

  return (
    <View style={styles.page}>
      <LinearGradient
        colors={[cardTint(Colors.accentAlpha05, Colors.bgPrimary), Colors.groundClear]}
        end={{ x: 1, y: 0.3 }}
        style={styles.glow}
      />
      <WizardHeader
        title={step.title}
        disabled={publishing}
        onBack={onBack}
        onSaveAndExit={index > 0 ? onSaveAndExit : undefined}
      />
      <FormScrollView
        // The new key mounts a new scroll view, so that each step starts at the top.
        key={step.name}
        ref={scrollRef}
        scrollEnabled={!isLocked}
        showsVerticalScrollIndicator={false}
      >
        <View ref={contentRef} style={styles.content}>
          <WizardStepper steps={SELL_STEPS[listingType]} index={index} action={action} />
          <StepGuide step={step} />
          <ScrollToFieldContext value={scrollToMissingField}>
            <Step />
          </ScrollToFieldContext>
        </View>
      </FormScrollView>
      <View style={pageColumn}>
        <MissingFieldBanner onPress={goToField} />
      </View>
      {isTyping ? null : <WizardFooter onBack={onBack} onPublish={onPublish} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  glow: StyleSheet.absoluteFill,
  // Lets the seller scroll the last fields clear of the floating assistant button.
  content: { gap: 16, padding: 16, paddingTop: 0, paddingBottom: 120 },
});
