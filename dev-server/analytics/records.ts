/*
 * Holds the state behind the usage figures and the problem reports, which the routes change in
 * place.
 */
import type { Account } from '../accounts/records';
import { defineStore } from '../kit/serverState';

export type ProblemReport = {
  id: string;
  createdAt: string;
  payload: {
    category: string;
    message: string;
    contactEmail?: string;
    screen?: string;
    platform: string;
    appVersion: string;
    device: string;
    status: 'new' | 'resolved';
  };
  /**
   * Null for a report from a guest.
   */
  user: Pick<Account, 'firstName' | 'lastName' | 'email' | 'role'> | null;
};

/** Latest first. */
export const problemReportsIn = defineStore((): ProblemReport[] => []);

/**
 * `seenAt` is in milliseconds, to be compared with `Date.now()`.
 */
export type Visitor = { surface: string; platform: string; userId?: string; seenAt: number };

/**
 * `installIds` remembers which installations were counted, and `visitors` has one entry for each
 * visitor id.
 */
export const usageIn = defineStore(() => ({
  installs: { androidApp: 0, iosApp: 0, androidWebApp: 0, iosWebApp: 0, windows: 0, apkDownloads: 0 },
  installIds: new Set<string>(),
  visitors: new Map<string, Visitor>(),
}));
