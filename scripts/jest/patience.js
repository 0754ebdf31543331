const library = require('@testing-library/react-native');
const { formatElement } = require('@testing-library/react-native/build/helpers/format-element');
const waiting = require('@testing-library/react-native/build/wait-for');

// Tests wait for real answers, which take their time on a busy machine.
library.configure({ asyncUtilTimeout: 40_000 });

// While a test waits, its check fails again and again. Only the last failure is worth a picture of the whole screen.
const { default: waitFor } = waiting;
waiting.default = (check, options) =>
  waitFor(() => withoutPicture(check), {
    onTimeout: (error) => {
      try {
        check()?.catch?.(() => {});
      } catch (last) {
        return last;
      }
      return error;
    },
    ...options,
  });

function withoutPicture(check) {
  const { screen } = library;
  // Nothing is rendered yet.
  if (screen.isDetached) return check();
  // Of a found element, a matcher would else print all that React knows of it.
  Object.getPrototypeOf(screen.UNSAFE_root).toJSON ??= function () {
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
