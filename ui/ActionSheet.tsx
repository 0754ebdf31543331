import { AppText } from './AppText';
import { BottomSheet } from './BottomSheet';
import { Button } from './Button';
import { DeleteButton } from './DeleteButton';
import type { IconName } from './icons';

/** Lets the sheet close before the action runs. */
const CLOSE_ANIMATION_MS = 350;

export interface SheetAction {
  label: string;
  icon?: IconName;
  /** Shows a `DeleteButton`. `onPress` must ask for confirmation itself. */
  destructive?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

interface ActionSheetProps {
  visible: boolean;
  title: string;
  message?: string;
  actions: readonly SheetAction[];
  cancelLabel?: string;
  onClose: () => void;
}

/** For a choice of actions. Unlike a dialog on Android, it can have more than three buttons. */
export function ActionSheet({
  visible,
  title,
  message,
  actions,
  cancelLabel = 'Cancel',
  onClose,
}: ActionSheetProps) {
  return (
    <BottomSheet scroll visible={visible} title={title} onClose={onClose}>
      {message ? <AppText>{message}</AppText> : null}
      {actions.map(({ label, icon, destructive, disabled, onPress }) => {
        const action = {
          fullWidth: true,
          label,
          disabled,
          onPress() {
            onClose();
            setTimeout(onPress, CLOSE_ANIMATION_MS);
          },
        };
        return destructive ? (
          <DeleteButton key={label} icon={icon} {...action} />
        ) : (
          <Button key={label} {...action} variant="outline" icon={icon} />
        );
      })}
      <Button fullWidth variant="ghost" label={cancelLabel} onPress={onClose} />
    </BottomSheet>
  );
}
