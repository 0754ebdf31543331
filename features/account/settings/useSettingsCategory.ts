import { useState } from 'react';
import type { MainStackParamList } from '@/navigation/routeParams';
import { resolveCategory } from './settingsCategories';

/** The open category. Each opening of the page with a `section` leads there, and another role may move it, too. */
export function useSettingsCategory(params: MainStackParamList['Settings'], isDealerOwner: boolean) {
  const [category, setCategory] = useState(() => resolveCategory(params?.section, isDealerOwner));
  const [followed, setFollowed] = useState({ params, isDealerOwner });

  if (followed.params !== params || followed.isDealerOwner !== isDealerOwner) {
    setFollowed({ params, isDealerOwner });
    setCategory(resolveCategory(params?.section || category, isDealerOwner));
  }
  return [category, setCategory] as const;
}
