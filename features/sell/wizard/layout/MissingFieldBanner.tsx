import { StyleSheet } from 'react-native';
import { getFieldError } from '@/features/sell/wizard/fieldErrors';
import { SELL_FIELDS } from '@/features/sell/wizard/form/fieldTable';
import type { SellFieldName } from '@/features/sell/wizard/form/sellForm';
import { useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { useFloatingButtonMargin } from '@/ui/FooterBar';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';

const MARGIN = 16;

export function MissingFieldBanner({ onPress }: { onPress: (field: SellFieldName) => void }) {
  const wizard = useSellWizard();
  const marginRight = useFloatingButtonMargin(MARGIN);
  const notice = useWizardState(({ missingFieldNotice }) => missingFieldNotice);
  const isMissing = useWizardState(() => notice !== null && getFieldError(wizard, notice.field) !== null);
  if (!notice || !isMissing) return null;
  const { label, reason } = SELL_FIELDS[notice.field];
  return (
    <Pressable
      role="button"
      aria-label={`Go to missing field: ${label ?? notice.field}`}
      onPress={() => onPress(notice.field)}
      style={[styles.banner, { marginRight }]}
    >
      <AppText
        kind="error"
        maxFontSizeMultiplier={1.4}
      >{`${notice.message} · Tap to go to this field`}</AppText>
      <AppText kind="note" maxFontSizeMultiplier={1.4}>
        {reason ?? 'Complete this information to continue.'}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  banner: {
    gap: 2,
    marginLeft: MARGIN,
    marginBottom: 10,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: Colors.error,
    borderRadius: Radius.inline,
    backgroundColor: cardTint(Colors.errorAlpha10, Colors.bgPrimary),
  },
});
