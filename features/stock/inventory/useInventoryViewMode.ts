/*
 * Holds the list or grid choice in state and saves each toggle to storage, from which it is
 * restored on mount.
 */
import { useEffect, useState } from 'react';
import { storage } from '@/platform/storage';

type InventoryViewMode = 'list' | 'grid';

const KEY = 'vlo_dealer_inventory_view_mode';

export function useInventoryViewMode() {
  const [mode, setMode] = useState<InventoryViewMode>('list');
  useEffect(() => {
    // Only 'grid' needs applying, as 'list' is the initial state.
    storage.getItem(KEY).then(
      (stored) => stored === 'grid' && setMode(stored),
      () => {},
    );
  }, []);

  function toggle() {
    const next = mode === 'list' ? 'grid' : 'list';
    setMode(next);
    storage.setItem(KEY, next).catch(() => {});
  }
  return { mode, toggle };
}
