import { getRandomValues } from 'expo-crypto';

// Phones have no `crypto`. Without it, libraries create secrets with `Math.random`, which is predictable.
globalThis.crypto ??= { getRandomValues } as Crypto;
