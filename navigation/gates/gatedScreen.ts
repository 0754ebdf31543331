import type { DealerPermission } from '@/data/dealership/dealerAccess';
import type { ScreenComponent, ScreenName } from '@/navigation/areas';
import { lazyScreen } from '@/navigation/lazyScreen';
import { withAdminGate } from './AdminGate';
import { withDealerGate } from './DealerGate';

export interface GatedScreenOptions {
  /** By its name, or by a `require` where it comes with the start. */
  screen: ScreenName | (() => ScreenComponent);
  /** Opens without an account. */
  guest?: true;
  /** For members of a dealership: with this permission, or true where none is asked. */
  dealer?: DealerPermission | true;
  allowUnverifiedOwner?: true;
  admin?: true;
}

const gatedScreens = new WeakMap<GatedScreenOptions, ScreenComponent>();

/** The screen behind its gate: the same component at every call, else it would lose its state at every draw. */
export function gatedScreen(entry: GatedScreenOptions): ScreenComponent {
  const existing = gatedScreens.get(entry);
  if (existing) return existing;
  const { screen, dealer, allowUnverifiedOwner, admin } = entry;
  let component = typeof screen === 'string' ? lazyScreen(screen) : screen();
  if (dealer)
    component = withDealerGate(component, dealer === true ? undefined : dealer, allowUnverifiedOwner);
  if (admin) component = withAdminGate(component);
  gatedScreens.set(entry, component);
  return component;
}
