import type { ComponentType } from 'react';

export type ScreenComponent = ComponentType<object>;

/** The browser build has a file for each of these: one more screen costs the start nothing. The likeliest come first. */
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

/** An area and one of its screens, as in "offers/SellerOffersScreen". */
export type ScreenName = { [Name in Area]: `${Name}/${keyof ScreensOf<Name> & string}` }[Area];

const loadedAreas: Partial<Record<Area, Record<string, () => ScreenComponent>>> = {};

const parseScreenName = (name: ScreenName) => name.split('/') as [Area, string];

/** The screen, if its area has come. */
export function getLoadedScreen(name: ScreenName): ScreenComponent | undefined {
  const [area, screen] = parseScreenName(name);
  return loadedAreas[area]?.[screen]?.();
}

/** Fetches the screen's area. Fails where the file can't be had, and may then be tried again. */
export async function loadScreen(name: ScreenName): Promise<void> {
  const [area] = parseScreenName(name);
  loadedAreas[area] ??= (await areas[area]()).screens;
}

/** Fetches what hasn't come yet, one file after the other. */
export async function loadAllAreas(): Promise<void> {
  for (const area of Object.keys(areas) as Area[]) loadedAreas[area] ??= (await areas[area]()).screens;
}
