/*
 * Checks where links in content lead: to a screen, to an outside address, to the "unavailable"
 * alert or nowhere. The website's address is replaced during the tests, which works because
 * `contentLinkTarget` reads the setting on each call.
 */
import { settings } from '@/core/settings';
import { contentLinkTarget } from './contentLinks';

const website = 'https://www.velostra.test';
/**
 * Read while the file loads, before `beforeAll` overwrites it, so that `afterAll` can restore it.
 */
const local = settings.WEBSITE_BASE_URL;
beforeAll(() => {
  settings.WEBSITE_BASE_URL = website;
});
afterAll(() => {
  settings.WEBSITE_BASE_URL = local;
});

// The table is built before `beforeAll` runs, so its rows use `website` and not the setting.
// `//x.example` takes its `https:` from the website's address. Plain `http:` and the app's own
// scheme lead nowhere, as only `https:`, `mailto:` and `tel:` are passed on.
test.each<[href: string, target: ReturnType<typeof contentLinkTarget>]>([
  ['/terms', { screen: { name: 'Terms', params: undefined } }],
  [`${website}/blog/sell-well`, { screen: { name: 'BlogArticle', params: { slug: 'sell-well' } } }],
  [
    '/contact?topic=finance-partnership',
    { screen: { name: 'Contact', params: { topic: 'finance-partnership' } } },
  ],
  ['/pricing/traders', 'unavailable'],
  [`${website}/auth/login`, 'unavailable'],
  ['https://x.example/a b', { url: 'https://x.example/a%20b' }],
  ['//x.example', { url: 'https://x.example/' }],
  ['mailto:a@x.example?subject=Hi', { url: 'mailto:a@x.example?subject=Hi' }],
  ['tel:+441134960123', { url: 'tel:+441134960123' }],
  ['http://x.example', null],
  ['javascript:alert(1)', null],
  ['velostra://auth/callback', null],
  ['https://', null],
  ['#costs', null],
  ['', null],
])('the target of "%s"', (href, target) => expect(contentLinkTarget(href)).toEqual(target));
