import { StyleSheet, View } from 'react-native';
import type { FilterCard } from '@/data/assistant/aiApi';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import type { AiChatEntry } from './assistant';

interface ChatEntryProps {
  entry: AiChatEntry;
  isReported: boolean;
  onReport: () => void;
  onApplyFilters: (params: FilterCard['params']) => void;
}

export function ChatEntry({ entry, isReported, onReport, onApplyFilters }: ChatEntryProps) {
  const { text, isUser, reportable, filterCard } = entry;
  return (
    <View style={[styles.entry, isUser && styles.own]}>
      <View
        aria-live={isUser ? undefined : 'polite'}
        style={[styles.bubble, isUser ? styles.ownBubble : styles.otherBubble]}
      >
        <AppText style={isUser ? styles.ownText : styles.text}>{text}</AppText>
      </View>
      {reportable ? (
        <Pressable
          role="button"
          aria-label="Report AI response"
          disabled={isReported}
          onPress={onReport}
          style={styles.report}
        >
          <Ionicons name="flag-outline" size={14} color={isReported ? Colors.success : Colors.textMuted} />
          <AppText kind="fact">{isReported ? 'Reported' : 'Report AI response'}</AppText>
        </Pressable>
      ) : null}
      {filterCard ? (
        <Pressable
          role="button"
          aria-label={`Apply filters: ${filterCard.label}`}
          accessibilityHint="Opens Search with these suggested filters"
          onPress={() => onApplyFilters(filterCard.params)}
          style={styles.filters}
        >
          <Ionicons name="search" size={20} color={Colors.accent} />
          <View style={styles.filterText}>
            <AppText kind="caption">APPLY FILTERS</AppText>
            <AppText kind="rowTitle">{filterCard.label}</AppText>
          </View>
          <Ionicons name="arrow-forward" size={18} color={Colors.textMuted} />
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { alignItems: 'flex-start' },
  own: { alignItems: 'flex-end' },
  bubble: { maxWidth: '88%', paddingHorizontal: 14, paddingVertical: 10, borderRadius: Radius.card },
  ownBubble: { borderBottomRightRadius: 4, backgroundColor: Colors.accent },
  otherBubble: {
    borderBottomLeftRadius: 4,
    borderWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.bgCard,
  },
  ownText: { color: Colors.onAccent },
  text: { color: Colors.textPrimary },
  report: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 4 },
  filters: {
    maxWidth: '90%',
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderColor: Colors.borderAccent,
    borderRadius: Radius.inline,
    backgroundColor: Colors.accentAlpha05,
  },
  filterText: { flexShrink: 1, gap: 4 },
});
