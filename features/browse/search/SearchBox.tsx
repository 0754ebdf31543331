import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/ui/Button';
import { SearchField } from '@/ui/SearchField';
import { MAX_SEARCH_LENGTH } from './filterOptions';

interface SearchBoxProps {
  /** The words that are searched for. */
  text: string;
  onSearch: (text: string) => void;
}

const PLACEHOLDER = 'Search make, model, or keywords...';
const SEARCH_DELAY = 350;

/** Searches once the person stops typing. Until then nothing but this box knows of the words. */
export function SearchBox({ text, onSearch }: SearchBoxProps) {
  const [input, setInput] = useState(text);
  const [lastSearched, setLastSearched] = useState(text);
  // Cleared, or replaced by a link, meanwhile.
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
  // The button stands beside the field only where a window is wider than a phone.
  box: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  field: { flexGrow: 99, flexBasis: 320, maxWidth: '100%' },
  button: { flexGrow: 1 },
});
