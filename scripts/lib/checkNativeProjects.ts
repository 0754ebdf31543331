import { copyFile, mkdir, readFile, rm, symlink } from 'node:fs/promises';
import { resolve } from 'node:path';
import { run } from './processes';

const folder = resolve('build/native');

const projectId = '00000000-0000-4000-8000-000000000000';
const env = {
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_PUBLIC_RELEASE: '1',
  EXPO_PUBLIC_PUSH_PROJECT_ID: projectId,
  // Ignore these settings if the shell has them.
  APPLICATION_ID: '',
  GOOGLE_SERVICES_FILE: '',
  UPDATES_CERTIFICATE: '',
};

/** If one of these keys is missing, Apple rejects the app, or the app crashes at startup. */
const appleKeys = [
  'NSCameraUsageDescription',
  'NSLocationAlwaysAndWhenInUseUsageDescription',
  'NSLocationAlwaysUsageDescription',
  'NSLocationWhenInUseUsageDescription',
  'NSMicrophoneUsageDescription',
  'NSMotionUsageDescription',
  'NSPhotoLibraryUsageDescription',
  'UIApplicationSceneManifest',
];

const allowedPermissions = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'INTERNET',
  'READ_EXTERNAL_STORAGE',
  'REQUEST_INSTALL_PACKAGES',
  'VIBRATE',
  'WRITE_EXTERNAL_STORAGE',
];

async function findErrors(): Promise<string[]> {
  const read = (path: string) => readFile(`${folder}/${path}`, 'utf8').catch(() => '');
  const [infoPlist, podfile, proguardRules, manifest, gradle, config] = await Promise.all([
    read('ios/Velostra/Info.plist'),
    read('ios/Podfile'),
    read('android/app/proguard-rules.pro'),
    read('android/app/src/main/AndroidManifest.xml'),
    read('android/app/build.gradle'),
    run('expo', ['config', folder, '--json'], { env }),
  ]);
  const requestedPermissions = [
    ...manifest.matchAll(/<uses-permission [^>]*"android\.permission\.(\w+)"[^>]*>/g),
  ]
    .filter(([element]) => !element.includes('tools:node="remove"'))
    .map(([, name = '']) => name);
  const appleErrors = [
    ...appleKeys
      .filter((key) => !new RegExp(`<key>${key}</key>\\s*<(string>[^<]|dict>)`).test(infoPlist))
      .map((key) => `Info.plist lacks ${key}`),
    ...(podfile.includes('$StripeDisableSPM = true')
      ? []
      : ['`pod install` would fail, because the Podfile doesn’t set $StripeDisableSPM']),
  ];
  return [
    // On Windows, Expo doesn't generate the iOS project.
    ...(process.platform === 'win32' ? [] : appleErrors),
    ...(proguardRules.includes('com.stripe.android.pushProvisioning')
      ? []
      : ['Android releases would fail, because the ProGuard rules lack com.stripe.android.pushProvisioning']),
    ...(infoPlist.includes('NSFaceIDUsageDescription') ? ['Info.plist asks for Face ID'] : []),
    ...requestedPermissions
      .filter((name) => !allowedPermissions.includes(name))
      .map((name) => `The Android app requests the permission ${name}`),
    ...allowedPermissions
      .filter((name) => !requestedPermissions.includes(name))
      .map((name) => `The Android app doesn’t request the permission ${name}`),
    ...(gradle.includes("getenv('ANDROID_KEYSTORE')")
      ? []
      : ['Android releases are signed with the debug key']),
    ...(config.includes(`"projectId":"${projectId}"`) ? [] : ['Push notifications have no project ID']),
  ];
}

/**
 * Generates the Android and iOS projects of a release, and throws an error that lists their mistakes, such as a missing
 * permission. Uses a folder of its own, because Expo also edits `package.json`.
 */
export async function checkNativeProjects(): Promise<void> {
  await rm(folder, { recursive: true, force: true });
  await mkdir(folder, { recursive: true });
  for (const file of ['app.config.ts', 'package.json']) await copyFile(file, `${folder}/${file}`);
  await symlink(resolve('assets'), `${folder}/assets`, 'junction');
  await run('expo', ['prebuild', folder, '--no-install'], { env });
  const errors = await findErrors();
  if (errors.length) throw new Error(errors.join('\n'));
}
