import type { DealerPermission } from '@/data/dealership/dealerAccess';
import type { ScreenComponent, ScreenName } from '@/navigation/areas';
import { lazyScreen } from '@/navigation/lazyScreen';
import { withAdminGate } from './AdminGate';
import { withDealerGate } from './DealerGate';

export interface GatedScreenOptions {
  /** The name of a lazily loaded screen, or a `require` for a screen in the startup bundle. */
  screen: ScreenName | (() => ScreenComponent);
  /** Whether guests can open the screen. */
  guest?: true;
  /** Only for members of a dealership with this permission. `true` requires no permission. */
  dealer?: DealerPermission | true;
  allowUnverifiedOwner?: true;
  admin?: true;
}

const gatedScreens = new WeakMap<GatedScreenOptions, ScreenComponent>();

/**
 * Returns the screen inside its dealer or admin gate, if it has one. Cached, because a new component at each render
 * would remount the screen.
 */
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
