import { numberFrom } from '@/core/formats';
import { ApiError } from '@/core/requests/apiClient';
import { request } from '@/core/requests/request';

interface SoldVehicle {
  title?: string | null;
  vrm?: string | null;
  images?: string[] | null;
}

/** All amounts are in pounds. */
export interface SaleEntry {
  id: string;
  createdAt?: string | null;
  soldPrice: number;
  listedPrice: number | null;
  buyer?: { firstName?: string | null; lastName?: string | null } | null;
  /** Entered by the seller, if there was no accepted offer. */
  buyerName?: string | null;
  listing?: SoldVehicle | null;
}

export interface AuctionSaleEntry {
  id: string;
  createdAt?: string | null;
  sellerBonusReleasedAt?: string | null;
  winningBidAmount: number | null;
  /** Paid to the seller by Velostra. */
  sellerBonus: number;
  listing?: SoldVehicle | null;
}

export interface Earnings {
  totalRevenue: number;
  totalSales: number;
  totalAuctionBonus: number;
  totalAuctionSales: number;
  sales: SaleEntry[];
  auctionSales: AuctionSaleEntry[];
}

type Unparsed<T> = { [Field in keyof T]?: unknown };

/** Returns the user's own earnings. Without `scope`, members of a dealership get its earnings instead. */
export async function getEarnings(scope?: 'personal'): Promise<Earnings> {
  const response = await request<Unparsed<Earnings>>(
    'GET',
    `/listings/earnings${scope ? `?scope=${scope}` : ''}`,
  );
  const { sales, auctionSales } = response;
  const hasAuctionSales = Array.isArray(auctionSales);
  // The server may send `null` if there are no sales.
  const totalRevenue = numberFrom(response.totalRevenue === null ? 0 : response.totalRevenue);
  const totalSales = numberFrom(response.totalSales);
  // Don't replace a missing `totalRevenue` or `totalSales` with 0, which would look like no earnings.
  const isComplete =
    totalRevenue !== null && totalSales !== null && (scope === 'personal' || hasAuctionSales);
  if (!Array.isArray(sales) || !isComplete) {
    throw new ApiError('INVALID_API_RESPONSE');
  }
  const auctionSalesOrEmpty = hasAuctionSales ? auctionSales : [];
  return {
    totalRevenue,
    totalSales,
    totalAuctionBonus: numberFrom(response.totalAuctionBonus) ?? 0,
    totalAuctionSales: numberFrom(response.totalAuctionSales) ?? auctionSalesOrEmpty.length,
    sales: sales.map((sale) => ({
      ...sale,
      soldPrice: numberFrom(sale.soldPrice) ?? 0,
      listedPrice: numberFrom(sale.listedPrice),
    })),
    auctionSales: auctionSalesOrEmpty.map((sale) => ({
      ...sale,
      winningBidAmount: numberFrom(sale.winningBidAmount),
      sellerBonus: numberFrom(sale.sellerBonus) ?? 0,
    })),
  };
}

export const EARNINGS_EXPORT_PATH = '/listings/earnings/export?scope=personal';
