/*
 * Asks a question in the browser's own `<dialog>` element and resolves with the value of the
 * chosen option. The buttons, Escape and the browser's back button all lead to `close`, which
 * takes the dialog out of the page and settles the promise. Escape and back pass through `dismiss`
 * first, which does nothing if an answer is required.
 */
import { closeOnBrowserBack } from './browserBackButton';
import { getDismissValue } from './getDismissValue';
import type * as phone from './showDialog';

// `setPageColours` sets these CSS variables.
const styles = `
.velostra-dialog{box-sizing:border-box;width:min(360px,calc(100vw - 48px));padding:24px;border:1px solid var(--velostra-border);border-radius:18px;background:var(--velostra-surface);color:var(--velostra-text);font:400 15px/22px Inter_400Regular,system-ui,sans-serif;box-shadow:0 16px 48px #0006}
.velostra-dialog::backdrop{background:#000000a6}
.velostra-dialog h2{margin:0 0 8px;font:700 18px/26px Poppins_700Bold,system-ui,sans-serif}
.velostra-dialog p{margin:0;white-space:pre-line;overflow-wrap:anywhere;color:var(--velostra-text-secondary)}
.velostra-dialog div{display:flex;flex-wrap:wrap;justify-content:flex-end;gap:8px;margin-top:20px}
.velostra-dialog button{min-height:44px;padding:10px 16px;border:0;border-radius:12px;background:none;color:var(--velostra-text);font:600 15px/20px Inter_600SemiBold,system-ui,sans-serif;cursor:pointer}
.velostra-dialog button.other{border:1px solid var(--velostra-border)}
.velostra-dialog button.main{background:var(--velostra-accent);color:#fff}
.velostra-dialog button.cancel{color:var(--velostra-text-secondary)}`;

function addStyles() {
  // The id marks the sheet as added, so later dialogs reuse it.
  if (document.getElementById('velostra-dialog-styles')) return;
  const sheet = document.createElement('style');
  sheet.id = 'velostra-dialog-styles';
  sheet.textContent = styles;
  document.head.append(sheet);
}

function createElement(tag: string, text: string, className = '') {
  const element = document.createElement(tag);
  // As `textContent`, a title or message that contains markup appears as plain characters.
  element.textContent = text;
  element.className = className;
  return element;
}

export const showDialog: typeof phone.showDialog = (config) =>
  new Promise((resolve) => {
    const { title, message, options, mustAnswer = false } = config;
    addStyles();
    const dialog = document.createElement('dialog');
    dialog.className = 'velostra-dialog';
    dialog.setAttribute('aria-label', title);
    const buttons = document.createElement('div');
    const close = (value?: (typeof options)[number]['value']) => {
      removeBackHandler();
      dialog.close();
      // The `close` event arrives only after this function has ended. By then the dialog has left
      // the document, so the listener below doesn't reopen it.
      dialog.remove();
      resolve(value);
    };
    const dismiss = () => {
      if (!mustAnswer) close(getDismissValue(config));
    };
    const removeBackHandler = closeOnBrowserBack(dismiss);
    // The last option that isn't "cancel" stands out. Of Keep, Cancel and Delete, Delete becomes
    // `main` and Keep `other`. If there are only cancel options, this is undefined and no button
    // is `main`.
    const primaryOption = options.filter(({ style }) => style !== 'cancel').at(-1);
    for (const option of options) {
      const { label, value, style } = option;
      const button = createElement(
        'button',
        label,
        style === 'cancel' ? style : option === primaryOption ? 'main' : 'other',
      );
      button.addEventListener('click', () => close(value));
      buttons.append(button);
    }
    dialog.append(createElement('h2', title), ...(message ? [createElement('p', message)] : []), buttons);
    dialog.addEventListener('cancel', (event) => {
      // Stops the browser from closing the dialog itself, so that `dismiss` decides and a dialog
      // that needs an answer stays open.
      event.preventDefault();
      // The `keyup` event of the Escape key would also close a `Modal` behind the dialog.
      const stopEscape = (up: KeyboardEvent) => up.key === 'Escape' && up.stopPropagation();
      // Capturing on `window` comes before listeners deeper in the page. The listener goes after
      // the next `keyup`, whichever key that is.
      window.addEventListener('keyup', stopEscape, { capture: true, once: true });
      dismiss();
    });
    const show = () => {
      dialog.showModal();
      // Focus goes to the last button. Without options there is none, hence the `?.`.
      (buttons.lastElementChild as HTMLElement | null)?.focus();
    };
    // Some browsers close a dialog at the second Escape, even if `cancel` was prevented. Without an answer, reopen it.
    dialog.addEventListener('close', () => {
      if (dialog.isConnected) show();
    });
    document.body.append(dialog);
    show();
  });
