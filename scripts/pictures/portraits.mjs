// Paints the people and the dealerships' signs of the sample data: node scripts/pictures/portraits.mjs [word ...]
import { writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { launchBrowser } from '../lib/browser.mjs';

/**
 * A folder named in OUT takes the place of the usual one, which is found from this module's
 * location and not from the working directory. It has to exist, as writeFile does not create it.
 */
const folder = process.env.OUT ?? join(dirname(fileURLToPath(import.meta.url)), '../../dev-server/pictures');
const SIZE = 320;
const words = process.argv.slice(2);

// Everything is drawn on a field of 400 by 400, the face between the lines 92 and 264.
const skins = {
  fair: { base: '#e6b89c', light: '#f6d6bf', shade: '#b97f63', lip: '#b8695c' },
  rosy: { base: '#dfa88d', light: '#f2ccb4', shade: '#a96c55', lip: '#a95a50' },
  olive: { base: '#c99672', light: '#e3b793', shade: '#8d5f43', lip: '#9c5346' },
  brown: { base: '#a9734f', light: '#c99570', shade: '#6c432b', lip: '#8a453a' },
  deep: { base: '#744a33', light: '#9c6b4d', shade: '#3f2418', lip: '#6b352d' },
};

/**
 * The outline is mirrored about x 200. jaw moves the corners of the jaw apart and long lowers the
 * part below the cheeks: jaw 5 turns 160 and 240 into 155 and 245, and long 4 takes the chin from
 * 265 to 269. Values that person passes on as undefined become 0.
 */
const face = ({ jaw = 0, long = 0 }) =>
  `M138 162C135 112 160 90 200 90S265 112 262 162C262 ${194 + long} ${256 + jaw} ${220 + long} ${240 + jaw} ${240 + long}
   C${228 + jaw / 2} ${257 + long} 214 ${265 + long} 200 ${265 + long}S${172 - jaw / 2} ${257 + long} ${160 - jaw} ${240 + long}
   C${144 - jaw} ${220 + long} 138 ${194 + long} 138 162Z`;

/** Hair behind the head, and hair before it. */
const cuts = {
  // A cut is a function that returns paths: front lies over the face, back behind the neck, and
  // light is the line of a gleam. front must be a closed area, since person also uses it as a clip
  // and as the shape of the shadow on the face.
  crop: () => ({
    front: `M134 170C122 108 152 66 204 68C256 66 280 108 266 170C262 158 260 146 255 136C236 128 222 118 212 110
      C196 126 168 134 147 136C141 146 138 158 134 170Z`,
    light: 'M152 112C166 84 204 74 236 88',
  }),
  sweep: () => ({
    front: `M133 172C120 112 148 62 206 62C262 60 284 110 267 172C264 156 261 144 254 132C246 122 236 116 226 113
      C206 128 172 130 150 126C143 140 137 156 133 172Z`,
    light: 'M160 96C186 74 226 78 250 104',
  }),
  bob: () => ({
    back: `M128 150C118 90 154 56 202 56S286 92 274 152C282 190 284 232 270 262C250 276 236 262 232 244L168 244
      C164 264 148 276 130 262C116 230 118 190 128 150Z`,
    front: `M136 196C120 148 128 92 172 76C226 56 276 90 270 150C270 172 268 188 264 198C262 168 254 142 236 120
      C218 106 202 102 190 100C182 126 158 146 146 154C140 168 137 182 136 196Z`,
    light: 'M150 118C166 84 214 72 246 100',
  }),
  long: () => ({
    back: `M126 152C112 90 152 52 202 52S290 90 276 152C286 206 300 262 290 330C262 350 240 330 236 290L164 290
      C160 332 136 350 110 330C100 262 114 206 126 152Z`,
    front: `M134 204C114 146 130 88 176 74C196 66 204 70 206 78C228 62 284 92 268 204C266 168 258 140 240 122
      C226 110 214 98 206 84C196 108 168 134 150 148C140 166 136 184 134 204Z`,
    light: 'M146 128C156 96 178 82 200 80M214 80C240 84 258 108 264 140',
  }),
  waves: () => ({
    back: `M122 156C104 96 150 50 204 52S298 96 280 158C300 190 278 216 292 246C302 280 276 300 252 296
      C240 286 238 262 234 246L166 246C160 268 156 288 146 296C118 300 98 276 110 244C122 214 100 186 122 156Z`,
    front: `M134 198C110 150 132 86 188 72C250 56 292 108 268 196C268 170 262 146 250 130C226 132 200 118 184 100
      C176 126 156 144 146 156C138 168 136 184 134 198Z`,
    light: 'M146 124C160 90 206 72 250 98',
  }),
  tied: () => ({
    back: 'M172 84C160 58 182 42 203 43C226 44 240 62 228 86Z',
    front: `M135 176C122 112 150 68 202 68S280 112 265 176C262 150 252 126 230 112C214 104 190 104 172 112
      C150 126 139 150 135 176Z`,
    light: 'M156 108C172 82 222 76 246 106',
  }),
  curls: () => {
    // Builds the edge from 23 small circles on an arc from 0.94 to 2.06 times pi. As y points down
    // in SVG, this arc passes over the top of the head from one side to the other.
    const ring = Array.from({ length: 23 }, (_, i) => {
      const a = Math.PI * (0.94 + (i / 22) * 1.12);
      // The remainder runs 0, 2, 1, so the distance goes 72, 78, 75 and the edge looks uneven.
      const out = 72 + ((i * 2) % 3) * 3;
      // Starts at the right end of the circle and closes it with two half arcs, because a single
      // arc cannot end where it began.
      return `M${200 + Math.cos(a) * out + 15} ${148 + Math.sin(a) * out}a15 15 0 1 1-30 0a15 15 0 1 1 30 0`;
    });
    return {
      front: `${ring.join('')}M130 168C116 100 156 62 200 62S284 100 270 168C264 148 256 132 242 122
        C226 112 212 110 200 110S174 112 158 122C144 132 136 148 130 168Z`,
      light: 'M150 104C166 82 214 70 246 96',
    };
  },
  // Has neither back nor light; person fills in empty paths, which draw nothing. The two patches
  // at the sides leave the crown bare.
  receding: () => ({
    front: `M134 186C122 156 126 130 142 114C150 110 152 124 149 136C147 150 141 160 134 186Z
      M266 186C278 156 274 130 258 114C250 110 248 124 251 136C253 150 259 160 266 186Z`,
  }),
};

/**
 * Each top is given one colour. The shapes run down to y 400, below the part that is shown, so no
 * lower edge appears.
 */
const tops = {
  crew: (
    colour,
  ) => `<path d="M40 400C48 330 104 306 152 296C170 322 230 322 248 296C296 306 352 330 360 400Z" fill="${colour}"/>
    <path d="M150 297C170 326 230 326 250 297" fill="none" stroke="#000" stroke-opacity=".22" stroke-width="5"/>`,
  // The collar is painted twice, first in the shirt's colour and then in thin white, so it comes
  // out a little lighter than the cloth.
  shirt: (
    colour,
  ) => `<path d="M40 400C48 330 104 306 152 294L200 340L248 294C296 306 352 330 360 400Z" fill="${colour}"/>
    <path d="M152 290L140 306L178 344L200 330Z M248 290L260 306L222 344L200 330Z" fill="${colour}"/>
    <path d="M152 290L140 306L178 344L200 330Z M248 290L260 306L222 344L200 330Z" fill="#fff" fill-opacity=".16"/>
    <path d="M200 338V400" stroke="#000" stroke-opacity=".2" stroke-width="2.5"/>`,
  // The colour is for the jacket; what is worn beneath keeps a fixed cream. The lapels are thin
  // white over the jacket and so follow its colour.
  blazer: (colour) => `<path d="M130 400L152 294L200 350L248 294L270 400Z" fill="#e9e4dc"/>
    <path d="M36 400C46 328 104 306 150 292L198 400ZM364 400C354 328 296 306 250 292L202 400Z" fill="${colour}"/>
    <path d="M150 292L132 318L156 334L150 346L198 400ZM250 292L268 318L244 334L250 346L202 400Z" fill="#fff" fill-opacity=".1"/>`,
  knit: (
    colour,
  ) => `<path d="M40 400C48 330 104 308 150 298L156 272C180 290 220 290 244 272L250 298C296 308 352 330 360 400Z" fill="${colour}"/>
    <path d="M152 298C180 316 220 316 248 298" fill="none" stroke="#000" stroke-opacity=".18" stroke-width="4"/>`,
};

/**
 * Painted from the back forwards: soft shadow, white, iris, pupil, glint and upper lid. The glint
 * sits up and to the left in both eyes, in keeping with the light on the face. The filter soft4 is
 * defined by person, so this markup depends on being placed inside its drawing.
 */
const eye = (x, { iris, shade }) => `
  <ellipse cx="${x}" cy="169" rx="17" ry="9" fill="${shade}" opacity=".34" filter="url(#soft4)"/>
  <path d="M${x - 12} 173Q${x} 163 ${x + 12} 173Q${x} 180 ${x - 12} 173Z" fill="#efe8e2"/>
  <circle cx="${x}" cy="171.6" r="5.4" fill="${iris}"/><circle cx="${x}" cy="171.6" r="2.5" fill="#120d0b"/>
  <circle cx="${x - 1.8}" cy="169.6" r="1.3" fill="#fff"/>
  <path d="M${x - 13} 173.4Q${x} 161.6 ${x + 13} 173" fill="none" stroke="#2b1b14" stroke-width="2.3" stroke-linecap="round"/>`;

const mouth = (lip, shade, smile) => {
  // As y grows downwards, a larger smile lifts the corners and lowers the middle: 0 puts the
  // corners at 231 and 6 puts them at 225, while the control point of the line between the lips
  // goes from 235 to 241.
  const corner = 231 - smile;
  return `<path d="M176 ${corner}Q189 ${226 - smile / 4} 200 ${228 - smile / 4}Q211 ${226 - smile / 4} 224 ${corner}Q200 ${236 + smile} 176 ${corner}Z" fill="${lip}"/>
  <path d="M178 ${corner + 1}Q200 ${235 + smile} 222 ${corner + 1}Q201 ${249 + smile} 178 ${corner + 1}Z" fill="${lip}" opacity=".78"/>
  <path d="M174 ${corner - 0.5}Q200 ${235 + smile} 226 ${corner - 0.5}" fill="none" stroke="#43201a" stroke-width="1.8" stroke-linecap="round" opacity=".7"/>
  <path d="M170 ${corner - 5}Q168 ${corner} 171 ${corner + 4}M230 ${corner - 5}Q232 ${corner} 229 ${corner + 4}" fill="none" stroke="${shade}" stroke-width="3" opacity=".5" filter="url(#soft1)"/>`;
};

/**
 * Builds one portrait as SVG text. hair must stay ahead of brow in the list, because brow takes it
 * as its default. skin, cut and the first entry of top have to be keys of skins, cuts and tops.
 * beard is a colour with its opacity, and glasses is the colour of the frame.
 */
function person({
  skin,
  hair,
  cut,
  top,
  wall,
  iris = '#4a3424',
  brow = hair,
  beard,
  glasses,
  old,
  jaw,
  long,
  smile = 4,
  tilt = 0,
}) {
  const { base, light, shade, lip } = skins[skin];
  // The gleam is renamed because light already means the bright tone of the skin here.
  const { back = '', front, light: gleam = '' } = cuts[cut]();
  // Serves twice: as the painted face and as the clip that holds shadows, beard and wrinkles
  // within it.
  const outline = face({ jaw, long });
  const [kind, colour] = top;
  // The order makes the depth: wall, hair behind, neck, clothes, then the head. Neck and clothes
  // stay upright while the head tilts, so the hair behind has a group of its own, and its turn
  // about (200, 290) must stay equal to the head's. The view shows x 62 to 338 and y 38 to 314 of
  // the field. The ids are fixed, so two portraits in one document would clash.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="62 38 276 276" width="${SIZE}" height="${SIZE}">
  <defs>
    ${[1, 2, 4, 9, 16].map((r) => `<filter id="soft${r}" x="-60%" y="-60%" width="220%" height="220%"><feGaussianBlur stdDeviation="${r}"/></filter>`).join('')}
    <clipPath id="face"><path d="${outline}"/></clipPath>
    <clipPath id="neck"><path d="M166 226C168 270 166 288 146 300L200 350L254 300C234 288 232 270 234 226Z"/></clipPath>
    <clipPath id="hair"><path d="${front}"/></clipPath>
    <radialGradient id="wall" cx=".32" cy=".25" r=".95"><stop offset="0" stop-color="${wall[0]}"/><stop offset="1" stop-color="${wall[1]}"/></radialGradient>
    <radialGradient id="skin" cx=".38" cy=".36" r=".72"><stop offset="0" stop-color="${light}"/><stop offset=".55" stop-color="${base}"/><stop offset="1" stop-color="${shade}"/></radialGradient>
    <linearGradient id="cloth" x1="0" x2="1"><stop offset="0" stop-color="#fff" stop-opacity=".14"/><stop offset="1" stop-color="#000" stop-opacity=".3"/></linearGradient>
  </defs>
  <rect width="400" height="400" fill="url(#wall)"/>
  <g transform="rotate(${tilt} 200 290)"><path d="${back}" fill="${hair}"/><path d="${back}" fill="#000" opacity=".28"/></g>
  <path d="M166 226C168 270 166 288 146 300L200 350L254 300C234 288 232 270 234 226Z" fill="${base}"/>
  <g clip-path="url(#neck)"><path d="M160 232C172 276 226 286 242 228L250 300L200 296C180 290 166 266 160 232Z" fill="${shade}" opacity=".8" filter="url(#soft9)"/></g>
  <g>${tops[kind](colour)}<path d="M40 400C48 330 104 306 150 296C168 326 232 326 250 296C296 306 352 330 360 400Z" fill="url(#cloth)"/></g>
 <g transform="rotate(${tilt} 200 290)">
  <ellipse cx="137" cy="182" rx="9" ry="17" fill="${base}"/><ellipse cx="263" cy="182" rx="9" ry="17" fill="${shade}"/>
  <path d="${outline}" fill="url(#skin)"/>
  <g clip-path="url(#face)">
    <path d="M236 90C262 140 258 220 206 276L290 280L290 90Z" fill="${shade}" opacity=".42" filter="url(#soft16)"/>
    <path d="${front}" transform="translate(2 9)" fill="${shade}" opacity=".55" filter="url(#soft4)"/>
    <ellipse cx="168" cy="200" rx="18" ry="12" fill="${lip}" opacity=".26" filter="url(#soft9)"/>
    <ellipse cx="232" cy="200" rx="18" ry="12" fill="${lip}" opacity=".26" filter="url(#soft9)"/>
    ${beard ? `<path d="M132 186C146 214 156 208 170 210C186 212 190 216 200 216S214 212 230 210C244 208 254 214 268 186L268 290L132 290Z" fill="${beard[0]}" opacity="${beard[1]}" filter="url(#soft4)"/>` : ''}
    ${old ? `<path d="M166 188Q174 192 184 188M216 188Q226 192 234 188M168 208Q162 218 164 228M232 208Q238 218 236 228M176 130Q200 124 224 130" fill="none" stroke="${shade}" stroke-width="2.4" opacity=".45" filter="url(#soft1)"/>` : ''}
  </g>
  ${eye(175, { iris, shade })}${eye(225, { iris, shade })}
  <path d="M159 157Q173 147 189 154M211 154Q227 147 241 157" fill="none" stroke="${brow}" stroke-width="5" stroke-linecap="round" opacity=".82" filter="url(#soft1)"/>
  <path d="M205 166C208 184 214 196 212 206" fill="none" stroke="${shade}" stroke-width="6" opacity=".4" filter="url(#soft2)"/>
  <path d="M197 160V196" stroke="${light}" stroke-width="7" opacity=".6" filter="url(#soft4)"/>
  <ellipse cx="199" cy="202" rx="8" ry="6" fill="${light}" opacity=".6" filter="url(#soft2)"/>
  <path d="M187 208Q193 213 200 211Q207 213 213 208" fill="none" stroke="${shade}" stroke-width="3.4" stroke-linecap="round" opacity=".85" filter="url(#soft1)"/>
  ${mouth(lip, shade, smile)}
  <path d="${front}" fill="${hair}"/>
  <g clip-path="url(#hair)">
    <path d="M250 60C290 110 280 180 262 210L300 210V60Z" fill="#000" opacity=".3" filter="url(#soft9)"/>
    <path d="${gleam}" fill="none" stroke="#fff" stroke-width="14" opacity=".2" filter="url(#soft9)"/>
    <path d="${gleam}" transform="translate(4 12)" fill="none" stroke="#fff" stroke-width="4" opacity=".14" filter="url(#soft2)"/>
  </g>
  ${glasses ? `<g fill="#fff" fill-opacity=".07" stroke="${glasses}" stroke-width="3.2"><rect x="154" y="159" width="41" height="29" rx="12"/><rect x="205" y="159" width="41" height="29" rx="12"/><path d="M195 170Q200 166 205 170M154 168L138 164M246 168L262 164" fill="none"/></g>` : ''}
 </g>
</svg>`;
}

/**
 * The key names the picture and is what the words on the command line are matched with. Fields
 * left out fall back to the defaults in person: no beard, glasses or wrinkles, a smile of 4, dark
 * brown eyes and brows in the colour of the hair.
 */
const people = {
  'person-hannah': {
    tilt: -3,
    smile: 5,
    skin: 'fair',
    hair: '#7a4526',
    cut: 'bob',
    top: ['crew', '#3f6f78'],
    wall: ['#dfe7e4', '#9fb3ae'],
    iris: '#4f6b52',
  },
  'person-callum': {
    tilt: 2,
    smile: 4,
    skin: 'rosy',
    hair: '#8a5a34',
    cut: 'sweep',
    top: ['shirt', '#5b7490'],
    wall: ['#d8dfe6', '#8d9dac'],
    iris: '#4c6d86',
    beard: ['#7d4d2b', 0.62],
    jaw: 5,
  },
  'person-priya': {
    tilt: 3,
    smile: 5,
    skin: 'brown',
    hair: '#1d1513',
    cut: 'long',
    top: ['blazer', '#28344a'],
    wall: ['#ece3d6', '#b9a78e'],
  },
  'person-leila': {
    tilt: -4,
    smile: 6,
    skin: 'olive',
    hair: '#2b1c17',
    cut: 'waves',
    top: ['knit', '#7d2f38'],
    wall: ['#e6e3ea', '#a39db0'],
  },
  'person-grace': {
    tilt: -2,
    smile: 6,
    skin: 'deep',
    hair: '#17100e',
    cut: 'curls',
    top: ['shirt', '#d9dde0'],
    wall: ['#e9dcc5', '#bd9c6b'],
  },
  'person-tom': {
    tilt: 3,
    smile: 4,
    skin: 'fair',
    hair: '#3a2a20',
    cut: 'crop',
    top: ['crew', '#2f3b45'],
    wall: ['#dce3d8', '#97a58c'],
    jaw: 3,
    beard: ['#4a3527', 0.22],
  },
  'person-peter': {
    tilt: -2,
    smile: 4,
    skin: 'rosy',
    hair: '#b9b4ac',
    cut: 'receding',
    top: ['knit', '#49573f'],
    wall: ['#dfe3e8', '#98a3b1'],
    iris: '#5d7890',
    old: true,
    jaw: 5,
    beard: ['#c9c4bc', 0.5],
    glasses: '#3b3f45',
  },
  'person-beth': {
    tilt: 4,
    smile: 6,
    skin: 'fair',
    hair: '#c59b5f',
    brow: '#8d6a3c',
    cut: 'tied',
    top: ['crew', '#c9b8a6'],
    wall: ['#d7e4ea', '#8fb0be'],
    iris: '#5b7f95',
  },
};

/** Signs as they hang above the door. */
const signs = {
  // A road bridge and the river beneath it.
  'sign-aireside': `<rect width="320" height="320" fill="#123c4a"/>
    <path d="M52 196A108 108 0 0 1 268 196H238A78 78 0 0 0 82 196Z" fill="#f4efe4"/>
    <path d="M40 190H280V204H40Z" fill="#f4efe4"/>
    <path d="M52 228q27-17 54 0t54 0t54 0t54 0" fill="none" stroke="#5fb3bf" stroke-width="11" stroke-linecap="round"/>
    <path d="M88 254q24-15 48 0t48 0t48 0" fill="none" stroke="#5fb3bf" stroke-width="11" stroke-linecap="round" opacity=".6"/>`,
  // A steelworks' chimneys, cut to the letter K.
  'sign-kelham': `<rect width="320" height="320" fill="#e9e3d8"/>
    <path d="M84 64H126V256H84Z" fill="#26282c"/>
    <path d="M138 150L206 64H256L178 160L260 256H208L138 172Z" fill="#d06a2c"/>`,
};
/**
 * Portraits and signs become complete SVG drawings under one set of names, so a sign would replace
 * a portrait of the same name. The signs hold just their inner shapes, on a field of 320 by 320,
 * and get their wrapper here.
 */
const drawings = {
  ...Object.fromEntries(Object.entries(people).map(([name, look]) => [name, person(look)])),
  ...Object.fromEntries(
    Object.entries(signs).map(([name, sign]) => [
      name,
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 320" width="${SIZE}" height="${SIZE}">${sign}</svg>`,
    ]),
  ),
};

const browser = await launchBrowser();
/**
 * The viewport is exactly the size of a drawing, so the screenshot needs no cropping.
 */
const page = await browser.newPage({ viewport: { width: SIZE, height: SIZE } });
for (const [name, drawing] of Object.entries(drawings)) {
  // Without words everything is drawn. Otherwise part of a name is enough: sign picks both signs,
  // person the eight portraits.
  if (words.length && !words.some((word) => name.includes(word))) continue;
  // The margin has to go: the usual 8 pixels of a browser would shift the drawing and push its
  // right and lower edges out of the picture.
  await page.setContent(`<body style="margin:0">${drawing}`);
  // Without a path the screenshot comes back as a buffer, whose length gives the size that is
  // logged.
  const picture = await page.screenshot({ type: 'jpeg', quality: 86 });
  await writeFile(join(folder, `${name}.jpg`), picture);
  console.log(name, Math.round(picture.length / 1024), 'KB');
}
await browser.close();
