/*
 * Checks how typed contact details become links.
 */
import { addHttps, mailtoUrl, telUrl } from './contactUrls';

// In the third row, the plus comes after digits, so it doesn't mark an international number: it's
// dropped like ";" and "#", and 999 is joined on.
test.each([
  [telUrl, '0113 496 0000', 'tel:01134960000'],
  [telUrl, '+44 (0)113 496-0000', 'tel:+441134960000'],
  [telUrl, '0113 496 0000;+999#', 'tel:01134960000999'],
  [mailtoUrl, 'cal@fraser.test', 'mailto:cal@fraser.test'],
  [
    mailtoUrl,
    'cal@fraser.test?bcc=all@x.test&body=Hi',
    'mailto:cal@fraser.test%3Fbcc%3Dall@x.test%26body%3DHi',
  ],
  [addHttps, 'garage.example', 'https://garage.example'],
  [addHttps, 'HTTP://garage.example', 'HTTP://garage.example'],
])('%p turns %s into %s', (toUrl, input, url) => expect(toUrl(input)).toBe(url));
