import type { ExpoConfig } from 'expo/config';
import { withAndroidManifest, withAppBuildGradle } from 'expo/config-plugins';

// Increase both numbers for each release after the first: stores reject a second release with the same numbers.
// Over-the-air updates only reach apps with the same two numbers.
const VERSION = '1.0.0';
const BUILD = 1;

const isRelease = process.env.EXPO_PUBLIC_RELEASE === '1';

// The Android app on the website installs its own updates. A store build has another ID, and must not do that.
const websiteAppId = process.env.EXPO_PUBLIC_ANDROID_APPLICATION_ID || 'uk.velostra.app';
const applicationId = process.env.APPLICATION_ID || websiteAppId;
const installsOwnUpdates = applicationId === websiteAppId;
const INSTALL_PACKAGES = 'android.permission.REQUEST_INSTALL_PACKAGES';
const merchantId = process.env.EXPO_PUBLIC_PAYMENT_MERCHANT_ID || 'merchant.uk.velostra';

// Over-the-air updates need a certificate, so that phones only run signed code.
const updatesUrl = process.env.EXPO_PUBLIC_UPDATES_URL;
const certificate = process.env.UPDATES_CERTIFICATE;

// For the app to open links to these hosts directly, each host must serve `assetlinks.json` (Android) and
// `apple-app-site-association` (iOS) with the app's ID.
const website = process.env.EXPO_PUBLIC_WEBSITE_BASE_URL || 'https://localhost';
if (!URL.canParse(website)) throw new Error('EXPO_PUBLIC_WEBSITE_BASE_URL is malformed');
const websiteHost = new URL(website).hostname;
const websiteHosts = [...new Set([websiteHost, websiteHost.replace(/^www\./, '')])];

// The path prefixes of the pages with `ownScreen` or `handlesDeepLinks` in navigation/links/websitePages.ts, except for
// `/dashboard/service`, which `intentFilters` adds. On Android, links with other paths open in the browser.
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

// Push notifications need this project ID. On Android, they also need the file google-services.json from Firebase.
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
          // `pathPrefix` would also match links that the app can't open, such as `/dashboard/service/settings`.
          { scheme: 'https', host, path: '/dashboard/service' },
        ]),
      },
    ],
    permissions: installsOwnUpdates ? [INSTALL_PACKAGES] : [],
    // Removes permissions that the app doesn't use, even if a library adds them.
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
        // On iOS, the payment sheet can scan cards.
        cameraPermission: 'Scan your payment card instead of typing its number.',
        // Apple requires a reason if the code could record sound, even if the app never does.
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
      // The Swift package of this library needs dynamically linked frameworks, which this project doesn't use.
      { merchantIdentifier: merchantId, enableGooglePay: true, disableSPM: true },
    ],
    [
      'expo-build-properties',
      {
        android: {
          usesCleartextTraffic: !isRelease,
          // The payment library refers to these classes, but doesn't contain them.
          extraProguardRules: '-dontwarn com.stripe.android.pushProvisioning.**',
        },
      },
    ],
  ],
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
};

const SIGNING = `
// The debug key is public, so anyone could replace an app that is signed with it.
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

// With `supportsRtl`, Android would mirror the layout on phones set to a right-to-left language, but the app is only in
// English.
export default withAndroidManifest(signedConfig, (project) => {
  for (const { $: settings } of project.modResults.manifest.application ?? []) {
    settings['android:supportsRtl'] = 'false';
    // Without this, Gradle fails if a library sets another value.
    settings['tools:replace'] = 'android:supportsRtl';
  }
  return project;
});
