import { alert } from './dialog';
import type * as phone from './share';

/**
 * Shared links point to the website, which doesn't exist in development. This browser version opens most of their
 * paths.
 */
const toLocalUrl = (url: string) => {
  const { pathname, search } = new URL(url);
  return `${location.origin}${pathname}${search}`;
};

/** Unlike `navigator.clipboard`, this works without permission and without HTTPS. */
function copyWithSelection(text: string): boolean {
  const field = document.createElement('textarea');
  field.value = text;
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  return isCopied;
}

/** Copies the link, because some browsers have no share sheet. */
export const share: typeof phone.share = async ({ url }) => {
  const message = toLocalUrl(url);
  const isCopied = await (async () => navigator.clipboard.writeText(message))().then(
    () => true,
    () => copyWithSelection(message),
  );
  await alert({ title: isCopied ? 'Link copied' : 'Copy this link', message });
};
