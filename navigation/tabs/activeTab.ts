import type { NavigationState, PartialState } from '@react-navigation/native';

type AnyState = NavigationState | PartialState<NavigationState>;

/** The tab in front, also where another screen covers it; an empty text while there is none. */
export function getActiveTab(state: AnyState | undefined): string {
  for (const { name, state: inner } of state?.routes ?? []) {
    const tab = name === 'Tabs' && inner ? inner.routes[inner.index ?? 0]?.name : getActiveTab(inner);
    if (tab) return tab;
  }
  return '';
}
