/*
 * Sets the label, icon and optional tone that each stock card action shows on its button. The
 * table is presentation only: what a press does is decided by the handler table in
 * `useStockActions`, which has the same `StockCardAction` keys.
 */
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';
import type { StockCardAction } from './inventoryRules';

interface ActionButton {
  label: string;
  icon: IconName;
  tone?: Tone;
}

/**
 * `Record` makes the compiler reject a missing or unknown key, so a new action needs an entry
 * here.
 */
export const stockActionButtons: Readonly<Record<StockCardAction, ActionButton>> = {
  publish: { label: 'Complete & Publish', icon: 'rocket-outline' },
  edit: { label: 'Edit', icon: 'pencil-outline' },
  view: { label: 'View listing', icon: 'eye-outline' },
  sold: { label: 'Mark sold', icon: 'checkmark-circle-outline' },
  manageAuction: { label: 'Manage auction', icon: 'hammer-outline' },
  boost: { label: 'Boost to featured', icon: 'flash-outline', tone: 'waiting' },
  cancelSale: { label: 'Cancel sale', icon: 'arrow-undo-outline', tone: 'failed' },
  putOnAuction: { label: 'Put to auction', icon: 'hammer-outline', tone: 'waiting' },
  alsoRetail: { label: 'Also list for retail', icon: 'pricetag-outline', tone: 'planned' },
  linkedRetail: { label: 'Complete linked retail listing', icon: 'pencil-outline', tone: 'waiting' },
  delete: { label: 'Delete listing', icon: 'trash-outline', tone: 'failed' },
};
