import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSingleColumnSettings } from '@/navigation/tabs/tabBarMetrics';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, FontSize, Radius } from '@/ui/tokens';
import { offeredCategories, type SettingsCategory } from './settingsCategories';
import { useSettingsRoles } from './useSettingsRoles';

interface CategoryGridProps {
  selected: SettingsCategory;
  onSelect: (category: SettingsCategory) => void;
}

export function CategoryGrid({ selected, onSelect }: CategoryGridProps) {
  const { width, fontScale } = useWindowDimensions();
  const isSingleColumn = useSingleColumnSettings(width, fontScale);
  const { isDealerOwner } = useSettingsRoles();
  return (
    <View role="tablist" aria-label="Account settings categories" style={styles.grid}>
      {offeredCategories(isDealerOwner).map(({ id, label, icon }) => {
        const isSelected = id === selected;
        const ink = isSelected ? Colors.onAccent : Colors.textPrimary;
        return (
          <Pressable
            key={id}
            role="tab"
            aria-label={label}
            aria-selected={isSelected}
            onPress={() => onSelect(id)}
            style={[styles.tab, isSingleColumn && styles.wide, isSelected && styles.selected]}
          >
            <Ionicons name={icon} size={18} color={isSelected ? ink : Colors.accent} />
            <Text style={[styles.label, { color: ink }]}>{label}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tab: {
    minHeight: 48,
    // Two to a row, which they fill.
    flexBasis: '40%',
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgCard,
  },
  wide: { flexBasis: '100%' },
  selected: { borderColor: Colors.accent, backgroundColor: Colors.accent },
  label: { flex: 1, fontFamily: FontFamily.semiBold, fontSize: FontSize.sm, lineHeight: 18 },
});
