import { AppText } from './AppText';
import { BottomSheet } from './BottomSheet';
import { Button } from './Button';
import { DeleteButton } from './DeleteButton';
import type { IconName } from './icons';

/** A question that opens while the sheet still leaves would leave with it. */
const CLOSE_ANIMATION_MS = 350;

export interface SheetAction {
  label: string;
  icon?: IconName;
  /** Takes something away for good: ask once more before doing it. */
  destructive?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

interface ActionSheetProps {
  visible: boolean;
  title: string;
  message?: string;
  /** Any number of them, unlike in a dialog. */
  actions: readonly SheetAction[];
  /** Says that the person does nothing of it. */
  cancelLabel?: string;
  onClose: () => void;
}

/** What can be done with a record. The sheet has gone when the action runs. */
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
