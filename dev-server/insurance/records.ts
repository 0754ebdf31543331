import { URL } from 'node:url';
import { defineStore, type ServerState } from '../kit/serverState';

/** A customer's wish for an insurance quote, as its partner sees it. */
export type InsuranceRequest = {
  id: string;
  partnerId: string;
  status: 'PENDING' | 'QUOTED' | 'REJECTED';
  user: { firstName: string; lastName: string; email: string };
  listing: { title: string; price: number } | null;
  createdAt: string;
  driverAge: number;
  ncbYears: number;
  /** A year's premium in pounds. */
  quotedPrice: number | null;
  coverageType: string | null;
};

/** Every request, the newest first. */
export const insuranceRequestsIn = defineStore((): InsuranceRequest[] => []);

type Connection = {
  companyName: string;
  callbackUrl: string | null;
  /** The key itself is told once and never kept. */
  keyHash: Buffer | null;
  apiKeyHint: string | null;
};

const connectionsIn = defineStore(() => new Map<string, Connection>());

/** How a partner's own system is connected. */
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

const INTERNAL_DOMAIN = /\.(local|localhost|internal|intranet|lan|home|corp)$/;

/** Whether the marketplace may call this address: nothing within its own network, and nothing in the clear. */
export function isPublicUrl(url: string): boolean {
  if (!URL.canParse(url)) return false;
  const { protocol, hostname, username, password } = new URL(url);
  const isName = /^([a-z0-9-]+\.)+[a-z][a-z0-9-]*$/.test(hostname) && !INTERNAL_DOMAIN.test(hostname);
  return protocol === 'https:' && isName && !username && !password;
}
