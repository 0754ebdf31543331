import {
  encodeVehicleImageCategory,
  encodeVehicleImagePresentation,
  parseVehicleImagePresentation,
} from './vehicleImagePresentation';

const photo = 'https://files.example/7/front.jpg';
const inside = 'https://files.example/Interior/seat.jpg';
const withMarker = (fields: string, url = photo) => `${url}#vl-photo=${fields}`;
const plain = { src: photo, fit: 'cover', x: 50, y: 50, zoom: 1, category: 'UNASSIGNED' };

test.each([
  [undefined, { ...plain, src: '' }],
  ['  ', { ...plain, src: '' }],
  [` ${photo} `, plain],
  [inside, { ...plain, src: inside, category: 'INTERIOR' }],
  ['https://files.example/interior/exterior/a.jpg', { category: 'EXTERIOR' }],
  [withMarker('', inside), { ...plain, src: inside, category: 'INTERIOR' }],
  [withMarker('contain'), { ...plain, fit: 'contain' }],
  [withMarker('fill,150,-20,9,damage'), { ...plain, x: 100, y: 0, zoom: 2.5 }],
  [withMarker('cover,abc, 33.7,0.5,DAMAGE,more'), { ...plain, y: 33.7, category: 'DAMAGE' }],
  [
    withMarker('cover,1,1,2,DAMAGE', withMarker('contain,2,2,2')),
    { src: withMarker('contain,2,2,2'), fit: 'cover', x: 1 },
  ],
  [withMarker('cover,1,1,2', `${photo}#front`), { src: `${photo}#front` }],
])('reads %s', (url, expected) => {
  expect(parseVehicleImagePresentation(url)).toMatchObject(expected);
});

test.each([
  ['', { x: 1 }, ''],
  [photo, { x: 49.5, y: 33.7, zoom: 2.499 }, withMarker('cover,50,34,2.50,UNASSIGNED')],
  [inside, {}, withMarker('cover,50,50,1.00,INTERIOR', inside)],
  [
    withMarker('cover,1,1,2,DAMAGE'),
    { fit: 'contain', x: 120, y: -4, zoom: 7 },
    withMarker('contain,100,0,2.50,DAMAGE'),
  ],
  [withMarker('cover,1,1,2,DAMAGE'), { category: 'EXTERIOR' }, withMarker('cover,50,50,1.00,EXTERIOR')],
  [photo, { x: Number.NaN, y: Infinity, zoom: -Infinity }, withMarker('cover,50,50,1.00,UNASSIGNED')],
] as const)('adds to "%s" the framing %j', (url, change, expected) => {
  const framing = { fit: 'cover', x: 50, y: 50, zoom: 1, ...change } as const;
  const encodedUrl = encodeVehicleImagePresentation(url, framing);
  expect(encodedUrl).toBe(expected);
  expect(encodeVehicleImagePresentation(encodedUrl, framing)).toBe(expected);
});

test.each([
  ['', ''],
  [withMarker('cover,33.7,50,1.5,EXTERIOR'), withMarker('cover,34,50,1.50,DAMAGE')],
  [
    'https://files.example/exterior/a.jpg',
    'https://files.example/exterior/a.jpg#vl-photo=cover,50,50,1.00,DAMAGE',
  ],
])('moves "%s" to the damage photos', (url, expected) => {
  expect(encodeVehicleImageCategory(url, 'DAMAGE')).toBe(expected);
});
