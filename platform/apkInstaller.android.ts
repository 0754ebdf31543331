import { applicationId, nativeBuildVersion } from 'expo-application';
import Constants from 'expo-constants';
import { File, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import type * as base from './apkInstaller';

const GRANT_READ_URI_PERMISSION = 1;

const toBuildNumber = (value: unknown) => {
  const build = Number(value);
  return Number.isSafeInteger(build) && build > 0 ? build : 0;
};

const toApkFile = (file: File): base.ApkFile => ({
  sha256: () => file.digest('SHA-256'),
  async install() {
    await startActivityAsync('android.intent.action.VIEW', {
      data: file.contentUri,
      type: 'application/vnd.android.package-archive',
      flags: GRANT_READ_URI_PERMISSION,
    });
  },
  delete: () => file.delete(),
});

export const apkInstaller: typeof base.apkInstaller = {
  applicationId: applicationId ?? Constants.expoConfig?.android?.package ?? null,
  buildNumber: toBuildNumber(nativeBuildVersion) || toBuildNumber(Constants.expoConfig?.android?.versionCode),
  async download(url, name, onProgress) {
    const target = new File(Paths.cache, name);
    if (target.exists) target.delete();
    const task = File.createDownloadTask(url, target, {
      onProgress({ bytesWritten, totalBytes }) {
        if (totalBytes > 0) onProgress(bytesWritten / totalBytes);
      },
    });
    const file = await task.downloadAsync();
    return file && toApkFile(file);
  },
};
