import type { ExpoConfig } from 'expo/config';
import { withAndroidManifest, withAppBuildGradle } from 'expo/config-plugins';

// Each further release of the apps needs higher numbers: stores and phones take it for the old one without them. Script
// updates reach only apps with the same two.
const VERSION = '1.0.0';
const BUILD = 1;

const isRelease = process.env.EXPO_PUBLIC_RELEASE === '1';

// The app that the website hands out installs its own updates. A build for a store has another id, and may not.
const websiteAppId = process.env.EXPO_PUBLIC_ANDROID_APPLICATION_ID || 'uk.velostra.app';
const applicationId = process.env.APPLICATION_ID || websiteAppId;
const installsOwnUpdates = applicationId === websiteAppId;
const INSTALL_PACKAGES = 'android.permission.REQUEST_INSTALL_PACKAGES';
const merchantId = process.env.EXPO_PUBLIC_PAYMENT_MERCHANT_ID || 'merchant.uk.velostra';

// Script updates need a certificate, so that no phone ever runs one that isn't signed.
const updatesUrl = process.env.EXPO_PUBLIC_UPDATES_URL;
const certificate = process.env.UPDATES_CERTIFICATE;

// Phones open the website's links in the app, where the website vouches for it. Both spellings of the host count.
const website = process.env.EXPO_PUBLIC_WEBSITE_BASE_URL || 'https://localhost';
if (!URL.canParse(website)) throw new Error('EXPO_PUBLIC_WEBSITE_BASE_URL is malformed');
const websiteHost = new URL(website).hostname;
const websiteHosts = [...new Set([websiteHost, websiteHost.replace(/^www\./, '')])];

// The pages that navigation/links/websitePages.ts has a screen for. The rest of the website stays in the browser.
const linkedPaths = [
  '/auctions',
  '/auth/accept-invite',
  '/become-a-partner',
  '/buy-cars/',
  '/contact',
  '/dashboard/auctions',
  '/dashboard/bids',
  '/dashboard/dealer/offers',
  '/dashboard/dealer/wishlist',
  '/dashboard/earnings',
  '/dashboard/listings',
  '/dashboard/offers',
  '/dashboard/partner',
  '/dashboard/service/jobs',
  '/dashboard/warranties',
  '/finance',
  '/messages',
  '/notifications',
  '/search',
  '/services',
  '/settings',
  '/used-cars',
];

// Pushes reach phones by this project; on Android they also need the file that Firebase gives out for the app.
const projectId = process.env.EXPO_PUBLIC_PUSH_PROJECT_ID;
const googleServicesFile = process.env.GOOGLE_SERVICES_FILE;

const locationPurpose =
  'Velostra uses your location once, to fill in the town and postcode of the vehicle you sell.';

const config: ExpoConfig = {
  name: 'Velostra',
  slug: 'velostra',
  version: VERSION,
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
        data: websiteHosts.flatMap((host) => [
          ...linkedPaths.map((pathPrefix) => ({ scheme: 'https', host, pathPrefix })),
          // Other pages below it have no screen.
          { scheme: 'https', host, path: '/dashboard/service' },
        ]),
      },
    ],
    permissions: installsOwnUpdates ? [INSTALL_PACKAGES] : [],
    // Libraries ask for more than the app uses.
    blockedPermissions: [
      'android.permission.CAMERA',
      'android.permission.RECORD_AUDIO',
      ...(isRelease ? ['android.permission.SYSTEM_ALERT_WINDOW'] : []),
      ...(installsOwnUpdates ? [] : [INSTALL_PACKAGES]),
    ],
    googleServicesFile,
    versionCode: BUILD,
    adaptiveIcon: { foregroundImage: './assets/images/adaptive-icon.png', backgroundColor: '#1B2538' },
  },
  ios: {
    bundleIdentifier: applicationId,
    buildNumber: String(BUILD),
    associatedDomains: websiteHosts.map((host) => `applinks:${host}`),
    supportsTablet: true,
    infoPlist: { ITSAppUsesNonExemptEncryption: false },
  },
  extra: projectId ? { eas: { projectId } } : {},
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
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-web-browser',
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
        // Apple asks for a reason wherever the code could do it, whether or not the app ever does.
        cameraPermission: 'Scan your payment card instead of typing its number.',
        microphonePermission: 'Velostra doesn’t record sound.',
      },
    ],
    [
      'expo-location',
      {
        locationFullAccuracyPermission: locationPurpose,
        locationWhenInUsePermission: locationPurpose,
        locationAlwaysPermission: locationPurpose,
        locationAlwaysAndWhenInUsePermission: locationPurpose,
        motionUsagePermission: 'Velostra doesn’t use motion data.',
      },
    ],
    [
      'expo-notifications',
      {
        icon: './assets/images/notification-icon.png',
        color: '#ED1C24',
        mode: isRelease ? 'production' : 'development',
      },
    ],
    [
      '@stripe/stripe-react-native',
      // As a Swift package, its iOS part needs frameworks that are linked dynamically, which these aren't.
      { merchantIdentifier: merchantId, enableGooglePay: true, disableSPM: true },
    ],
    [
      'expo-build-properties',
      {
        android: {
          usesCleartextTraffic: !isRelease,
          // The card library names classes for cards in the phone's wallet, but doesn't bring them along.
          extraProguardRules: '-dontwarn com.stripe.android.pushProvisioning.**',
        },
      },
    ],
  ],
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
};

const SIGNING = `
// Anybody has the debug key: a release signed with it could be replaced by anybody's app.
def releaseKey = System.getenv('ANDROID_KEYSTORE')
android.signingConfigs {
    release {
        if (releaseKey) {
            storeFile file(releaseKey)
            storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
            keyAlias System.getenv('ANDROID_KEY_ALIAS')
            keyPassword System.getenv('ANDROID_KEY_PASSWORD') ?: System.getenv('ANDROID_KEYSTORE_PASSWORD')
        }
    }
}
android.buildTypes.release.signingConfig = android.signingConfigs.release
tasks.configureEach { task ->
    if (!releaseKey && task.name in ['validateSigningRelease', 'packageReleaseBundle']) {
        task.doFirst { throw new GradleException('A release needs its signing key: set ANDROID_KEYSTORE.') }
    }
}
`;

const signedConfig = withAppBuildGradle(config, (project) => {
  project.modResults.contents += SIGNING;
  return project;
});

// The app speaks English only. On a phone set to a language written from the right, marks on pictures would change sides.
export default withAndroidManifest(signedConfig, (project) => {
  for (const { $: settings } of project.modResults.manifest.application ?? []) {
    settings['android:supportsRtl'] = 'false';
    // Gradle stops where a library wants it otherwise.
    settings['tools:replace'] = 'android:supportsRtl';
  }
  return project;
});
