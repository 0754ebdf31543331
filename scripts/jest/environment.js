const PhoneEnvironment = require('@react-native/jest-preset/jest/react-native-env');

const { fetch, Headers, Request, Response, FormData, Blob, AbortController, AbortSignal } = globalThis;

/** Keeps Node's way to the network at hand for setup.js: the phone's own needs its native side. */
module.exports = class extends PhoneEnvironment {
  constructor(...settings) {
    super(...settings);
    this.global.nodeNetwork = {
      fetch,
      Headers,
      Request,
      Response,
      FormData,
      Blob,
      AbortController,
      AbortSignal,
    };
  }
};
