import { useEffect } from 'react';
import { ScrollView, Text } from 'react-native';
import { hideNativeSplash } from '@/platform/nativeSplash';
import { Colors } from '@/ui/colors';

/** Stands in place of the app when the build can't work. */
export function SettingsFault({ text }: { text: string }) {
  useEffect(hideNativeSplash, []);
  return (
    <ScrollView contentContainerStyle={{ padding: 24, paddingTop: 96 }}>
      <Text role="alert" selectable style={{ color: Colors.textPrimary, fontSize: 14, lineHeight: 24 }}>
        {text}
      </Text>
    </ScrollView>
  );
}
