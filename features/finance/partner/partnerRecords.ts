/*
 * Turns a partner record into display text and a badge tone, using nothing but the record itself.
 * The lines pass their facts to `joinFacts`, which leaves out the absent ones.
 */
import { formatDate, joinFacts } from '@/core/formats';
import { getFullName } from '@/core/session/accountMapping';
import type { Tone } from '@/ui/Badge';
import { formatPartnerCurrency, type LegacyPartnerRecord } from './partnerApi';

export const customerName = ({ user }: LegacyPartnerRecord): string =>
  getFullName(user) || user?.email || 'Customer';

/**
 * The record's type allows other statuses too; `getTone` gives those 'over', like REJECTED.
 */
const STATUS_TONES: Record<string, Tone> = { PENDING: 'waiting', QUOTED: 'good', REJECTED: 'over' };
export const getTone = ({ status }: LegacyPartnerRecord): Tone => STATUS_TONES[status] ?? 'over';

export const priceAndDateLine = ({ listing, createdAt }: LegacyPartnerRecord): string =>
  joinFacts([formatPartnerCurrency(listing?.price), formatDate(createdAt, '')]);

/**
 * A quoted price of 0 still appears, as £0/yr; only null and undefined are left out.
 */
export const driverAndQuoteLine = ({
  driverAge,
  ncbYears,
  quotedPrice,
  coverageType,
}: LegacyPartnerRecord): string =>
  joinFacts([
    `Age ${driverAge}`,
    `NCB ${ncbYears} yr`,
    quotedPrice != null && `${formatPartnerCurrency(quotedPrice)}/yr`,
    coverageType,
  ]);
