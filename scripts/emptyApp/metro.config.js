/**
 * Bundles the empty app with the main app's Metro settings, but with this folder as the root. The
 * packages lie outside it, so their folder must be watched.
 */
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const config = require('../../metro.config.js');

module.exports = {
  ...config,
  projectRoot: __dirname,
  server: { ...config.server, unstable_serverRoot: __dirname },
  watchFolders: [join(__dirname, '../../node_modules')],
  resolver: { ...config.resolver, blockList: [] },
  // Expo's default, without Velostra's changes.
  transformer: getDefaultConfig(__dirname).transformer,
};
