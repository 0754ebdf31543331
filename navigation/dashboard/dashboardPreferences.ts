export interface DashboardPreferences {
  /** Card ids. May include cards that aren't available at the moment. */
  order: string[];
  hidden: string[];
}

export type DashboardMode = 'personal' | 'dealer';

export const defaultPreferences = (): DashboardPreferences => ({ order: [], hidden: [] });

export const getPreferencesKey = (userId: string, mode: DashboardMode) =>
  `velostra:dashboard:v1:${userId}:${mode}`;

const parseIds = (value: unknown): string[] =>
  Array.isArray(value) ? [...new Set(value.filter((id) => typeof id === 'string'))] : [];

export function parseDashboardPreferences(text: string | null | undefined): DashboardPreferences {
  try {
    const stored = JSON.parse(text ?? '{}');
    return { order: parseIds(stored?.order), hidden: parseIds(stored?.hidden) };
  } catch {
    return defaultPreferences();
  }
}

/** Returns the items in the user's order, followed by the others in their default order. */
export function orderDashboardItems<Item extends { id: string }>(
  items: readonly Item[],
  { order }: DashboardPreferences,
): Item[] {
  const itemsById = new Map(items.map((item) => [item.id, item]));
  return [...new Set([...order, ...itemsById.keys()])].flatMap((id) => itemsById.get(id) ?? []);
}

/** Moves a card by one place. `ids` are the displayed cards in their current order. */
export function moveDashboardItem(
  preferences: DashboardPreferences,
  ids: readonly string[],
  id: string,
  step: -1 | 1,
): DashboardPreferences {
  const from = ids.indexOf(id);
  const to = from + step;
  if (from < 0 || to < 0 || to >= ids.length) return preferences;
  const order = ids.filter((other) => other !== id);
  order.splice(to, 0, id);
  return { ...preferences, order: [...new Set([...order, ...preferences.order])] };
}
