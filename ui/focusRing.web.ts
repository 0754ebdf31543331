import { Colors } from './colors';

// Shows a focus ring on everything that the keyboard can reach, except on text fields and switches, which show the
// focus themselves.
// `scroll-padding-bottom` keeps a focused element from being hidden by the tab bar.
const style = document.createElement('style');
style.textContent = `:focus-visible:not(input, textarea, select, [tabindex="-1"]) {
  outline: 2px solid ${Colors.textPrimary};
  outline-offset: 2px;
}
[data-touched] :focus-visible {
  outline: none;
}
div {
  scroll-padding-bottom: 80px;
}`;
document.head.append(style);

// Hides the ring from a tap or click until the next key press. Browsers may show it in a dialog that the tap opens.
const { dataset } = document.documentElement;
document.addEventListener('pointerdown', () => (dataset.touched = ''), { capture: true });
document.addEventListener('keydown', () => delete dataset.touched, { capture: true });

// Lets Space press checkboxes, radio buttons, switches and tabs, where it would otherwise scroll the page. Lets Enter
// follow links without `href`.
function clickOnKey(event: KeyboardEvent) {
  const { target } = event;
  if (!(target instanceof HTMLElement) || target instanceof HTMLInputElement) return;
  const role = target.getAttribute('role') ?? '';
  const isBox = event.key === ' ' && /^(checkbox|radio|switch|tab)$/.test(role);
  const isLink = event.key === 'Enter' && role === 'link' && !target.hasAttribute('href');
  if (!isBox && !isLink) return;
  event.preventDefault();
  event.stopPropagation();
  target.click();
}

// In the capture phase, because React Native for Web stops the propagation of Enter on pressable elements.
document.addEventListener('keydown', clickOnKey, { capture: true });

// Browsers may remove the focus of a button that is disabled, for example while it is busy. Focus the button when it is
// enabled again and no `<dialog>` is open, unless the user has moved the focus.
let buttonToRefocus: HTMLButtonElement | null = null;
const isInDialog = (element: EventTarget | null) =>
  element instanceof Element && element.closest('dialog') !== null;
document.addEventListener('focusout', ({ target, relatedTarget }) => {
  if (isInDialog(target)) return;
  const isWaiting = target instanceof HTMLButtonElement && (target.disabled || isInDialog(relatedTarget));
  buttonToRefocus = isWaiting ? target : null;
});
const refocusObserver = new MutationObserver(() => {
  if (!buttonToRefocus || buttonToRefocus.disabled || document.querySelector('dialog')) return;
  if (document.activeElement === document.body) buttonToRefocus.focus({ preventScroll: true });
  buttonToRefocus = null;
});
refocusObserver.observe(document, { subtree: true, attributeFilter: ['disabled'] });
// Reports when a closed dialog is removed from the body.
refocusObserver.observe(document.body, { childList: true });
