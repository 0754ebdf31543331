import { Colors } from './colors';
import { IconButton } from './IconButton';
import { Ionicons } from './icons';
import { TextField, type TextFieldProps } from './TextField';

interface SearchFieldProps extends Omit<TextFieldProps, 'icon' | 'trailing' | 'value' | 'onChangeText'> {
  value: string;
  onChangeText: (text: string) => void;
  /** The button that empties the field was pressed, which a list that waits for "Search" can't tell from typing. */
  onClear?: () => void;
  /** A list that waits for "Search" is still narrowed: the button stays, also when the text was deleted by hand. */
  isApplied?: boolean;
}

/** A field that looks something up while it is typed. Its label is for screen readers: the placeholder says the same. */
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
