const { transform, transformIgnorePatterns } = require('jest-expo/jest-preset');

const [babelJest, babelOptions] = transform['\\.[jt]sx?$'];

/** @type {import('jest').Config} */
module.exports = {
  preset: 'jest-expo',
  reporters: ['default', './scripts/jest/hangingTestsReporter.js'],
  testEnvironment: './scripts/jest/environment.ts',
  resolver: 'react-native-reanimated/jest/resolver.js',
  setupFiles: ['./scripts/jest/setup.ts'],
  setupFilesAfterEnv: ['./scripts/jest/waitForSetup.ts'],
  // The CommonJS version of the icons, which needs no transform.
  moduleNameMapper: {
    '^lucide-react-native/icons/(.*)$': '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
  },
  // Long enough for a busy machine with an empty cache: only a test that hangs takes this long.
  testTimeout: 180_000,
  testMatch: ['**/*.test.ts?(x)'],
  transform: {
    '\\.[jt]sx?$': [
      babelJest,
      { ...babelOptions, plugins: [require.resolve('./scripts/jest/syncImportPlugin.js')] },
    ],
    '\\.(glb|txt)$': 'jest-expo/src/preset/assetFileTransformer.js',
  },
  // `htmlparser2`, its dependencies and `marked` only contain ES modules, so Jest must transform them.
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!(', '(?!(htmlparser2|dom|entities|marked|'),
  ),
  modulePathIgnorePatterns: ['<rootDir>/build/'],
};
