import type * as phone from './browserBackButton';

/** The `close` functions of the open layers, such as dialogs. The topmost layer is the last. */
const openLayers: (() => void)[] = [];

/** The id that React Navigation stores in the current history entry. */
const getPageId = (): unknown => history.state?.id;

function watchHistory(browserNavigation: Navigation) {
  /** The entry and page that the user left by going back or forward. `undefined` after any other navigation. */
  let userStep: { entry: NavigationHistoryEntry; page: unknown } | undefined;
  /** While a step back or forward is being undone: the key of the history entry to return to. */
  let returnKey: string | undefined;

  browserNavigation.addEventListener('navigate', ({ navigationType, userInitiated }) => {
    const entry = navigationType === 'traverse' && userInitiated && browserNavigation.currentEntry;
    userStep = entry ? { entry, page: getPageId() } : undefined;
  });

  // Runs before React Navigation's `popstate` listener. Hides these steps from it: those that are undone because a
  // layer is open, those that undo them, and those between two history entries of one page.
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
 * On the first page, the Back button would leave the app without a `popstate` event. With a second history entry for
 * that page, the button fires the event. If no layer is open by then, `handlePopState` goes back once more.
 */
function addEntryToFirstPage(browserNavigation: Navigation) {
  const previousEntry = browserNavigation.entries()[(browserNavigation.currentEntry?.index ?? 0) - 1];
  if (!previousEntry?.sameDocument) history.pushState(history.state, '');
}

// Browsers from before 2026 may lack the Navigation API. There, the Back button changes the page behind the layer,
// or leaves the app.
const browserNavigation = window.navigation as Navigation | undefined;
if (browserNavigation) watchHistory(browserNavigation);

export const closeOnBrowserBack: typeof phone.closeOnBrowserBack = (close) => {
  openLayers.push(close);
  if (browserNavigation) addEntryToFirstPage(browserNavigation);
  return () => {
    openLayers.splice(openLayers.lastIndexOf(close), 1);
  };
};
