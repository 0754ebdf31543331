import { useRef, useState } from 'react';
import {
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { navigateToTarget, navigationRef } from '@/core/navigationRef';
import type { AccountRole, UserRole } from '@/core/session/accountMapping';
import { Colors } from '@/ui/colors';
import { FontFamily, FontSize, Radius } from '@/ui/tokens';
import { NativeTourVoice } from './NativeTourVoice';
import { TourButton } from './TourButton';
import { nativeTourDestination, nativeTourRouteMatches, type TourDestination } from './tourDestinations';
import { getGuidedWebsiteSteps } from './tourSteps';

interface Props {
  accountRole: AccountRole;
  isDealerStaff?: boolean;
  currentRoute: { name: string; params?: object } | undefined;
  onSkip: () => void;
  onComplete: () => void;
}

/** Returns to the tabs before opening another screen, so that the Back button doesn't lead through the whole tour. */
function openPage({ screen, params }: TourDestination) {
  if (navigationRef.isReady() && navigationRef.getCurrentRoute()?.name !== screen)
    navigateToTarget({ name: 'Tabs' });
  navigateToTarget({ name: screen, params });
}

export function TourPanel({ accountRole, isDealerStaff, currentRoute, onSkip, onComplete }: Props) {
  const [selectedIndex, setSelectedIndex] = useState(0);
  const [showsTopics, setShowsTopics] = useState(false);
  const scroller = useRef<ScrollViewInstance>(null);
  const { top, bottom } = useSafeAreaInsets();
  const { height } = useWindowDimensions();

  const steps = getGuidedWebsiteSteps({
    role: accountRole.toUpperCase() as UserRole,
    dealerProfile: accountRole === 'dealer' && !isDealerStaff ? {} : undefined,
  });
  // If the account role changes, there may be fewer steps.
  const index = Math.min(selectedIndex, steps.length - 1);
  const step = steps[index];
  if (!step) return null;
  const destination = nativeTourDestination(step.href, accountRole);
  const isInView = !step.href || nativeTourRouteMatches(destination, currentRoute);
  const isLast = index === steps.length - 1;

  function goToStep(next: number) {
    setSelectedIndex(next);
    setShowsTopics(false);
    scroller.current?.scrollTo({ y: 0, animated: false });
    const page = nativeTourDestination(steps[next]?.href, accountRole);
    if (page) openPage(page);
  }

  return (
    <View
      style={[styles.layer, { paddingTop: top + 8, paddingBottom: bottom + 8 }, !isInView && styles.opaque]}
    >
      <View aria-hidden style={[styles.frame, !isInView && styles.empty]} />
      <View accessibilityViewIsModal style={[styles.panel, { maxHeight: height * 0.65 }]}>
        <View style={styles.bar}>
          <Text style={styles.progress}>{`Website tour · ${index + 1} of ${steps.length}`}</Text>
          <TourButton title="Skip tour" onPress={onSkip} />
        </View>
        <ScrollView ref={scroller} style={styles.scroller} contentContainerStyle={styles.content}>
          <Text role="heading" style={styles.title}>
            {step.title}
          </Text>
          <Text style={styles.text}>{step.description}</Text>
          {!isInView && (
            <Text aria-live="polite" style={styles.text}>
              {destination
                ? 'The requested page is not in view yet. Check account access or retry this topic.'
                : 'This page is not available in the app yet.'}
              {' You can continue to the next topic.'}
            </Text>
          )}
          {!isInView && destination && (
            <View style={styles.buttons}>
              <TourButton title="Retry page" onPress={() => goToStep(index)} />
            </View>
          )}
          <NativeTourVoice text={`${step.title}. ${step.description}`} ready={isInView} />
          <View style={styles.buttons}>
            <TourButton title="Jump to a topic" onPress={() => setShowsTopics(!showsTopics)} />
            {showsTopics &&
              steps.map(({ id, title }, number) => (
                <TourButton key={id} title={`${number + 1}. ${title}`} onPress={() => goToStep(number)} />
              ))}
          </View>
        </ScrollView>
        <View style={styles.bar}>
          <TourButton title="Back" disabled={index === 0} onPress={() => goToStep(index - 1)} />
          <TourButton
            title={index === 0 ? 'Start tour' : isLast ? 'Finish tour' : 'Next'}
            onPress={isLast ? onComplete : () => goToStep(index + 1)}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, gap: 12, paddingHorizontal: 12, backgroundColor: Colors.blackAlpha55 },
  opaque: { backgroundColor: Colors.bgPrimary },
  frame: { flex: 1, borderRadius: 14, borderWidth: 3, borderColor: Colors.accent },
  empty: { borderWidth: 0 },
  panel: {
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    padding: 16,
    borderRadius: Radius.card,
    borderWidth: 1,
    borderColor: Colors.glassBorder,
    backgroundColor: Colors.bgPrimary,
  },
  // Aligns the buttons' labels, not their padding, with the text.
  buttons: { alignItems: 'flex-start', marginHorizontal: -12, marginVertical: -4 },
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: -12,
    marginVertical: -8,
  },
  progress: {
    flexShrink: 1,
    paddingLeft: 12,
    color: Colors.textSecondary,
    fontFamily: FontFamily.medium,
    fontSize: FontSize.base - 1,
  },
  scroller: { flexGrow: 0, marginHorizontal: -12, marginVertical: 8 },
  content: { gap: 8, paddingHorizontal: 12, paddingVertical: 4 },
  title: { color: Colors.textPrimary, fontFamily: FontFamily.bold, fontSize: FontSize.size22 },
  text: {
    color: Colors.textSecondary,
    fontFamily: FontFamily.regular,
    fontSize: FontSize.md,
    lineHeight: 24,
  },
});
