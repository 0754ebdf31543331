import { useEffect } from 'react';
import { navigationRef } from '@/core/navigationRef';
import { closeOnBack } from '@/platform/backButton';

/** The pages that are open in the marketplace, the uppermost last. */
const openPages = (): string[] =>
  navigationRef
    .getRootState()
    ?.routes.find(({ name }) => name === 'Main')
    ?.state?.routes.flatMap(({ key }) => key ?? []) ?? [];

/**
 * A browser remembers pages in the order in which they were opened. Once one of them has come to the front, or has left
 * from beneath another, its Back button would bring them back as they were. Until none is left, it goes back in the app.
 * Where all pages have left for new ones, as for a link, it still leads to those before.
 */
export function useBrowserOrder(): void {
  useEffect(() => {
    let pages = openPages();
    let letGo: (() => void) | undefined;
    return navigationRef.addListener('state', () => {
      const before = pages;
      pages = openPages();
      if (pages.length < 2) {
        letGo?.();
        letGo = undefined;
      } else if (
        !letGo &&
        pages[0] === before[0] &&
        pages.some((page, place) => place < before.length && page !== before[place])
      ) {
        letGo = closeOnBack(() => navigationRef.goBack(), true);
      }
    });
  }, []);
}
