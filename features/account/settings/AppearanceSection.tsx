import { StyleSheet, View } from 'react-native';
import { settings } from '@/core/settings';
import { getThemePreference, promptThemeChange } from '@/core/themePreference';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors, themeMode } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';
import { SectionHeader } from './SectionHeader';
import { settingsStyles } from './settingsStyles';
import { TitledText } from './TitledText';

const options = [
  { id: 'light', label: 'Light', icon: 'sunny-outline' },
  { id: 'dark', label: 'Dark', icon: 'moon-outline' },
  { id: 'system', label: 'System', icon: 'phone-portrait-outline' },
] as const;

// Read once: a new theme only applies after a restart.
const preference = getThemePreference();
const website = new URL(settings.WEBSITE_BASE_URL).hostname.replace(/^www\./, '');

export function AppearanceSection() {
  const isStacked = useLargeText();
  return (
    <Card padded style={settingsStyles.card}>
      <SectionHeader icon="color-palette-outline" label="APPEARANCE" />
      <TitledText
        title="Theme"
        text={`Choose light or dark, or follow your device setting. Light is the default, matching ${website}. The app restarts to apply a new theme.`}
      />
      <View role="radiogroup" aria-label="Theme" style={[styles.options, isStacked && styles.stacked]}>
        {options.map(({ id, label, icon }) => {
          const isChosen = id === preference;
          const textColor = isChosen ? Colors.onAccent : Colors.textPrimary;
          return (
            <Pressable
              key={id}
              role="radio"
              aria-label={`${label} theme`}
              aria-checked={isChosen}
              onPress={() => promptThemeChange(id)}
              style={[styles.option, !isStacked && styles.sideBySide, isChosen && styles.chosen]}
            >
              <Ionicons name={icon} size={20} color={textColor} />
              <AppText kind="rowTitle" style={{ color: textColor }}>
                {label}
              </AppText>
            </Pressable>
          );
        })}
      </View>
      {preference === 'system' ? (
        <AppText kind="note">
          {`Currently ${themeMode}. A change to your device setting applies the next time Velostra opens.`}
        </AppText>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  options: { flexDirection: 'row', gap: 8 },
  stacked: { flexDirection: 'column' },
  sideBySide: { flex: 1 },
  option: {
    minHeight: 72,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgCardHi,
  },
  chosen: { borderColor: Colors.accent, backgroundColor: Colors.accent },
});
