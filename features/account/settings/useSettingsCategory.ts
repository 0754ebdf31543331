/*
 * Keeps the selected category in state and checks it again whenever the route params or the
 * ownership change.
 */
import { useState } from 'react';
import type { MainStackParamList } from '@/navigation/routeParams';
import { resolveCategory } from './settingsCategories';

/** Returns the selected category. Opening the page with a `section` selects that category. */
export function useSettingsCategory(params: MainStackParamList['Settings'], isDealerOwner: boolean) {
  const [category, setCategory] = useState(() => resolveCategory(params?.section, isDealerOwner));
  const [previous, setPrevious] = useState({ params, isDealerOwner });

  // Runs during rendering, so an outdated category isn't shown first. Without a section, the
  // current category stays if the user may still see it.
  if (previous.params !== params || previous.isDealerOwner !== isDealerOwner) {
    setPrevious({ params, isDealerOwner });
    setCategory(resolveCategory(params?.section || category, isDealerOwner));
  }
  return [category, setCategory] as const;
}
