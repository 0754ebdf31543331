import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { LinkButton } from '@/ui/LinkButton';
import { navigateToPath } from './navigateToPath';

export function HomeFooter() {
  const navigation = useNavigation();
  return (
    <View style={styles.footer}>
      <AppText kind="section">One Velostra marketplace.</AppText>
      <AppText>
        Buy, sell and manage your cars, with clear routes to the same services and information as our website.
      </AppText>
      <View>
        <LinkButton label="Browse by make & location" onPress={() => navigateToPath('/used-cars')} />
        <LinkButton label="About Velostra" onPress={() => navigation.navigate('About')} />
        <LinkButton label="Pricing" onPress={() => navigation.navigate('Pricing')} />
        <LinkButton label="Terms & Conditions" onPress={() => navigateToPath('/terms')} />
        <LinkButton label="Privacy Policy" onPress={() => navigateToPath('/privacy-policy')} />
      </View>
      <AppText kind="note">{`© ${new Date().getFullYear()} Velostra. All rights reserved.`}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { gap: 8, paddingTop: 28, borderTopWidth: 1, borderTopColor: Colors.border },
});
