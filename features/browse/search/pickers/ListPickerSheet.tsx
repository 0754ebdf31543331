/*
 * Shows a searchable list of options in a sliding modal and reports each choice to its parent. The
 * parent owns the selection and the visibility, while the sheet keeps only the search text. That
 * text goes through `getPickerSections`, whose sections feed the list, the letter index and the
 * computed layouts. The layouts must match what is drawn, so the heights of rows and headings are
 * worked out once and passed to both.
 */
import { useRef, useState } from 'react';
import { Keyboard, SectionList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Modal } from '@/ui/Modal';
import { SearchField } from '@/ui/SearchField';
import { LetterIndex } from './LetterIndex';
import { getPickerSections, isNewOption, type PickerSection, toggleOption } from './listPickerRules';
import { PickerRow } from './PickerRow';

interface PickerProps {
  title: string;
  /** Without duplicates. */
  options: readonly string[];
  /**
   * Compared with `options` by exact text. An empty list marks the `allLabel` row as chosen.
   */
  selected: readonly string[];
  /** Whether several options can be selected. If not, a choice closes the sheet. */
  multi?: boolean;
  /** Whether users can choose a text that isn't an option. */
  allowCustom?: boolean;
  /** The number of listings for each option. The keys are in lower case. */
  counts?: Readonly<Record<string, number>>;
  /** The label of the row that clears the selection. */
  allLabel?: string;
  searchPlaceholder?: string;
  /** Called with the whole selection after each change. */
  onChange: (selected: string[]) => void;
  /** Called when `visible` should become `false`. */
  onClose: () => void;
}

interface ListPickerSheetProps extends PickerProps {
  /**
   * Closing only calls `onClose`, so the parent has to set this to `false`.
   */
  visible: boolean;
}

/** A long list of options that fills the screen. */
export const ListPickerSheet = ({ visible, ...picker }: ListPickerSheetProps) => (
  <Modal visible={visible} animationType="slide" onRequestClose={picker.onClose} aria-label={picker.title}>
    {/* The key clears the search text if the title changes. */}
    <Picker key={picker.title} {...picker} />
  </Modal>
);

