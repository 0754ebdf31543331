/*
 * Draws initials in a round mark, in accent colours for the leader. It is hidden from screen
 * readers, so the surrounding content has to identify the person.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';

/** Stands for a person of whom only the initials are shown. */
export const InitialsMark = ({ initials, isLeader }: { initials: string; isLeader?: boolean }) => (
  <View aria-hidden style={[styles.mark, isLeader && styles.leader]}>
    <Words kind="rowTitle" maxFontSizeMultiplier={1.3} style={isLeader && styles.leaderText}>
      {initials}
    </Words>
  </View>
);

/**
 * The mark keeps its size, which is why the text above may grow only 1.3 times. `leader` is
 * applied after `mark` so that its background wins.
 */
const styles = StyleSheet.create({
  mark: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: Colors.bgSurface,
  },
  leader: { backgroundColor: Colors.accent },
  leaderText: { color: Colors.onAccent },
});
