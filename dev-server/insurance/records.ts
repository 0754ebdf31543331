/*
 * Holds the quote requests sent to insurance partners and each partner's connection settings. The
 * routes change both in place, so what these functions return is the stored data and not a copy.
 */
import { defineStore, type ServerState } from '../kit/serverState';

export type InsuranceRequest = {
  id: string;
  partnerId: string;
  status: 'PENDING' | 'QUOTED' | 'REJECTED';
  user: { firstName: string; lastName: string; email: string };
  listing: { title: string; price: number } | null;
  createdAt: string;
  driverAge: number;
  ncbYears: number;
  /** Yearly premium in pounds. */
  quotedPrice: number | null;
  coverageType: string | null;
};

/** Newest first. */
export const insuranceRequestsIn = defineStore((): InsuranceRequest[] => []);

type Connection = {
  companyName: string;
  callbackUrl: string | null;
  /** The API key itself is shown once, and never stored. */
  keyHash: Buffer | null;
  apiKeyHint: string | null;
};

const connectionsIn = defineStore(() => new Map<string, Connection>());

/**
 * Stores an empty connection on the first call, so that callers can change the result and find it
 * again on the next call.
 */
export function connectionOf(state: ServerState, partnerId: string): Connection {
  const connection = connectionsIn(state).get(partnerId) ?? {
    companyName: '',
    callbackUrl: null,
    keyHash: null,
    apiKeyHint: null,
  };
  connectionsIn(state).set(partnerId, connection);
  return connection;
}

export const isConfigured = ({ companyName }: Connection): boolean => companyName !== '';
