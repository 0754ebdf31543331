/*
 * Tells the user above the transcript that messaging is blocked, with a text that depends on who
 * did it. Only the user who blocked the conversation gets the Unblock button.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { pageColumn } from '@/ui/pageColumn';
import type { useBlocking } from './useBlocking';

interface BlockedBannerProps {
  blockedByMe: boolean;
  /**
   * Handed down by the conversation page, which also gives it to the header. Both buttons
   * therefore share one busy flag, and a toggle started from one disables the other.
   */
  blocking: ReturnType<typeof useBlocking>;
}

export const BlockedBanner = ({ blockedByMe, blocking }: BlockedBannerProps) => (
  <View style={styles.banner}>
    <View style={[pageColumn, styles.content]}>
      <Ionicons name="ban-outline" size={20} color={Colors.warning} />
      <View style={styles.texts}>
        <AppText kind="rowTitle">Messaging blocked</AppText>
        <AppText kind="note">
          {blockedByMe
            ? 'You blocked this conversation. The transcript remains available and messages can still be reported.'
            : 'Messaging is paused because this conversation has been blocked. The transcript remains available.'}
        </AppText>
      </View>
      {blockedByMe ? (
        <Button
          size="sm"
          variant="outline"
          label="Unblock"
          disabled={blocking.busy}
          onPress={blocking.handleBlockToggle}
          style={styles.action}
        />
      ) : null}
    </View>
  </View>
);

/**
 * The texts start at a width of 180 and grow. If the button no longer fits beside them it wraps
 * onto the next line, where its automatic left margin keeps it on the right.
 */
const styles = StyleSheet.create({
  banner: {
    borderBottomWidth: 1,
    borderBottomColor: Colors.warningAlpha30,
    backgroundColor: cardTint(Colors.warningAlpha12),
  },
  content: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 180, gap: 2 },
  action: { marginLeft: 'auto' },
});
