import { getRandomValues } from 'expo-crypto';

// Phones have no `crypto`. Without it, libraries take their secrets from `Math.random`, which can be guessed.
globalThis.crypto ??= { getRandomValues } as Crypto;
