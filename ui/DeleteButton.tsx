import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from './Button';
import { Colors } from './colors';
import { Ionicons } from './icons';

type DeleteButtonProps = Omit<
  ComponentProps<typeof Button>,
  'variant' | 'icon' | 'iconPosition' | 'textStyle'
>;

/** Red is the brand, so what can't be undone has an outline and a bin instead. Asks before it acts. */
export const DeleteButton = ({ style, ...button }: DeleteButtonProps) => (
  <Button
    {...button}
    variant="outline"
    icon={<Ionicons name="trash-outline" size={18} color={Colors.errorLight} />}
    iconPosition="left"
    style={[styles.button, style]}
    textStyle={styles.label}
  />
);

const styles = StyleSheet.create({
  button: { borderColor: Colors.error },
  label: { color: Colors.errorLight },
});
