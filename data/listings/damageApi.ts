import { pathSegment } from '@/core/requests/apiClient';
import { requestList } from '@/core/requests/request';

/**
 * A position on the 3D model, from 0 to 1: `fx` from nearside to offside, `fy` from bottom to top, `fz` from rear to
 * front.
 */
export interface SurfacePoint {
  fx: number;
  fy: number;
  fz: number;
}

/** A position on a 2D diagram of the vehicle, in percent. The app sends it, but shows no such diagram. */
export interface DiagramPosition {
  x: number;
  y: number;
  view: 'FRONT' | 'REAR' | 'TOP' | 'SIDE' | 'INTERIOR';
}

export interface DamageRecord {
  id: string;
  /** The id or another name of a damage zone, or an area that the seller has typed. */
  part: string;
  /** Such as "SCRATCH", or "SCRATCH - Near the handle". */
  type: string;
  size: string;
  coords: DiagramPosition & {
    /** Set if the damage was marked on the 3D model. */
    surfacePoint?: SurfacePoint | null;
    /** The body type whose 3D model `surfacePoint` belongs to. May also be set without a `surfacePoint`. */
    referenceBodyType?: string | null;
  };
  imageUrl: string | null;
}

// `requestList` throws if the list is missing. An empty list instead would mean that there is no damage.
export const getDamage = (listingId: string) =>
  requestList<DamageRecord>(`/damage/${pathSegment(listingId)}`);

export const getAuctionDamage = (auctionId: string) =>
  requestList<DamageRecord>(`/auctions/${pathSegment(auctionId)}/damage`);
