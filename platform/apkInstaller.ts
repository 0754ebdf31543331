export interface ApkFile {
  /** As hexadecimal digits. */
  sha256(): Promise<string>;
  /** Opens Android's installer, which asks the user to confirm. */
  install(): Promise<void>;
  delete(): void;
}

interface ApkInstaller {
  applicationId: string | null;
  /** 0 if unknown. */
  buildNumber: number;
  /** Replaces an earlier download with the same name. `fraction` is between 0 and 1. */
  download(url: string, name: string, onProgress: (fraction: number) => void): Promise<ApkFile | null>;
}

/** Only Android lets an app install its own updates. */
export const apkInstaller: ApkInstaller | null = null;
