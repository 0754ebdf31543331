import { getRandomValues } from 'expo-crypto';

// React Native has no `crypto`. Without it, `auth-js` creates secrets with `Math.random`, which is predictable.
globalThis.crypto ??= { getRandomValues } as Crypto;
