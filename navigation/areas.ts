import type { ComponentType } from 'react';

export type ScreenComponent = ComponentType<object>;

/**
 * In the browser build, the code of each area is in separate files, so that more screens don't slow down the startup.
 * `loadAllAreas` loads the areas in this order, the most likely ones first.
 */
const areas = {
  browse: () => import('@/features/browse/screens'),
  vehicle: () => import('@/features/vehicle/screens'),
  account: () => import('@/features/account/screens'),
  dashboard: () => import('@/navigation/dashboard/screens'),
  auctions: () => import('@/features/auctions/screens'),
  messaging: () => import('@/features/messaging/screens'),
  sell: () => import('@/features/sell/screens'),
  offers: () => import('@/features/offers/screens'),
  purchases: () => import('@/features/purchases/screens'),
  stock: () => import('@/features/stock/screens'),
  seller: () => import('@/features/seller/screens'),
  dealer: () => import('@/features/dealer/screens'),
  earnings: () => import('@/features/earnings/screens'),
  finance: () => import('@/features/finance/screens'),
  services: () => import('@/features/services/screens'),
  content: () => import('@/features/content/screens'),
  admin: () => import('@/features/admin/screens'),
};

type Areas = typeof areas;
type Area = keyof Areas;
type ScreensOf<Name extends Area> = Awaited<ReturnType<Areas[Name]>>['screens'];

/** Such as "offers/SellerOffersScreen". */
export type ScreenName = { [Name in Area]: `${Name}/${keyof ScreensOf<Name> & string}` }[Area];

const loadedAreas: Partial<Record<Area, Record<string, () => ScreenComponent>>> = {};

const parseScreenName = (name: ScreenName) => name.split('/') as [Area, string];

export function getLoadedScreen(name: ScreenName): ScreenComponent | undefined {
  const [area, screen] = parseScreenName(name);
  return loadedAreas[area]?.[screen]?.();
}

/** Loads the screen's area. After a failed download, another call tries again. */
export async function loadScreen(name: ScreenName): Promise<void> {
  const [area] = parseScreenName(name);
  loadedAreas[area] ??= (await areas[area]()).screens;
}

export async function loadAllAreas(): Promise<void> {
  for (const area of Object.keys(areas) as Area[]) loadedAreas[area] ??= (await areas[area]()).screens;
}
