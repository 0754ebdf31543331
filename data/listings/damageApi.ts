import { pathSegment } from '@/core/requests/apiClient';
import { requestList } from '@/core/requests/request';

/** A place on the 3D reference model: nearside to offside, bottom to top, rear to front, each from 0 to 1. */
export interface SurfacePoint {
  fx: number;
  fy: number;
  fz: number;
}

/** A place on a flat diagram of one view, in percent. */
export interface DiagramPosition {
  x: number;
  y: number;
  view: 'FRONT' | 'REAR' | 'TOP' | 'SIDE' | 'INTERIOR';
}

/** One reported damage, as the marketplace keeps it. */
export interface DamageRecord {
  id: string;
  /** A zone's id, or the seller's own words for an area outside the table. */
  part: string;
  /** Such as "SCRATCH", or "SCRATCH - Near the handle". */
  type: string;
  size: string;
  coords: DiagramPosition & {
    /** Where it was marked on the 3D model, if it was. */
    surfacePoint?: SurfacePoint | null;
    /** The body type on whose model it was marked. */
    referenceBodyType?: string | null;
  };
  imageUrl: string | null;
}

// A reply without a list fails: it must not pass for "no damage".
export const getDamage = (listingId: string) =>
  requestList<DamageRecord>(`/damage/${pathSegment(listingId)}`);

export const getAuctionDamage = (auctionId: string) =>
  requestList<DamageRecord>(`/auctions/${pathSegment(auctionId)}/damage`);
