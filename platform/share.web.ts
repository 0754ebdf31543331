import { alert } from './dialog';
import type * as phone from './share';

/** This build stands in for the website, so its links lead back here. */
const toLocalUrl = (url: string) => {
  const { pathname, search } = new URL(url);
  return `${location.origin}${pathname}${search}`;
};

/** The older way to copy, which needs neither a permission nor a page that came over https. */
function copyWithSelection(text: string): boolean {
  const field = document.createElement('textarea');
  field.value = text;
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  return isCopied;
}

/** Browsers copy the link: few of them have a share sheet. */
export const share: typeof phone.share = async ({ url }) => {
  const message = toLocalUrl(url);
  const isCopied = await (async () => navigator.clipboard.writeText(message))().then(
    () => true,
    () => copyWithSelection(message),
  );
  await alert({ title: isCopied ? 'Link copied' : 'Copy this link', message });
};
