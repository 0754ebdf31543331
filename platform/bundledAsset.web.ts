import { Asset } from 'expo-asset';
import type * as phone from './bundledAsset';

async function fetchAsset(file: phone.BundledAsset) {
  const response = await fetch(Asset.fromModule(file).uri);
  if (!response.ok) throw new Error('A file of the app is missing');
  return response;
}

export const readAssetText: typeof phone.readAssetText = async (file) => (await fetchAsset(file)).text();

export const readAssetBase64: typeof phone.readAssetBase64 = async (file) => {
  const bytes = new Uint8Array(await (await fetchAsset(file)).arrayBuffer());
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
};
