import { encodeProfileImagePresentation, parseProfileImagePresentation } from './profileImagePresentation';

const photo = 'https://files.example/a.jpg';
const centred = { src: photo, fit: 'cover', x: 50, y: 50, zoom: 1 };

test.each([
  ['', { ...centred, src: '' }],
  [undefined, { ...centred, src: '' }],
  [` ${photo} `, centred],
  [`${photo}#vl-view=`, centred],
  [`${photo}#vl-view=Contain,abc,,`, centred],
  [
    `${photo}#vl-view=contain,33.3, 30 ,1.25,more`,
    { ...centred, fit: 'contain', x: 33.3, y: 30, zoom: 1.25 },
  ],
  [`${photo}#vl-view=cover,150,-20,9`, { ...centred, x: 100, y: 0, zoom: 2.5 }],
  [
    `${photo}#vl-view=cover,1,1,2#vl-view=cover,2,2,0.5`,
    { ...centred, src: `${photo}#vl-view=cover,1,1,2`, x: 2, y: 2 },
  ],
])('reads %s', (url, expected) => {
  expect(parseProfileImagePresentation(url)).toEqual(expected);
});

test('a URL without a valid fit gets the fallback', () => {
  expect(parseProfileImagePresentation(photo, 'contain').fit).toBe('contain');
  expect(parseProfileImagePresentation(`${photo}#vl-view=fill`, 'contain').fit).toBe('contain');
});

test.each([
  ['', { x: 50, y: 50, zoom: 1 }, ''],
  [photo, { x: 12.5, y: 33.3, zoom: 1.2 }, `${photo}#vl-view=cover,13,33,1.20`],
  [`${photo}#vl-view=contain,1,1,2.00`, { x: 120, y: -4, zoom: 3 }, `${photo}#vl-view=cover,100,0,2.50`],
])('adds a framing to "%s", replacing the previous one', (url, framing, expected) => {
  const encodedUrl = encodeProfileImagePresentation(url, { fit: 'cover', ...framing });
  expect(encodedUrl).toBe(expected);
  expect(encodeProfileImagePresentation(encodedUrl, { fit: 'cover', ...framing })).toBe(expected);
});
