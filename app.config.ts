import type { ExpoConfig } from 'expo/config';

const applicationId = process.env.EXPO_PUBLIC_ANDROID_APPLICATION_ID ?? 'uk.velostra.app';
const merchantId = process.env.EXPO_PUBLIC_PAYMENT_MERCHANT_ID ?? 'merchant.uk.velostra';

// Script updates need a certificate, so that no phone ever runs one that isn't signed.
const updatesUrl = process.env.EXPO_PUBLIC_UPDATES_URL;
const certificate = process.env.UPDATES_CERTIFICATE;

// Phones open the website's links in the app, where the website vouches for it. Both spellings of the host count.
const websiteHost = new URL(process.env.EXPO_PUBLIC_WEBSITE_BASE_URL ?? 'https://localhost').hostname;
const websiteHosts = [...new Set([websiteHost, websiteHost.replace(/^www\./, '')])];

// The pages that navigation/links/linking.ts has a screen for. The rest of the website stays in the browser.
const linkedPaths = [
  '/auctions',
  '/auth/accept-invite',
  '/become-a-partner',
  '/buy-cars/',
  '/contact',
  '/dashboard/',
  '/finance',
  '/messages',
  '/notifications',
  '/search',
  '/services',
  '/settings',
  '/used-cars',
];

const config: ExpoConfig = {
  name: 'Velostra',
  slug: 'velostra',
  version: '1.0.0',
  scheme: 'velostra',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './assets/images/icon.png',
  backgroundColor: '#EEF5FB',
  primaryColor: '#ED1C24',
  android: {
    package: applicationId,
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        data: websiteHosts.flatMap((host) =>
          linkedPaths.map((pathPrefix) => ({ scheme: 'https', host, pathPrefix })),
        ),
      },
    ],
    permissions: ['android.permission.REQUEST_INSTALL_PACKAGES'],
    versionCode: 1,
    adaptiveIcon: { foregroundImage: './assets/images/adaptive-icon.png', backgroundColor: '#1B2538' },
  },
  ios: {
    bundleIdentifier: applicationId,
    buildNumber: '1',
    associatedDomains: websiteHosts.map((host) => `applinks:${host}`),
    supportsTablet: true,
    infoPlist: { ITSAppUsesNonExemptEncryption: false },
  },
  runtimeVersion: { policy: 'nativeVersion' },
  updates:
    updatesUrl && certificate
      ? {
          url: updatesUrl,
          codeSigningCertificate: certificate,
          codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
          checkAutomatically: 'ON_ERROR_RECOVERY',
        }
      : { enabled: false },
  web: { bundler: 'metro', output: 'single', favicon: './assets/images/favicon.png', themeColor: '#1B2538' },
  plugins: [
    'expo-font',
    'expo-asset',
    'expo-secure-store',
    'expo-status-bar',
    [
      'expo-splash-screen',
      {
        image: './assets/images/splash-icon.png',
        imageWidth: 180,
        backgroundColor: '#EEF5FB',
        dark: { image: './assets/images/splash-icon.png', backgroundColor: '#1B2538' },
      },
    ],
    [
      'expo-image-picker',
      {
        photosPermission: 'Choose photos of your vehicle, your profile or a message from your library.',
        cameraPermission: false,
        microphonePermission: false,
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: 'Fill in where your vehicle is.',
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: false,
      },
    ],
    ['expo-notifications', { icon: './assets/images/notification-icon.png', color: '#ED1C24' }],
    ['@stripe/stripe-react-native', { merchantIdentifier: merchantId, enableGooglePay: true }],
    ['expo-build-properties', { android: { usesCleartextTraffic: process.env.EXPO_PUBLIC_RELEASE !== '1' } }],
  ],
  experiments: { reactCompiler: true },
};

export default config;
