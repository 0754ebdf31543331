/*
 * Explains in fixed text how cookies on the website differ from settings in the app, and offers
 * buttons to the app settings and the privacy policy.
 */
import { View } from 'react-native';
import { infoStyles } from '@/navigation/layouts/infoStyles';
import { NativePage } from '@/navigation/layouts/NativePage';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { useOpenScreen } from './richContent/contentLinks';

export function CookiePolicyScreen() {
  // Used instead of `navigation.navigate` because this page can also be open in a navigator that
  // lacks the target, as during sign-up. There the button for the settings shows a message and the
  // page stays open.
  const openScreen = useOpenScreen();
  return (
    <NativePage title="Cookies and privacy">
      <AppText>
        The website uses cookies for account access and optional analytics and marketing. Cookie choices made
        in a browser apply to that browser. The native app uses your app settings and the separate consent
        notices shown when you use AI features.
      </AppText>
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
