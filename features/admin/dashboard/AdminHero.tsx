/*
 * Draws the dark panel with the title and two actions of the admin dashboard. It keeps no state:
 * the caller says whether a refresh is running and handles both buttons.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { SideBySide } from '@/ui/SideBySide';
import { Radius } from '@/ui/tokens';

interface AdminHeroProps {
  /**
   * While this is true, the refresh button is disabled and its text changes, so a second refresh
   * can't be started from here. The caller has to set it back to false when the refresh ends, also
   * after a failure, or the button stays disabled.
   */
  isRefreshing: boolean;
  onRefresh: () => void;
  onCreateListing: () => void;
}

/**
 * The refresh button's accessibility label stays the same during a refresh, although its visible
 * text changes. Tests and screen readers can thus find it by one name.
 */
export const AdminHero = ({ isRefreshing, onRefresh, onCreateListing }: AdminHeroProps) => (
  <View style={styles.panel}>
    <View style={styles.badges}>
      <AppText kind="caption" style={styles.badge}>
        ADMIN COMMAND CENTRE
      </AppText>
      <AppText kind="caption" style={[styles.badge, styles.live]}>
        Live systems
      </AppText>
    </View>
    <AppText kind="pageTitle" style={styles.ink}>
      Control the whole platform from one place.
    </AppText>
    <AppText style={styles.softInk}>
      Live platform totals, priority actions and every admin tool — organised for fast decisions.
    </AppText>
    <SideBySide style={styles.actions}>
      <Button
        size="sm"
        variant="outline"
        label={isRefreshing ? 'Refreshing…' : 'Refresh data'}
        accessibilityLabel="Refresh admin data"
        disabled={isRefreshing}
        icon={<Ionicons name="refresh-outline" size={18} color={Colors.onAccent} />}
        iconPosition="left"
        onPress={onRefresh}
        style={styles.quiet}
        textStyle={styles.ink}
      />
      <Button size="sm" label="Create listing" icon="add-outline" onPress={onCreateListing} />
    </SideBySide>
  </View>
);

/**
 * In the style arrays, the later entry wins: live replaces just the border colour of badge and
 * keeps its shape and text colour. The refresh button gets its light border and text from quiet
 * and ink, to stand out from the panel.
 */
const styles = StyleSheet.create({
  panel: {
    gap: 8,
    padding: 20,
    borderRadius: Radius.card,
    borderWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.brandNavy,
  },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 4 },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: Radius.pill,
    borderWidth: 1,
    borderColor: Colors.onAccentHighlight,
    color: Colors.onAccent,
  },
  live: { borderColor: Colors.success },
  // The panel is dark in both themes.
  ink: { color: Colors.onAccent },
  softInk: { color: Colors.onAccentMuted },
  actions: { marginTop: 8 },
  quiet: { borderColor: Colors.onAccentHighlight },
});
