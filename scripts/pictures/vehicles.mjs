// The vehicles on the marketplace's sample pictures. `detail` is the last picture of each.
// Plates begin with letters that no office issues, so that they belong to nobody.
const paints = {
  white: { paint: '#cdd0d1', metallic: 0 },
  silver: { paint: '#b4b8bc', metallic: 0.6 },
  grey: { paint: '#63686e', metallic: 0.55 },
  graphite: { paint: '#2e3237', metallic: 0.5 },
  black: { paint: '#0a0b0d', metallic: 0.3 },
  blue: { paint: '#1d4a86', metallic: 0.5 },
  navy: { paint: '#14233f', metallic: 0.5 },
  sky: { paint: '#7fa3bd', metallic: 0.35 },
  red: { paint: '#9c1218', metallic: 0.25 },
  green: { paint: '#1d3d2e', metallic: 0.45 },
  bronze: { paint: '#6d5540', metallic: 0.55 },
  orange: { paint: '#b9521a', metallic: 0.35 },
};

/**
 * Builds one entry from a colour name and its exceptions. The colour picks the paint, while called
 * only changes the colour that is reported: 'navy' with called 'blue' is listed as blue but
 * painted '#14233f'. The spread order matters: look comes last, so it can replace the paint, the
 * plate or the default wheel 'fiveTwin'. A colour missing from paints raises no error here, since
 * spreading undefined adds nothing; the look then simply has no paint. The plate is stored twice,
 * for the entry and for the look.
 */
const vehicle = (key, bodyType, colour, plate, place, look) => ({
  key,
  bodyType,
  colour: look.called ?? colour,
  plate,
  place,
  detail: look.detail ?? 'wheel',
  cabin: look.cabin ?? false,
  look: { ...paints[colour], plate, wheel: 'fiveTwin', ...look },
});

/**
 * Vehicles of one body type are told apart by paint, wheel, face, lamps and the factors long and
 * tall. What an entry leaves out falls back to the defaults above: 'mpv-silver' names only its
 * wheel, so its detail is 'wheel' and its cabin false. A key need not match a paint: 'coupe-grey'
 * is painted graphite, and 'mpv-bronze' is reported as brown, which paints does not contain. Wheel
 * names must exist in wheelStyles of wheels.mjs, because createWheel reads the dish from the style
 * it finds and throws without one. Keep the keys distinct.
 */
export const vehicles = [
  vehicle('hatchback-blue', 'hatchback', 'blue', 'TK19 VXN', 'hedge', {
    wheel: 'fiveTwin',
    detail: 'lamp',
    cabin: true,
  }),
  vehicle('hatchback-white', 'hatchback', 'white', 'JL21 OKE', 'drive', {
    wheel: 'ten',
    face: 'friendly',
    tailLamps: 'soft',
    long: 0.93,
    tall: 1.05,
  }),
  vehicle('hatchback-red', 'hatchback', 'red', 'UF17 HDA', 'forecourt', {
    wheel: 'seven',
    face: 'hexagon',
    long: 0.96,
    alloy: '#4a4d51',
  }),
  vehicle('hatchback-grey', 'hatchback', 'grey', 'TB22 RMW', 'yard', {
    wheel: 'turbine',
    face: 'upright',
    tailLamps: 'bar',
    long: 1.02,
  }),
  vehicle('saloon-silver', 'saloon', 'silver', 'JE18 PFT', 'forecourt', { wheel: 'ten', cabin: true }),
  vehicle('saloon-black', 'saloon', 'black', 'TR20 LGC', 'drive', {
    wheel: 'fiveTwin',
    face: 'upright',
    tailLamps: 'wrapped',
    long: 1.04,
    detail: 'lamp',
  }),
  vehicle('saloon-navy', 'saloon', 'navy', 'UN23 KEV', 'hedge', {
    called: 'blue',
    wheel: 'turbine',
    face: 'swept',
    alloy: '#5b5e62',
    long: 0.98,
  }),
  vehicle('estate-graphite', 'estate', 'graphite', 'JP19 WSO', 'hedge', {
    called: 'grey',
    wheel: 'ten',
    rails: 'gloss',
  }),
  vehicle('estate-green', 'estate', 'green', 'TD16 YNB', 'drive', {
    wheel: 'seven',
    face: 'hexagon',
    tailLamps: 'upright',
    detail: 'lamp',
  }),
  vehicle('suv-white', 'suv', 'white', 'UG21 XTL', 'forecourt', {
    wheel: 'fiveTwin',
    mirror: 'gloss',
    cabin: true,
  }),
  vehicle('suv-grey', 'suv', 'grey', 'TV20 EJH', 'hedge', {
    wheel: 'five',
    face: 'hexagon',
    tailLamps: 'bar',
    long: 0.96,
    detail: 'lamp',
  }),
  vehicle('suv-black', 'suv', 'black', 'JC22 DRU', 'yard', {
    wheel: 'ten',
    long: 1.06,
    tall: 1.05,
    alloy: '#8d9094',
  }),
  vehicle('suv-orange', 'suv', 'orange', 'UK18 MWF', 'drive', {
    wheel: 'turbine',
    face: 'friendly',
    tailLamps: 'soft',
    long: 0.92,
    tall: 0.96,
    mirror: 'gloss',
  }),
  vehicle('coupe-red', 'coupe', 'red', 'TA17 GZE', 'forecourt', { wheel: 'fiveTwin', detail: 'lamp' }),
  vehicle('coupe-grey', 'coupe', 'graphite', 'JX21 FYP', 'hedge', {
    called: 'grey',
    wheel: 'turbine',
    face: 'hexagon',
    alloy: '#3d4044',
  }),
  vehicle('convertible-sky', 'convertible', 'sky', 'UH16 CSA', 'drive', {
    called: 'blue',
    wheel: 'ten',
    cabin: true,
    seat: '#8a6a4c',
  }),
  vehicle('mpv-silver', 'mpv', 'silver', 'TW18 BKO', 'hedge', { wheel: 'seven' }),
  vehicle('mpv-bronze', 'mpv', 'bronze', 'JM20 TLE', 'yard', {
    called: 'brown',
    wheel: 'ten',
    face: 'swept',
    tailLamps: 'wrapped',
  }),
  vehicle('pickup-blue', 'pickup', 'blue', 'UD19 NHV', 'yard', { wheel: 'five', detail: 'lamp' }),
  vehicle('pickup-graphite', 'pickup', 'graphite', 'TG21 JRX', 'forecourt', {
    called: 'grey',
    wheel: 'fiveTwin',
    face: 'tall',
  }),
  vehicle('van-white', 'van', 'white', 'JH20 WKD', 'yard', {
    wheel: 'steel',
    finish: 'steel',
    mirror: 'plastic',
    handle: 'plastic',
  }),
  vehicle('van-silver', 'van', 'silver', 'UV18 SPA', 'forecourt', {
    wheel: 'seven',
    mirror: 'plastic',
    face: 'upright',
  }),
];
