import { ukDay } from '@/core/formats';
import type { Tone } from '@/ui/Badge';
import { formatPartnerCurrency, type LegacyPartnerRecord } from './partnerApi';

export const customerName = ({ user }: LegacyPartnerRecord): string =>
  [user?.firstName, user?.lastName].filter(Boolean).join(' ') || user?.email || 'Customer';

const tones: Record<string, Tone> = { PENDING: 'waiting', QUOTED: 'good', REJECTED: 'over' };
export const toneOf = ({ status }: LegacyPartnerRecord): Tone => tones[status] ?? 'over';

const joined = (parts: (string | false | null | undefined)[]) => parts.filter(Boolean).join(' · ');

export const vehicleLine = ({ listing, createdAt }: LegacyPartnerRecord): string =>
  joined([formatPartnerCurrency(listing?.price), ukDay(createdAt, '')]);

export const driverLine = ({ driverAge, ncbYears, quotedPrice, coverageType }: LegacyPartnerRecord): string =>
  joined([
    `Age ${driverAge}`,
    `NCB ${ncbYears} yr`,
    quotedPrice != null && `${formatPartnerCurrency(quotedPrice)}/yr`,
    coverageType,
  ]);
