/** @type {import('jest').Config} */
module.exports = {
  preset: 'jest-expo',
  testEnvironment: './scripts/jest/environment.js',
  resolver: 'react-native-worklets/jest/resolver.js',
  setupFiles: ['./scripts/jest/setup.js'],
  setupFilesAfterEnv: ['./scripts/jest/patience.js'],
  // The form of the icons that needs no translation.
  moduleNameMapper: {
    '^lucide-react-native/icons/(.*)$': '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
  },
  // Screens are pressed through against the local marketplace; a busy machine with an empty cache takes its time.
  testTimeout: 60_000,
  transform: { '\\.mjs$': ['babel-jest', { presets: ['babel-preset-expo'] }] },
  testPathIgnorePatterns: ['/node_modules/', '/dist/', '/build/', '/android/', '/ios/', '<rootDir>/e2e/'],
};
