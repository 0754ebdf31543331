import { Colors } from './colors';

// One ring for everything that a keyboard can reach. Text fields show their focus by their border. What lies below
// the fold scrolls up far enough to clear the tab bar.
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

// A dialog that a finger has opened takes the focus, which the browser then shows as if a key had led there.
const { dataset } = document.documentElement;
document.addEventListener('pointerdown', () => (dataset.touched = ''), { capture: true });
document.addEventListener('keydown', () => delete dataset.touched, { capture: true });

// The space bar works boxes, choices and tabs as it does buttons; by itself it would scroll the page. Enter follows
// links, which only an element with an address does by itself.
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

// Ahead of the pressables, which keep Enter to themselves.
document.addEventListener('keydown', clickOnKey, { capture: true });

// A button that is busy is disabled, and a browser then drops the keyboard's focus: Tab would begin at the top of the
// page. It comes back with the button, unless it has gone on meanwhile. A question in between only borrows it.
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
// An answered question is taken out of there.
refocusObserver.observe(document.body, { childList: true });
