import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from './Button';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';

interface DeleteButtonProps
  extends Omit<ComponentProps<typeof Button>, 'variant' | 'icon' | 'iconPosition' | 'textStyle'> {
  icon?: IconName;
}

/**
 * For serious actions, such as deleting or cancelling something. The caller must ask for confirmation. Outlined,
 * because filled red is for the page's main action.
 */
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
