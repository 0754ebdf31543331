import type { NavigationState, PartialState } from '@react-navigation/native';

type AnyState = NavigationState | PartialState<NavigationState>;

/** Returns the selected tab, even if another screen covers it, or an empty string if there are no tabs. */
export function getActiveTab(state: AnyState | undefined): string {
  for (const { name, state: inner } of state?.routes ?? []) {
    const tab = name === 'Tabs' && inner ? inner.routes[inner.index ?? 0]?.name : getActiveTab(inner);
    if (tab) return tab;
  }
  return '';
}
