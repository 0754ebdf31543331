import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/ui/Button';
import { SideBySide } from '@/ui/SideBySide';

type OfferButton = Pick<
  ComponentProps<typeof Button>,
  'label' | 'variant' | 'icon' | 'loading' | 'disabled' | 'onPress'
>;

interface OfferActionsProps {
  /** The offer's vehicle or buyer, for screen readers: several cards have the same buttons. */
  accessibilityHint: string;
  disabled?: boolean;
  buttons: (OfferButton | false | undefined)[];
}

export const OfferActions = ({ accessibilityHint, disabled = false, buttons }: OfferActionsProps) => (
  <SideBySide minWidth={72} style={styles.row}>
    {buttons.map((button) =>
      button ? (
        <Button
          key={button.label}
          size="sm"
          fullWidth
          iconPosition="left"
          {...button}
          accessibilityHint={accessibilityHint}
          disabled={disabled || button.disabled}
          style={styles.button}
        />
      ) : null,
    )}
  </SideBySide>
);

const styles = StyleSheet.create({
  row: { gap: 8 },
  // Makes buttons next to each other equally high, even if only one label takes two lines.
  button: { flexGrow: 1, paddingHorizontal: 6 },
});
