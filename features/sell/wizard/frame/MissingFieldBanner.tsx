/*
 * Shows a tappable banner about a missing answer and passes the field to `onPress`, which decides
 * how to get there. The wizard's state holds the notice, and `faultOf` decides whether it still
 * applies. The banner only hides itself and leaves the notice in place.
 */
import { StyleSheet } from 'react-native';
import { faultOf } from '@/features/sell/wizard/faults';
import { SELL_FIELDS } from '@/features/sell/wizard/form/fieldTable';
import type { SellFieldName } from '@/features/sell/wizard/form/sellForm';
import { useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { CORNER } from '@/ui/FootBar';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';

/** Says what is missing and leads there. It goes as soon as the field is right. */
export function MissingFieldBanner({ onPress }: { onPress: (field: SellFieldName) => void }) {
  const wizard = useSellWizard();
  const notice = useWizardState(({ missingFieldNotice }) => missingFieldNotice);
  // The notice can outlast the fault, so the field is tested afresh. If it becomes invalid again
  // while the notice remains, the banner returns.
  const isMissing = useWizardState(() => notice !== null && faultOf(wizard, notice.field) !== null);
  // Must follow both hooks, since React needs the same hooks in the same order on every render.
  if (!notice || !isMissing) return null;
  const { name, why } = SELL_FIELDS[notice.field];
  return (
    <Pressable
      role="button"
      aria-label={`Go to missing field: ${name ?? notice.field}`}
      onPress={() => onPress(notice.field)}
      style={styles.banner}
    >
      <Words kind="fault" maxFontSizeMultiplier={1.4}>{`${notice.message} · Tap to go to this field`}</Words>
      <Words kind="note" maxFontSizeMultiplier={1.4}>
        {why ?? 'Complete this information to continue.'}
      </Words>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  banner: {
    gap: 2,
    marginLeft: 16,
    marginRight: CORNER,
    marginBottom: 10,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: Colors.error,
    borderRadius: Radius.inline,
    backgroundColor: cardTint(Colors.errorAlpha10, Colors.bgPrimary),
  },
});
