/** A downloaded package of the app. */
export interface ApkFile {
  /** As hexadecimal digits. */
  sha256(): Promise<string>;
  /** Hands the file to Android's installer, where the person confirms. */
  install(): Promise<void>;
  delete(): void;
}

interface ApkInstaller {
  applicationId: string | null;
  /** The installed build; 0 when it can't be told. */
  buildNumber: number;
  /** Downloads a package in place of an earlier one of the same name. Progress runs from 0 to 1. */
  download(url: string, name: string, onProgress: (fraction: number) => void): Promise<ApkFile | null>;
}

/** The package that this app runs from. Only Android lets an app replace its own. */
export const apkInstaller: ApkInstaller | null = null;
