import { Colors } from './colors';
import { IconButton } from './IconButton';
import { Ionicons } from './icons';
import { TextField, type TextFieldProps } from './TextField';

interface SearchFieldProps extends Omit<TextFieldProps, 'icon' | 'trailing' | 'value' | 'onChangeText'> {
  value: string;
  onChangeText: (text: string) => void;
  /** Called by the Clear button. Needed if the list only searches when the user submits the text. */
  onClear?: () => void;
  /** Whether the list shows the results of a search. The Clear button then stays, even if the text was deleted. */
  isApplied?: boolean;
}

/** By default, `label` is only for screen readers, so set a `placeholder` as well. */
export const SearchField = ({ value, onChangeText, onClear, isApplied, ...field }: SearchFieldProps) => (
  <TextField
    hasHiddenLabel
    autoCapitalize="none"
    returnKeyType="search"
    {...field}
    value={value}
    onChangeText={onChangeText}
    icon="search-outline"
    trailing={
      value || isApplied ? (
        <IconButton
          accessibilityLabel="Clear search"
          onPress={() => {
            onChangeText('');
            onClear?.();
          }}
          icon={<Ionicons name="close-circle" size={18} color={Colors.textMuted} />}
        />
      ) : undefined
    }
  />
);
