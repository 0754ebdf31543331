import type * as phone from './browserBackButton';

/** The functions that close the open layers, topmost last. */
const openLayers: (() => void)[] = [];

/** The id that React Navigation stores in the current history entry. */
const getPageId = (): unknown => history.state?.id;

function watchHistory(browserNavigation: Navigation) {
  /** Where the latest step through the history began, if the user made it. */
  let userStep: { entry: NavigationHistoryEntry; page: unknown } | undefined;
  /** The key of the history entry to which a cancelled step returns. */
  let returnKey: string | undefined;

  browserNavigation.addEventListener('navigate', ({ navigationType, userInitiated }) => {
    const entry = navigationType === 'traverse' && userInitiated && browserNavigation.currentEntry;
    userStep = entry ? { entry, page: getPageId() } : undefined;
  });

  // Runs before React Navigation's listener, which only receives steps that change the page.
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
 * On the first page, the Back button would leave the app without a `popstate` event. So that page gets a second history
 * entry. A step between the two fires the event, and continues if no layer is open.
 */
function addEntryToFirstPage(browserNavigation: Navigation) {
  const previousEntry = browserNavigation.entries()[(browserNavigation.currentEntry?.index ?? 0) - 1];
  if (!previousEntry?.sameDocument) history.pushState(history.state, '');
}

// Browsers from before 2026 may lack the Navigation API. There, the Back button changes the page behind the layer.
const browserNavigation = window.navigation as Navigation | undefined;
if (browserNavigation) watchHistory(browserNavigation);

export const closeOnBrowserBack: typeof phone.closeOnBrowserBack = (close) => {
  openLayers.push(close);
  if (browserNavigation) addEntryToFirstPage(browserNavigation);
  return () => {
    openLayers.splice(openLayers.lastIndexOf(close), 1);
  };
};
