import type { ComponentType } from 'react';
import type { DealerPermission } from '@/data/dealership/dealerAccess';
import { withAdminGate } from './AdminGate';
import { withDealerGate } from './DealerGate';

export type Screen = ComponentType<object>;

export interface GatedScreen {
  /** Read when the screen is first opened, which keeps the start fast. */
  screen: () => Screen;
  /** Opens without an account. */
  guest?: true;
  /** For members of a dealership: with this permission, or true where none is asked. */
  dealer?: DealerPermission | true;
  allowUnverifiedOwner?: true;
  admin?: true;
}

const made = new WeakMap<GatedScreen, Screen>();

/** The screen behind its gate: the same component at every call, else it would lose its state at every draw. */
export function gatedScreen(entry: GatedScreen): Screen {
  const known = made.get(entry);
  if (known) return known;
  const { screen, dealer, allowUnverifiedOwner, admin } = entry;
  let component = screen();
  if (dealer)
    component = withDealerGate(component, dealer === true ? undefined : dealer, allowUnverifiedOwner);
  if (admin) component = withAdminGate(component);
  made.set(entry, component);
  return component;
}
