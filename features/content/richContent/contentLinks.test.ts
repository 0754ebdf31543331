import { settings } from '@/core/settings';
import { contentLinkTarget } from './contentLinks';

const website = settings.WEBSITE_BASE_URL;

test.each<[href: string, leads: ReturnType<typeof contentLinkTarget>]>([
  ['/terms', { screen: { name: 'Terms', params: undefined } }],
  [`${website}/blog/sell-well`, { screen: { name: 'BlogArticle', params: { slug: 'sell-well' } } }],
  [
    '/contact?topic=finance-partnership',
    { screen: { name: 'Contact', params: { topic: 'finance-partnership' } } },
  ],
  ['/pricing/traders', 'unavailable'],
  [`https://${new URL(website).host}/auth/login`, 'unavailable'],
  ['https://x.example/a b', { address: 'https://x.example/a%20b' }],
  ['//x.example', website.startsWith('https') ? { address: 'https://x.example/' } : null],
  ['mailto:a@x.example?subject=Hi', { address: 'mailto:a@x.example?subject=Hi' }],
  ['tel:+441134960123', { address: 'tel:+441134960123' }],
  ['http://x.example', null],
  ['javascript:alert(1)', null],
  ['velostra://auth/callback', null],
  ['https://', null],
  ['#costs', null],
  ['', null],
])('%s', (href, leads) => expect(contentLinkTarget(href)).toEqual(leads));
