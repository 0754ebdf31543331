import type * as phone from './browserBackButton';

/** What closes each open layer, the uppermost last. */
const layers: (() => void)[] = [];

/** The name that the navigator gave to the page of the current entry. */
const pageName = (): unknown => history.state?.id;

function watchSteps(steps: Navigation) {
  /** Where a step through the history began, if it was the person who took it. */
  let start: { entry: NavigationHistoryEntry; page: unknown } | undefined;
  /** The entry to which a step is being taken back. */
  let home: string | undefined;

  steps.addEventListener('navigate', ({ navigationType, userInitiated }) => {
    const entry = navigationType === 'traverse' && userInitiated && steps.currentEntry;
    start = entry ? { entry, page: pageName() } : undefined;
  });

  // Comes before the navigator's own listener, which hears only of steps that change the page.
  const hearStep = (event: PopStateEvent) => {
    if (!start) {
      if (home) event.stopImmediatePropagation();
      home = undefined;
      return;
    }
    const { entry, page } = start;
    const isBack = (steps.currentEntry?.index ?? 0) < entry.index;
    if (layers.length) {
      event.stopImmediatePropagation();
      home ??= entry.key;
      const close = () => void (isBack && layers.at(-1)?.());
      steps.traverseTo(home).finished?.then(close, close);
    } else if (page === pageName()) {
      event.stopImmediatePropagation();
      history.go(isBack ? -1 : 1);
    }
  };
  window.addEventListener('popstate', hearStep, { capture: true });
}

/**
 * On the first page the Back button would leave the app without a word. So that page gets a second entry: a step
 * between the two is heard of, and goes on by itself when no layer is open.
 */
function secureFirstPage(steps: Navigation) {
  const beneath = steps.entries()[(steps.currentEntry?.index ?? 0) - 1];
  if (!beneath?.sameDocument) history.pushState(history.state, '');
}

// Browsers from before 2026 may lack it. There the button moves the page behind the layer.
const steps = window.navigation as Navigation | undefined;
if (steps) watchSteps(steps);

export const closeOnBrowserBack: typeof phone.closeOnBrowserBack = (close) => {
  layers.push(close);
  if (steps) secureFirstPage(steps);
  return () => {
    layers.splice(layers.lastIndexOf(close), 1);
  };
};
