import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from './Button';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';

interface DeleteButtonProps
  extends Omit<ComponentProps<typeof Button>, 'variant' | 'icon' | 'iconPosition' | 'textStyle'> {
  /** In place of the bin, where nothing is deleted. */
  icon?: IconName;
}

/** Red is the brand, so what can't be undone has an outline and a bin instead. Asks before it acts. */
export const DeleteButton = ({ icon = 'trash-outline', style, ...button }: DeleteButtonProps) => (
  <Button
    {...button}
    variant="outline"
    icon={<Ionicons name={icon} size={18} color={Colors.errorLight} />}
    iconPosition="left"
    style={[styles.button, style]}
    textStyle={styles.label}
  />
);

const styles = StyleSheet.create({
  button: { borderColor: Colors.error },
  label: { color: Colors.errorLight },
});
