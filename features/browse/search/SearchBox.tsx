import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/ui/Button';
import { SearchField } from '@/ui/SearchField';
import { MAX_SEARCH_LENGTH } from './filterOptions';

interface SearchBoxProps {
  /** The text of the current search. */
  text: string;
  onSearch: (text: string) => void;
}

const PLACEHOLDER = 'Search make, model, or keywords...';
const SEARCH_DELAY = 350;

/** Searches after a pause in typing. Until then, only this component re-renders. */
export function SearchBox({ text, onSearch }: SearchBoxProps) {
  const [input, setInput] = useState(text);
  const [lastSearched, setLastSearched] = useState(text);
  // `text` has changed outside this component, so show the new one.
  if (text !== lastSearched) {
    setLastSearched(text);
    setInput(text);
  }

  function search() {
    setLastSearched(input);
    onSearch(input);
  }
  const searchAfterDelay = useEffectEvent(search);
  useEffect(() => {
    if (input === lastSearched) return;
    const timer = setTimeout(() => searchAfterDelay(), SEARCH_DELAY);
    return () => clearTimeout(timer);
  }, [input, lastSearched]);

  return (
    <View style={styles.box}>
      <View style={styles.field}>
        <SearchField
          label={PLACEHOLDER}
          placeholder={PLACEHOLDER}
          maxLength={MAX_SEARCH_LENGTH}
          value={input}
          onChangeText={setInput}
          onSubmitEditing={search}
        />
      </View>
      <Button size="sm" variant="outline" label="Search" onPress={search} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  // If there is no room for both in one row, the button moves below the field.
  box: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  field: { flexGrow: 99, flexBasis: 320, maxWidth: '100%' },
  button: { flexGrow: 1 },
});
