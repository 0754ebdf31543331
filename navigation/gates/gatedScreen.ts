import type { DealerPermission } from '@/data/dealership/dealerAccess';
import type { Screen, ScreenName } from '@/navigation/areas';
import { laterScreen } from '@/navigation/laterScreen';
import { withAdminGate } from './AdminGate';
import { withDealerGate } from './DealerGate';

export interface GatedScreen {
  /** By its name, or by a `require` where it comes with the start. */
  screen: ScreenName | (() => Screen);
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
  let component = typeof screen === 'string' ? laterScreen(screen) : screen();
  if (dealer)
    component = withDealerGate(component, dealer === true ? undefined : dealer, allowUnverifiedOwner);
  if (admin) component = withAdminGate(component);
  made.set(entry, component);
  return component;
}