function Picker({
  title,
  options,
  selected,
  multi = false,
  allowCustom = false,
  counts,
  allLabel = 'All',
  searchPlaceholder = 'Search',
  onChange,
  onClose,
}: PickerProps) {
  const { top, bottom } = useSafeAreaInsets();
  const { fontScale } = useWindowDimensions();
  // `LetterIndex` scrolls through this ref. Item 0 of a section is its heading, so a jump lands on
  // the heading.
  const list = useRef<SectionList<string, PickerSection>>(null);
  const [text, setText] = useState('');

  // Text of only spaces doesn't count as a search, so the `allLabel` row and the letters stay.
  const input = text.trim();
  const sections = getPickerSections(options, text);
  // A pressed letter comes back as a section index, so letters and sections must keep the same
  // order.
  const letters = input || sections.length <= 6 ? [] : sections.map((section) => section.title);
  // Grows with the user's text size: 52 at a scale of 1, where the sum is only 42, and 64 at a
  // scale of 2.
  const rowHeight = Math.max(52, 22 * fontScale + 20);
  const letterHeight = Math.max(30, 14 * fontScale + 12);
  // Without a search, the first heading starts below the `allLabel` row, which is one row high.
  // During a search that row is gone, so the offsets begin at 0.
  const itemLayouts = getItemLayouts(sections, input ? 0 : rowHeight, letterHeight, rowHeight);

  // `onChange` comes first, so the parent has the choice before it is asked to hide the sheet.
  // With `multi`, only the button for a custom text passes `true` to close the sheet as well.
  function select(next: string[], shouldClose = !multi) {
    onChange(next);
    if (shouldClose) onClose();
  }

  // The custom text is added through a `Set`, so a value that is already selected isn't added
  // twice.
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.header}>
        <IconButton
          accessibilityLabel="Close"
          onPress={onClose}
          icon={<Ionicons name="close" size={22} color={Colors.textPrimary} />}
        />
        <AppText
          kind="cardTitle"
          numberOfLines={fontScale > 1.2 ? 2 : 1}
          maxFontSizeMultiplier={1.4}
          style={styles.title}
        >
          {title}
        </AppText>
        {multi ? (
          <Button size="sm" variant="ghost" label="Done" onPress={onClose} />
        ) : (
          <View style={styles.balance} />
        )}
      </View>
      <View style={styles.search}>
        <SearchField
          label={searchPlaceholder}
          placeholder={searchPlaceholder}
          autoCapitalize="words"
          value={text}
          onChangeText={setText}
        />
        {allowCustom && isNewOption(options, text) ? (
          <Button
            size="sm"
            variant="outline"
            fullWidth
            label={`Use “${input}”`}
            onPress={() => select(multi ? [...new Set([...selected, input])] : [input], true)}
          />
        ) : null}
      </View>
      <View style={styles.list}>
        <SectionList
          ref={list}
          sections={sections}
          keyExtractor={(option) => option}
          // Lets the list jump to rows that haven't rendered yet.
          getItemLayout={(_, index) => itemLayouts[index] ?? { length: 0, offset: 0, index }}
          initialNumToRender={20}
          windowSize={5}
          stickySectionHeadersEnabled
          keyboardShouldPersistTaps="handled"
          onScrollBeginDrag={Keyboard.dismiss}
          contentContainerStyle={{ paddingBottom: bottom + 24 }}
          ListHeaderComponent={
            input ? undefined : (
              <PickerRow
                label={allLabel}
                isChosen={selected.length === 0}
                height={rowHeight}
                onPress={() => select([])}
              />
            )
          }
          renderSectionHeader={({ section }) => (
            <View style={[styles.letter, { height: letterHeight }]}>
              <AppText kind="caption">{section.title}</AppText>
            </View>
          )}
          renderItem={({ item }) => (
            <PickerRow
              label={item}
              count={counts?.[item.toLowerCase()]}
              isChosen={selected.includes(item)}
              isCheckbox={multi}
              height={rowHeight}
              onPress={() => select(toggleOption(selected, item, multi))}
            />
          )}
          ListEmptyComponent={<AppText style={styles.nothing}>{`No matches for “${input}”`}</AppText>}
        />
        {letters.length > 0 ? (
          <LetterIndex
            letters={letters}
            onPress={(sectionIndex) =>
              list.current?.scrollToLocation({ sectionIndex, itemIndex: 0, animated: false })
            }
          />
        ) : null}
      </View>
    </View>
  );
}

/** Each section has a heading, its rows and a footer without height, which `SectionList` counts as well. */
function getItemLayouts(sections: PickerSection[], start: number, letterHeight: number, rowHeight: number) {
  // With `start` 52, headings of 30, rows of 52 and sections of 2 and 1 rows, the offsets are 52,
  // 82, 134 and 186, then 186, 216 and 268.
  let offset = start;
  // The list looks up a layout by index, so the order must be the one in which `SectionList`
  // numbers its cells. Without the 0, each later section would be off by one more place.
  return sections
    .flatMap(({ data }) => [letterHeight, ...data.map(() => rowHeight), 0])
    .map((length, index) => {
      const layout = { length, offset, index };
      offset += length;
      return layout;
    });
}

/**
 * `balance` stands where the Done button would be, so the centred title isn't pushed aside. The
 * background of `letter` keeps rows from showing through a sticky heading.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  header: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 8 },
  title: { flex: 1, textAlign: 'center' },
  balance: { width: 44 },
  search: { gap: 8, paddingHorizontal: 16, paddingBottom: 12 },
  list: { flex: 1 },
  letter: { justifyContent: 'center', paddingHorizontal: 16, backgroundColor: Colors.bgSurface },
  nothing: { padding: 24, textAlign: 'center' },
});
