/*
 * Fetches a file bundled with the app from its asset URL and returns it as text or base64. Both
 * exports reject if the response isn't a success.
 */
import { Asset } from 'expo-asset';
import type * as phone from './shippedFile';

async function answer(file: phone.ShippedFile) {
  const response = await fetch(Asset.fromModule(file).uri);
  if (!response.ok) throw new Error('A file of the app is missing');
  return response;
}

export const shippedText: typeof phone.shippedText = async (file) => (await answer(file)).text();

export const shippedBase64: typeof phone.shippedBase64 = async (file) => {
  // `btoa` takes one character for each byte, from 0 to 255, so the bytes become such a string
  // first.
  const bytes = new Uint8Array(await (await answer(file)).arrayBuffer());
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
};
