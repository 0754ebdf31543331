const { getDefaultConfig } = require('expo/metro-config');

// Gradle and Xcode bundle in a process of their own, which may not know the settings of the shell.
const isNativeReleaseBuild = /export:embed.* --dev false/.test(process.argv.join(' '));
if (isNativeReleaseBuild && process.env.EXPO_PUBLIC_RELEASE !== '1') {
  throw new Error(
    'A package needs EXPO_PUBLIC_RELEASE=1 and the other settings of a release: put them into .env',
  );
}

// A release that lacks a setting is refused here, where every bundle passes.
if (process.env.EXPO_PUBLIC_RELEASE === '1') {
  const { findSettingsError } = require('tsx/cjs/api').require('./core/settingsRules.ts', __filename);
  const settingsError = findSettingsError();
  if (settingsError) throw new Error(settingsError);
}

const config = getDefaultConfig(__dirname);
const root = __dirname.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');

// The local marketplace, the browser journeys and the tools are programs of their own: the app never bundles them.
config.resolver.blockList = [
  new RegExp(`^${root}[\\\\/](dev-server|e2e|scripts|build|dist)[\\\\/].*`),
  new RegExp(`^${root}[\\\\/](?!node_modules[\\\\/]).*\\.test\\.tsx?$`),
];

// The 3D models, and the scripts of the page that shows them.
config.resolver.assetExts.push('glb', 'txt');

// A build writes the EXPO_PUBLIC_ settings into the code that it caches: other settings need another cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

// A module is read when something of it is first used: the first screen needs half of what it imports.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...build) => {
  const { transform, ...options } = await getTransformOptions(...build);
  return { ...options, transform: { ...transform, inlineRequires: true } };
};

module.exports = config;
