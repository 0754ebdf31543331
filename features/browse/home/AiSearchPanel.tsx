import { useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View, type ViewInstance } from 'react-native';
import type { AiReply } from '@/data/assistant/aiApi';
import { openSearch } from '@/navigation/openSearch';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { ScrollIntoViewContext } from '@/ui/aboveKeyboard';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { LinkButton } from '@/ui/LinkButton';
import { SearchField } from '@/ui/SearchField';
import { Radius } from '@/ui/tokens';
import { HomeHeading } from './HomeHeading';
import { homeColors } from './homeColors';
import { ShortcutChips } from './ShortcutChips';
import { useAiSearch } from './useAiSearch';

const examples = ['Automatic under £5,000', '7-seat family car', 'Small first car'];

export function AiSearchPanel() {
  const [text, setText] = useState('');
  const field = useRef<TextInputInstance>(null);
  const { reply, error, busy, search, clear } = useAiSearch();
  const result = useRef<ViewInstance>(null);
  const scrollIntoView = useContext(ScrollIntoViewContext);
  const bottomPadding = usePageBottomPadding();

  // Scroll to the result: it's below the panel, where the tab bar or the assistant's button may cover it.
  const showResult = useEffectEvent(() => scrollIntoView(result.current, bottomPadding));
  useEffect(() => {
    if (reply || error) showResult();
  }, [reply, error]);

  function changeText(text: string) {
    setText(text);
    clear();
  }

  function viewAiResults({ text: aiExplanation, filterCard }: AiReply) {
    openSearch({ aiFilters: filterCard?.params ?? {}, aiExplanation });
    changeText('');
  }

  return (
    <>
      <View style={styles.panel}>
        <HomeHeading eyebrow="QUILLO AI SEARCH" title="Describe your next car." />
        <SearchField
          ref={field}
          label="Search cars using Quillo AI"
          placeholder="Try: automatic under £8,000"
          value={text}
          onChangeText={changeText}
          onSubmitEditing={() => search(text)}
          style={styles.field}
        />
        <Button
          fullWidth
          label="Find matching cars"
          loading={busy}
          disabled={!text.trim()}
          onPress={() => search(text)}
        />
        <AppText kind="fact">✦ Powered by Quillo AI</AppText>
        <ShortcutChips
          labels={examples}
          onPress={(index) => {
            changeText(examples[index] ?? '');
            field.current?.focus();
          }}
        />
        <LinkButton label="Prefer filters? Browse all cars" onPress={() => openSearch()} />
      </View>
      {error ? (
        <View ref={result}>
          <AppText kind="error">{error}</AppText>
        </View>
      ) : null}
      {reply ? (
        <View ref={result}>
          <Card padded aria-live="polite" style={styles.reply}>
            <View style={styles.sender}>
              <Ionicons name="sparkles" size={16} color={Colors.errorLight} />
              <AppText kind="caption" style={styles.name}>
                QUILLO AI
              </AppText>
            </View>
            <AppText>{reply.text}</AppText>
            {Object.keys(reply.filterCard?.params ?? {}).length > 0 ? (
              <Button
                fullWidth
                label="VIEW MATCHING CARS"
                icon="arrow-forward"
                iconPosition="right"
                onPress={() => viewAiResults(reply)}
              />
            ) : null}
          </Card>
        </View>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 16, padding: 20, borderRadius: Radius.sheet, backgroundColor: homeColors.panel },
  field: { backgroundColor: homeColors.ground },
  reply: { gap: 12 },
  sender: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { color: Colors.errorLight },
});
