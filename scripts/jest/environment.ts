import type { TestEnvironment } from 'jest-environment-node';

// This module has no types.
const ReactNativeEnvironment: typeof TestEnvironment = require('@react-native/jest-preset/jest/react-native-env');

const { fetch, Headers, Request, Response, FormData, Blob, AbortController, AbortSignal } = globalThis;

/** Passes Node's network functions to `setup.ts`, because those of React Native need a phone. */
export default class extends ReactNativeEnvironment {
  constructor(...args: ConstructorParameters<typeof TestEnvironment>) {
    super(...args);
    Object.assign(this.global, {
      nodeNetwork: { fetch, Headers, Request, Response, FormData, Blob, AbortController, AbortSignal },
    });
  }
}
