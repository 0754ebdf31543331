import type { ReactTestInstance } from 'react-test-renderer';

const library: typeof import('@testing-library/react-native') = require('@testing-library/react-native');
const { formatElement } = require('@testing-library/react-native/build/helpers/format-element');
const waitForModule = require('@testing-library/react-native/build/wait-for');

// Tests wait for real responses. `npm test` allows more time, because it keeps all cores busy.
library.configure({ asyncUtilTimeout: Number(process.env.TEST_WAIT_TIMEOUT ?? 15_000) });

// Responses of the dev server change the state outside `act`. React would print a warning for each.
beforeAll(() => void Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }));

type Check = () => unknown;

// `waitFor` repeats a failing check many times. Printing the whole screen into each error message would be slow, so
// only the last message contains it.
const { default: waitFor } = waitForModule;
waitForModule.default = (check: Check, options?: object) =>
  waitFor(() => runWithoutScreen(check), {
    onTimeout: (error: unknown) => {
      try {
        (check() as Promise<unknown> | undefined)?.catch?.(() => {});
      } catch (last) {
        return last;
      }
      return error;
    },
    ...options,
  });

function runWithoutScreen(check: Check): unknown {
  const { screen } = library;
  // No component is rendered.
  if (screen.isDetached) return check();
  // Without `toJSON`, a failing matcher prints all React internals of an element.
  Object.getPrototypeOf(screen.UNSAFE_root).toJSON ??= function (this: ReactTestInstance) {
    return formatElement(this, { compact: true, highlight: false });
  };
  const { toJSON } = screen;
  screen.toJSON = () => null;
  try {
    return check();
  } finally {
    screen.toJSON = toJSON;
  }
}
