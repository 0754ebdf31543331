import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius, Type } from '@/ui/tokens';
import { getVisibleCategories, type SettingsCategory } from './settingsCategories';
import { useSettingsRoles } from './useSettingsRoles';
import { useSingleColumnSettings } from './useSingleColumnSettings';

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
      {getVisibleCategories(isDealerOwner).map(({ id, label, icon }) => {
        const isSelected = id === selected;
        const textColor = isSelected ? Colors.onAccent : Colors.textPrimary;
        return (
          <Pressable
            key={id}
            role="tab"
            aria-label={label}
            aria-selected={isSelected}
            onPress={() => onSelect(id)}
            style={[styles.tab, isSingleColumn && styles.wide, isSelected && styles.selected]}
          >
            <Ionicons name={icon} size={18} color={isSelected ? textColor : Colors.textMuted} />
            <AppText kind="rowTitle" style={[styles.label, { color: textColor }]}>
              {label}
            </AppText>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 6 },
  tab: {
    minHeight: 44,
    flexBasis: '40%',
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgCard,
  },
  wide: { flexBasis: '100%' },
  selected: { borderColor: Colors.accent, backgroundColor: Colors.accent },
  label: { flex: 1, fontSize: Type.label, lineHeight: 17 },
});
