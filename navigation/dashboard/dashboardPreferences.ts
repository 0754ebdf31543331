/** How a person has laid out the cards of a dashboard. */
export interface DashboardPreferences {
  /** Also names cards that aren't on offer at the moment: they keep their place for later. */
  order: string[];
  hidden: string[];
}

export type DashboardMode = 'personal' | 'dealer';

export const defaultPreferences = (): DashboardPreferences => ({ order: [], hidden: [] });

export const getPreferencesKey = (userId: string, mode: DashboardMode) =>
  `velostra:dashboard:v1:${userId}:${mode}`;

const parseIds = (value: unknown): string[] =>
  Array.isArray(value) ? [...new Set(value.filter((id) => typeof id === 'string'))] : [];

/** Reads a stored layout. What can't be read counts as nothing chosen. */
export function parseDashboardPreferences(text: string | null | undefined): DashboardPreferences {
  try {
    const stored = JSON.parse(text ?? '{}');
    return { order: parseIds(stored?.order), hidden: parseIds(stored?.hidden) };
  } catch {
    return defaultPreferences();
  }
}

/** The cards in the person's order; those it doesn't name follow in their own. */
export function orderDashboardItems<Item extends { id: string }>(
  items: readonly Item[],
  { order }: DashboardPreferences,
): Item[] {
  const itemsById = new Map(items.map((item) => [item.id, item]));
  return [...new Set([...order, ...itemsById.keys()])].flatMap((id) => itemsById.get(id) ?? []);
}

/** Moves a card one place among `ids`, the cards on show in their order. */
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
