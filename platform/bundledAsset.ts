import { Asset } from 'expo-asset';
import { File } from 'expo-file-system';

/** What `require` returns for a bundled file. */
export type BundledAsset = number;

async function getLocalFile(file: BundledAsset) {
  const { localUri } = await Asset.fromModule(file).downloadAsync();
  if (!localUri) throw new Error('A file of the app is missing');
  return new File(localUri);
}

export const readAssetText = async (file: BundledAsset): Promise<string> => (await getLocalFile(file)).text();
export const readAssetBase64 = async (file: BundledAsset): Promise<string> =>
  (await getLocalFile(file)).base64();
