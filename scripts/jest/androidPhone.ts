import { createHash } from 'node:crypto';

const files = new Map<string, Uint8Array>();

/** The paths of the files in the phone's cache. */
export const getCachedFiles = () => [...files.keys()];

/** Called when the app opens Android's installer. */
export const installer = jest.fn();

class PhoneFile {
  readonly uri: string;
  constructor(...parts: string[]) {
    this.uri = parts.join('/');
  }
  get exists() {
    return files.has(this.uri);
  }
  get contentUri() {
    return `content:${this.uri}`;
  }
  delete() {
    if (!files.delete(this.uri)) throw new Error(`There is no ${this.uri}`);
  }
  async digest() {
    return createHash('sha256')
      .update(files.get(this.uri) ?? '')
      .digest('hex');
  }

  static createDownloadTask(
    url: string,
    target: PhoneFile,
    { onProgress }: { onProgress(report: { bytesWritten: number; totalBytes: number }): void },
  ) {
    return {
      async downloadAsync() {
        const response = await fetch(url);
        if (!response.ok) throw new Error(`HTTP ${response.status}`);
        const totalBytes = Number(response.headers.get('content-length') ?? -1);
        onProgress({ bytesWritten: totalBytes / 4, totalBytes });
        const content = new Uint8Array(await response.arrayBuffer());
        files.set(target.uri, content);
        onProgress({ bytesWritten: content.length, totalBytes: content.length });
        return target;
      },
    };
  }
}

/**
 * Simulates an Android phone on which the app has the build number `build`. Downloaded files are kept in memory. Call
 * this before requiring the modules under test.
 */
export function mockAndroidPhone({ build = 56, applicationId = 'uk.velostra.app' } = {}) {
  jest.doMock('expo-application', () => ({ nativeBuildVersion: String(build), applicationId }));
  jest.doMock('expo-file-system', () => ({ File: PhoneFile, Paths: { cache: 'cache' } }));
  jest.doMock('expo-intent-launcher', () => ({
    startActivityAsync: async (action: string, intent: object) => installer(action, intent),
  }));
  jest.doMock('@/platform/apkInstaller', () => jest.requireActual('@/platform/apkInstaller.android'));
}
