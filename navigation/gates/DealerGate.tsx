/*
 * Puts dealer screens behind the rules in `dealerGateRules`. The gate reads the member from the
 * auth store, loads dealership access if the rules need it, and renders either the lock page or
 * its children.
 */
import { useIsFocused } from '@react-navigation/native';
import type { ComponentType, ReactNode } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { useAuthStore } from '@/core/session/authStore';
import { type DealerPermission, useDealerAccess } from '@/data/dealership/dealerAccess';
import { DealerAccessRequired } from './DealerAccessRequired';
import { type DealerGateOptions, getDealerLock, shouldLoadDealerAccess } from './dealerGateRules';

export function DealerGate({ children, ...options }: DealerGateOptions & { children: ReactNode }) {
  // The selector builds a new object at each call, so `useShallow` compares the two fields instead
  // of the object's identity.
  const member = useAuthStore(useShallow(({ accountRole, user }) => ({ accountRole, user })));
  // Reload outdated permissions when the screen is focused, because the dealership may have changed them.
  const isFocused = useIsFocused();
  // The hook runs even if nothing has to load, because hooks can't be called conditionally. The
  // flag carries the condition instead.
  const load = useDealerAccess(isFocused && shouldLoadDealerAccess(member, options));
  const lock = getDealerLock(member, options, load);
  return lock ? <DealerAccessRequired lock={lock} onRetry={() => void load.refresh(true)} /> : children;
}

export function withDealerGate<Props extends object>(
  Screen: ComponentType<Props>,
  requiredPermission?: DealerPermission,
  allowUnverifiedOwner = false,
): ComponentType<Props> {
  // The `Screen` element is created here but mounts only once `DealerGate` returns its children,
  // so a locked screen runs none of its hooks.
  const Gated = (props: Props) => (
    <DealerGate requiredPermission={requiredPermission} allowUnverifiedOwner={allowUnverifiedOwner}>
      <Screen {...props} />
    </DealerGate>
  );
  Gated.displayName = `withDealerGate(${Screen.displayName || Screen.name || 'Screen'})`;
  return Gated;
}
