import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SellStep } from '@/features/sell/wizard/form/sellSteps';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';

interface WizardStepperProps {
  steps: readonly SellStep[];
  /** The current step, counted from 0. */
  index: number;
  action?: ReactNode;
}

export function WizardStepper({ steps, index, action }: WizardStepperProps) {
  const summary = `Guided listing · Step ${index + 1} of ${steps.length} · ${steps[index]?.name}`;
  return (
    <View style={styles.stepper}>
      <View style={styles.summary}>
        <AppText kind="fact" style={styles.text}>
          {summary}
        </AppText>
        {action}
      </View>
      <View
        role="progressbar"
        aria-label="Listing progress"
        aria-valuemin={1}
        aria-valuemax={steps.length}
        aria-valuenow={index + 1}
        aria-valuetext={summary}
        style={styles.steps}
      >
        {steps.map(({ name, icon }, position) => {
          const isReached = position <= index;
          return (
            <View key={name} style={styles.step}>
              <View style={[styles.circle, isReached && styles.reached]}>
                <Ionicons name={icon} size={15} color={isReached ? Colors.onAccent : Colors.textMuted} />
              </View>
              <AppText
                kind="caption"
                numberOfLines={1}
                maxFontSizeMultiplier={1.2}
                style={[styles.label, isReached && styles.reachedLabel]}
              >
                {name}
              </AppText>
            </View>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  stepper: { gap: 2 },
  summary: { minHeight: 44, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 180 },
  steps: { flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center', gap: 4 },
  circle: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    backgroundColor: Colors.bgCard,
  },
  reached: { borderColor: Colors.accent, backgroundColor: Colors.accent },
  label: { letterSpacing: 0.3 },
  reachedLabel: { color: Colors.textPrimary },
});
