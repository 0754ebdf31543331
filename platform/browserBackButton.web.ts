import type * as phone from './browserBackButton';

/** What closes each open layer, the uppermost last. */
const openLayers: (() => void)[] = [];

/** The name that the navigator gave to the page of the current entry. */
const getPageId = (): unknown => history.state?.id;

function watchHistory(browserNavigation: Navigation) {
  /** Where a step through the history began, if it was the person who took it. */
  let userStep: { entry: NavigationHistoryEntry; page: unknown } | undefined;
  /** The entry to which a step is being taken back. */
  let returnKey: string | undefined;

  browserNavigation.addEventListener('navigate', ({ navigationType, userInitiated }) => {
    const entry = navigationType === 'traverse' && userInitiated && browserNavigation.currentEntry;
    userStep = entry ? { entry, page: getPageId() } : undefined;
  });

  // Comes before the navigator's own listener, which hears only of steps that change the page.
  const handlePopState = (event: PopStateEvent) => {
    if (!userStep) {
      if (returnKey) event.stopImmediatePropagation();
      returnKey = undefined;
      return;
    }
    const { entry, page } = userStep;
    const isBack = (browserNavigation.currentEntry?.index ?? 0) < entry.index;
    if (openLayers.length) {
      event.stopImmediatePropagation();
      returnKey ??= entry.key;
      const close = () => void (isBack && openLayers.at(-1)?.());
      browserNavigation.traverseTo(returnKey).finished?.then(close, close);
    } else if (page === getPageId()) {
      event.stopImmediatePropagation();
      history.go(isBack ? -1 : 1);
    }
  };
  window.addEventListener('popstate', handlePopState, { capture: true });
}

/**
 * On the first page the Back button would leave the app without a word. So that page gets a second entry: a step
 * between the two is heard of, and goes on by itself when no layer is open.
 */
function addEntryToFirstPage(browserNavigation: Navigation) {
  const previousEntry = browserNavigation.entries()[(browserNavigation.currentEntry?.index ?? 0) - 1];
  if (!previousEntry?.sameDocument) history.pushState(history.state, '');
}

// Browsers from before 2026 may lack it. There the button moves the page behind the layer.
const browserNavigation = window.navigation as Navigation | undefined;
if (browserNavigation) watchHistory(browserNavigation);

export const closeOnBrowserBack: typeof phone.closeOnBrowserBack = (close) => {
  openLayers.push(close);
  if (browserNavigation) addEntryToFirstPage(browserNavigation);
  return () => {
    openLayers.splice(openLayers.lastIndexOf(close), 1);
  };
};
