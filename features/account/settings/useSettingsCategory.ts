import { useState } from 'react';
import { resolveCategory } from './settingsCategories';

/** The open category. Another `section` or another role moves it. */
export function useSettingsCategory(section: string | undefined, isDealerOwner: boolean) {
  const [category, setCategory] = useState(() => resolveCategory(section, isDealerOwner));
  const [followed, setFollowed] = useState({ section, isDealerOwner });

  if (followed.section !== section || followed.isDealerOwner !== isDealerOwner) {
    setFollowed({ section, isDealerOwner });
    setCategory(resolveCategory(section || category, isDealerOwner));
  }
  return [category, setCategory] as const;
}
