/*
 * Draws one dashboard shortcut, which opens its menu item when pressed, and the controls to hide
 * or move it. The card holds no state: the parent decides on the width, the order and whether the
 * card is hidden, and gets changes back through the callbacks in `arrange`. Once the parent has
 * updated its preferences, new props bring the result back here.
 */
import { StyleSheet, View } from 'react-native';
import { navigateToTarget } from '@/core/navigationRef';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { sectionColor } from './dashboardItems';
import { menuItemTarget } from './roleMenuRules';
import type { DashboardMenuItem } from './roleMenus';

interface DashboardCardProps {
  item: DashboardMenuItem;
  /**
   * Calculated by the parent from the window and font size, so that the cards line up in the grid.
   */
  width: number;
  /**
   * Dims the card. The parent leaves out hidden cards unless the user is arranging them, so the
   * dimmed look appears only then.
   */
  isHidden: boolean;
  /** Set while the user is arranging the cards. */
  arrange?: {
    /**
     * The position among the cards on display. At either end, the button that would move the card
     * beyond it is disabled.
     */
    isFirst: boolean;
    isLast: boolean;
    toggle: () => void;
    /**
     * -1 moves the card towards the start of the list, 1 towards the end.
     */
    move: (step: -1 | 1) => void;
  };
}

/**
 * The presence of `arrange` alone turns on the controls. The card still opens its target while
 * they are visible. The switch is checked when the card is shown, the opposite of `isHidden`,
 * whereas its icon and text name what a press will do: a hidden card offers "Show card".
 */
export function DashboardCard({ item, width, isHidden, arrange }: DashboardCardProps) {
  const { label, section, icon } = item;
  return (
    <View style={{ width }}>
      <Pressable
        role="button"
        aria-label={label}
        onPress={() => navigateToTarget(menuItemTarget(item))}
        style={[styles.card, { backgroundColor: sectionColor(section) }, isHidden && styles.hidden]}
      >
        <Ionicons name={icon} size={22} color={Colors.onAccent} />
        <View style={styles.texts}>
          <AppText kind="fact" style={styles.text}>
            {section}
          </AppText>
          <AppText kind="rowTitle" style={styles.text}>
            {label}
          </AppText>
        </View>
      </Pressable>
      {arrange && (
        <View style={styles.controls}>
          <Pressable
            role="switch"
            aria-label={`Show ${label}`}
            aria-checked={!isHidden}
            onPress={arrange.toggle}
            style={[styles.control, styles.wide]}
          >
            <Ionicons
              name={isHidden ? 'eye-outline' : 'eye-off-outline'}
              size={16}
              color={Colors.textSecondary}
            />
            <AppText kind="rowTitle">{isHidden ? 'Show card' : 'Hide card'}</AppText>
          </Pressable>
          <MoveButton
            label="Earlier"
            name={`Move ${label} earlier`}
            disabled={arrange.isFirst}
            onPress={() => arrange.move(-1)}
          />
          <MoveButton
            label="Later"
            name={`Move ${label} later`}
            disabled={arrange.isLast}
            onPress={() => arrange.move(1)}
          />
        </View>
      )}
    </View>
  );
}

interface MoveButtonProps {
  label: string;
  /**
   * For screen readers. The visible label is the same on each card, so this one includes the
   * card's own label.
   */
  name: string;
  disabled: boolean;
  onPress: () => void;
}

const MoveButton = ({ label, name, disabled, onPress }: MoveButtonProps) => (
  <Pressable
    role="button"
    aria-label={name}
    disabled={disabled}
    onPress={onPress}
    style={[styles.control, disabled && styles.disabled]}
  >
    <AppText kind="rowTitle">{label}</AppText>
  </Pressable>
);

/**
 * The controls wrap. `wide` gives the switch a row of its own, and the two move buttons grow to
 * share the next one.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 72,
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 12,
    borderRadius: Radius.card,
    borderWidth: 1,
    borderColor: Colors.dashboardShadowBorder,
  },
  hidden: { opacity: 0.55 },
  texts: { flex: 1 },
  text: { color: Colors.onAccent },
  controls: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 6 },
  control: {
    minHeight: 48,
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 8,
    borderRadius: Radius.inline,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    backgroundColor: Colors.bgCard,
  },
  wide: { flexBasis: '100%' },
  disabled: { opacity: 0.4 },
});
