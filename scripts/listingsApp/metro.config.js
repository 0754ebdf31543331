/**
 * Starts from the main Metro configuration but makes this folder the project and server root, and
 * watches the whole repository so that shared modules can be bundled.
 */
const { join } = require('node:path');
const config = require('../../metro.config.js');

module.exports = {
  ...config,
  projectRoot: __dirname,
  server: { ...config.server, unstable_serverRoot: __dirname },
  watchFolders: [join(__dirname, '../..')],
  resolver: { ...config.resolver, blockList: [] },
};
