import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import type { SellStepName } from '@/features/sell/wizard/form/sellSteps';
import { goToStep } from '@/features/sell/wizard/stepNavigation';
import { useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';

interface ReviewSectionProps {
  title: string;
  /** The step that "Edit" opens. */
  step: SellStepName;
  children: ReactNode;
}

export function ReviewSection({ title, step, children }: ReviewSectionProps) {
  const wizard = useSellWizard();
  const publishing = useWizardState((state) => state.publishing);
  return (
    <SectionBox
      title={title}
      action={
        <Pressable
          role="button"
          aria-label={`Edit ${title}`}
          disabled={publishing}
          onPress={() => goToStep(wizard, step)}
          style={[styles.edit, publishing && styles.disabled]}
        >
          <Ionicons name="create-outline" size={16} color={Colors.errorLight} />
          <AppText kind="link">Edit</AppText>
        </Pressable>
      }
    >
      {children}
    </SectionBox>
  );
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.4 },
  edit: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6, marginVertical: -10 },
});
