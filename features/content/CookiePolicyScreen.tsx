import { View } from 'react-native';
import { infoStyles } from '@/navigation/frames/infoStyles';
import { NativePage } from '@/navigation/frames/NativePage';
import { Button } from '@/ui/Button';
import { Words } from '@/ui/Words';
import { useOpenScreen } from './richContent/contentLinks';

export function CookiePolicyScreen() {
  const openScreen = useOpenScreen();
  return (
    <NativePage title="Cookies and privacy">
      <Words>
        The website uses cookies for account access and optional analytics and marketing. Cookie choices made
        in a browser apply to that browser. The native app uses your app settings and the separate consent
        notices shown when you use AI features.
      </Words>
      <View style={infoStyles.actions}>
        <Button label="App settings" onPress={() => openScreen({ name: 'Settings' })} />
        <Button
          variant="outline"
          label="Read the Privacy Policy"
          onPress={() => openScreen({ name: 'PrivacyPolicy' })}
        />
      </View>
    </NativePage>
  );
}
