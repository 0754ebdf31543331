const { getDefaultConfig } = require('expo/metro-config');

// Gradle and Xcode bundle the app in a process of their own, which may lack the shell's environment variables.
const isNativeReleaseBuild = /export:embed.* --dev false/.test(process.argv.join(' '));
if (isNativeReleaseBuild && process.env.EXPO_PUBLIC_RELEASE !== '1') {
  throw new Error(
    'A release package needs EXPO_PUBLIC_RELEASE=1 and the other settings in .env.example. Put them into .env.',
  );
}

// Check the settings of a release here, because Metro loads this file for every build.
if (process.env.EXPO_PUBLIC_RELEASE === '1') {
  const { findSettingsError } = require('tsx/cjs/api').require('./core/settingsRules.ts', __filename);
  const settingsError = findSettingsError();
  if (settingsError) throw new Error(settingsError);
}

const config = getDefaultConfig(__dirname);
const root = __dirname.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');

// The app never bundles the dev server, the browser journeys, the scripts and the tests.
config.resolver.blockList = [
  new RegExp(`^${root}[\\\\/](dev-server|e2e|scripts|build|dist)[\\\\/].*`),
  new RegExp(`^${root}[\\\\/](?!node_modules[\\\\/]).*\\.test\\.tsx?$`),
];

// The 3D models, and the scripts of the page that shows them.
config.resolver.assetExts.push('glb', 'txt');

// Production builds contain the values of the EXPO_PUBLIC_ settings, so only reuse cached code with the same values.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

// Run each module when it's first used, because the first screen doesn't need all of them.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...build) => {
  const { transform, ...options } = await getTransformOptions(...build);
  return { ...options, transform: { ...transform, inlineRequires: true } };
};

module.exports = config;
