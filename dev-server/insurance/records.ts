import { URL } from 'node:url';
import { keeps, type World } from '../kit/world';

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
export const insuranceRequestsIn = keeps((): InsuranceRequest[] => []);

type Connection = {
  companyName: string;
  callbackUrl: string | null;
  /** The key itself is told once and never kept. */
  keyHash: Buffer | null;
  apiKeyHint: string | null;
};

const connectionsIn = keeps(() => new Map<string, Connection>());

/** How a partner's own system is connected. */
export function connectionOf(world: World, partnerId: string): Connection {
  const connection = connectionsIn(world).get(partnerId) ?? {
    companyName: '',
    callbackUrl: null,
    keyHash: null,
    apiKeyHint: null,
  };
  connectionsIn(world).set(partnerId, connection);
  return connection;
}

export const isConfigured = ({ companyName }: Connection): boolean => companyName !== '';

const INSIDE = /\.(local|localhost|internal|intranet|lan|home|corp)$/;

/** Whether the marketplace may call this address: nothing within its own network, and nothing in the clear. */
export function isPublicAddress(address: string): boolean {
  if (!URL.canParse(address)) return false;
  const { protocol, hostname, username, password } = new URL(address);
  const isName = /^([a-z0-9-]+\.)+[a-z][a-z0-9-]*$/.test(hostname) && !INSIDE.test(hostname);
  return protocol === 'https:' && isName && !username && !password;
}
