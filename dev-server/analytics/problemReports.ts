import type { Account } from '../accounts/records';
import { keeps } from '../kit/world';
import { sampleReports } from './sample';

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
  user: Pick<Account, 'firstName' | 'lastName' | 'email' | 'role'> | null;
};

/** What people told the team about troubles with the app, the latest first. */
export const problemReportsIn = keeps(sampleReports);
