import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { normalizeOption } from '@/core/searchText';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { TextField } from '@/ui/TextField';
import { FontFamily } from '@/ui/tokens';

interface PickerSheetProps {
  visible: boolean;
  title: string;
  options: readonly string[];
  value: string;
  maxLength?: number;
  onChoose: (text: string) => void;
  onClose: () => void;
}

/**
 * Returns the options that contain the search text. `customOption` is that text, or `null` if it is empty or
 * equals an option. Ignores capitals and accents.
 */
export function findOptions(options: readonly string[], search: string) {
  const input = search.trim();
  const query = normalizeOption(search);
  return {
    found: options.filter((option) => normalizeOption(option).includes(query)),
    customOption: input && !options.some((option) => normalizeOption(option) === query) ? input : null,
  };
}

export function PickerSheet({
  visible,
  title,
  options,
  value,
  maxLength,
  onChoose,
  onClose,
}: PickerSheetProps) {
  const [search, setSearch] = useState('');
  const { found, customOption } = findOptions(options, search);

  function handleChoose(text: string) {
    onChoose(text);
    onClose();
  }

  return (
    <BottomSheet avoidKeyboard visible={visible} title={title} onClose={onClose}>
      <TextField
        autoFocus
        hasHiddenLabel
        label={options.length > 0 ? 'Search or type your own…' : 'Type it in…'}
        placeholder={options.length > 0 ? 'Search or type your own…' : 'Type it in…'}
        maxLength={maxLength}
        value={search}
        onChangeText={setSearch}
      />
      <FlatList
        data={found}
        keyExtractor={(option) => option}
        keyboardShouldPersistTaps="handled"
        style={styles.list}
        ListHeaderComponent={
          customOption ? (
            <Button
              size="sm"
              variant="ghost"
              label={`Use "${customOption}"`}
              icon={<Ionicons name="add" size={18} color={Colors.errorLight} />}
              iconPosition="left"
              textStyle={styles.customOption}
              style={styles.customOptionRow}
              onPress={() => handleChoose(customOption)}
            />
          ) : undefined
        }
        ListEmptyComponent={
          customOption ? undefined : (
            <AppText kind="note" style={styles.empty}>
              No preset list for this — type your own above.
            </AppText>
          )
        }
        renderItem={({ item }) => (
          <Pressable
            role="button"
            aria-selected={item === value}
            onPress={() => handleChoose(item)}
            style={styles.row}
          >
            <AppText style={[styles.option, item === value && styles.chosen]}>{item}</AppText>
            {item === value ? <Ionicons name="checkmark" size={18} color={Colors.errorLight} /> : null}
          </Pressable>
        )}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  list: { maxHeight: 320, marginTop: 12 },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border,
  },
  option: { flex: 1, color: Colors.textPrimary },
  chosen: { fontFamily: FontFamily.semiBold, color: Colors.errorLight },
  customOption: { color: Colors.errorLight },
  customOptionRow: { justifyContent: 'flex-start', paddingHorizontal: 0 },
  empty: { paddingVertical: 16 },
});
