import { applicationId, nativeBuildVersion } from 'expo-application';
import Constants from 'expo-constants';
import { CryptoDigestAlgorithm, digest } from 'expo-crypto';
import { File, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import type * as others from './androidPackage';

const PIECE_BYTES = 1024 * 1024;
const GRANT_READ_URI_PERMISSION = 1;

const asBuild = (value: unknown) => {
  const build = Number(value);
  return Number.isSafeInteger(build) && build > 0 ? build : 0;
};

/** By pieces, since Android gives an app too little memory of its own kind for a whole package. */
async function readWhole(file: File) {
  const content = new Uint8Array(file.size);
  const handle = file.open();
  try {
    for (let at = 0; at < content.length; ) {
      const piece = await handle.readBytes(PIECE_BYTES);
      if (!piece.length) break;
      content.set(piece, at);
      at += piece.length;
    }
  } finally {
    handle.close();
  }
  return content;
}

const packageFile = (file: File): others.PackageFile => ({
  async sha256() {
    const sum = new Uint8Array(await digest(CryptoDigestAlgorithm.SHA256, await readWhole(file)));
    return Array.from(sum, (byte) => byte.toString(16).padStart(2, '0')).join('');
  },
  async install() {
    await startActivityAsync('android.intent.action.VIEW', {
      data: file.contentUri,
      type: 'application/vnd.android.package-archive',
      flags: GRANT_READ_URI_PERMISSION,
    });
  },
  delete: () => file.delete(),
});

export const androidPackage: typeof others.androidPackage = {
  applicationId: applicationId ?? Constants.expoConfig?.android?.package ?? null,
  build: asBuild(nativeBuildVersion) || asBuild(Constants.expoConfig?.android?.versionCode),
  async download(address, name, onProgress) {
    const target = new File(Paths.cache, name);
    if (target.exists) target.delete();
    const task = File.createDownloadTask(address, target, {
      onProgress({ bytesWritten, totalBytes }) {
        if (totalBytes > 0) onProgress(bytesWritten / totalBytes);
      },
    });
    const file = await task.downloadAsync();
    return file && packageFile(file);
  },
};
