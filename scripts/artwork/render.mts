// Renders the SVG files of this folder to assets/images: npx tsx scripts/artwork/render.mts [part of a file name …]
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import type { Page } from '@playwright/test';
import { launchBrowser } from '../lib/browser';

const images = 'assets/images';
const read = (path: string) => readFileSync(`scripts/artwork/${path}`, 'utf8');

/**
 * How to draw one SVG of this folder: `width` and `height` are the pixels of the finished picture.
 */
type Picture = {
  source: string;
  width: number;
  height: number;
  /**
   * Each entry becomes a CSS variable of the page, so a drawing reads `ink` as `var(--ink)`.
   */
  colours: Record<string, string>;
  /** Replaces the drawing's `viewBox`, to crop the drawing or add a margin. */
  box?: string;
  /**
   * Keeps the page's white background. Otherwise the parts that the drawing leaves empty are
   * transparent.
   */
  opaque?: boolean;
  /** The quality of a WebP file, from 0 to 1. Without it, the picture is a PNG. */
  quality?: number;
  /**
   * Makes white transparent. This happens during the conversion to WebP, so it has no effect
   * without `quality`.
   */
  clearsWhite?: boolean;
};

const onDark = { ink: '#ffffff', accent: '#ed1c24' };
const onLight = { ink: '#1b2538', accent: '#c91620' };
const white = { ink: '#ffffff', accent: '#ffffff' };

const intro = (source: string): Picture => ({
  source,
  width: 1170,
  height: 2532,
  colours: onDark,
  opaque: true,
  quality: 0.82,
});
/**
 * The box has the proportions of the picture, 1000 / 520 = 900 / 468, so the drawing fills it
 * without empty bands. `paint` joins the colours as `--paint`.
 */
const vehicle = (name: string, paint: string): Picture => ({
  source: `vehicles/${name}.svg`,
  width: 900,
  height: 468,
  colours: { ...onDark, paint },
  box: '0 0 1000 520',
  quality: 0.82,
});

/**
 * The keys are the file names in assets/images. A box that starts below zero adds a margin: '-6 -6
 * 112 112' leaves 6 units on each side of the area from 0 to 100. The favicon's box crops instead,
 * to the area from 132 to 892.
 */
const pictures: Record<string, Picture> = {
  'logo.png': { source: 'wordmark.svg', width: 1110, height: 246, colours: onDark },
  'logo-light.png': { source: 'wordmark.svg', width: 1068, height: 234, colours: onLight },
  'icon.png': { source: 'icon.svg', width: 1024, height: 1024, colours: onDark, opaque: true },
  'adaptive-icon.png': {
    source: 'mark.svg',
    width: 1024,
    height: 1024,
    colours: onDark,
    box: '-88 -88 276 276',
  },
  'splash-icon.png': { source: 'badge.svg', width: 512, height: 512, colours: onDark },
  'notification-icon.png': {
    source: 'mark.svg',
    width: 96,
    height: 96,
    colours: white,
    box: '-6 -6 112 112',
  },
  'favicon.png': {
    source: 'icon.svg',
    width: 64,
    height: 64,
    colours: onDark,
    box: '132 132 760 760',
    opaque: true,
  },
  'quillo-bot-3d.png': { source: 'assistant.svg', width: 192, height: 192, colours: onDark },
  'auction-100-stamp.png': { source: 'stamp.svg', width: 348, height: 348, colours: onDark },
  'onboarding_car1.webp': intro('intro-sell.svg'),
  'onboarding_car2.webp': intro('intro-find.svg'),
  'onboarding_car3.webp': intro('intro-auction.svg'),
};

/**
 * The pictures at the top of Home. They are written to two modules as data URLs. `clearsWhite` makes white transparent,
 * so that a scene fits the background of both themes.
 */
const heroPictures: Record<string, Picture> = {
  'scene-mobile': {
    source: 'scene-narrow.svg',
    width: 1146,
    height: 981,
    colours: onLight,
    opaque: true,
    quality: 0.8,
    clearsWhite: true,
  },
  'scene-desktop': {
    source: 'scene-wide.svg',
    width: 2206,
    height: 1014,
    colours: onLight,
    opaque: true,
    quality: 0.8,
    clearsWhite: true,
  },
  hatchback: vehicle('hatchback', '#d3152b'),
  suv: vehicle('suv', '#2f6fb5'),
  'flying-car-concept': vehicle('flying-car-concept', '#5d6f92'),
  campervan: vehicle('campervan', '#1f8a8c'),
  'touring-caravan': vehicle('touring-caravan', '#3e78b4'),
  'panel-van': vehicle('panel-van', '#dfe5ee'),
  'box-truck': vehicle('box-truck', '#d3152b'),
  motorbike: vehicle('motorbike', '#d3152b'),
  pickup: vehicle('pickup', '#d9822b'),
  'flying-car-concept-2': vehicle('flying-car-concept-2', '#c8d2e0'),
};

/**
 * The fonts are embedded as base64 because a page filled by `setContent` has no folder from which
 * a relative path could load.
 */
const font = (style: string) =>
  readFileSync(`node_modules/@expo-google-fonts/poppins/${style}/Poppins_${style}.ttf`, 'base64');
const faces = `
  @font-face { font-family: Poppins; font-style: italic; src: url(data:font/ttf;base64,${font('700Bold_Italic')}) }
  @font-face { font-family: Poppins; src: url(data:font/ttf;base64,${font('700Bold')}) }`;

/** Each vehicle becomes a `<symbol>`, which a drawing shows with `<use href="#suv">`. */
const vehicles = readdirSync('scripts/artwork/vehicles').map((file) =>
  read(`vehicles/${file}`)
    .replace('<svg ', `<symbol id="${basename(file, '.svg')}" overflow="visible" `)
    .replace('</svg>', '</symbol>'),
);
/**
 * Puts the vehicles before the last closing tag, so that one SVG holds the shared parts and the
 * symbols. It has no size and is positioned absolutely, so it takes no room above the drawing.
 */
const shared = read('parts.svg')
  .replace('<svg ', '<svg width="0" height="0" style="position: absolute" ')
  .replace(/<\/svg>\s*$/, `${vehicles.join('\n')}</svg>`);

/**
 * Builds a page whose last SVG is the drawing, stretched to the whole viewport. A vehicle isn't
 * read again: 'vehicles/suv.svg' becomes a `<use href="#suv">` of the symbol in `shared`.
 */
function buildPage({ source, colours, box }: Picture): string {
  const isVehicle = source.startsWith('vehicles/');
  let drawing = isVehicle
    ? `<svg viewBox="${box}"><use href="#${basename(source, '.svg')}" width="1000" height="560"/></svg>`
    : read(source);
  // Replaces only the first `viewBox`, which must therefore be that of the drawing's outer
  // `<svg>`.
  if (box) drawing = drawing.replace(/viewBox="[^"]*"/, `viewBox="${box}"`);
  const variables = Object.entries(colours).map(([name, colour]) => `--${name}: ${colour}`);
  return `<!doctype html><style>${faces}
    :root { ${variables.join('; ')} }
    body { margin: 0 } body > svg:last-child { display: block; width: 100vw; height: 100vh }
  </style>${shared}${drawing}`;
}

/**
 * Converts the screenshot on a canvas in the browser. The picture goes in as a data URL and comes
 * back as base64, because `evaluate` passes only serialisable values.
 */
async function toWebp(page: Page, png: Buffer, quality: number, clearsWhite = false): Promise<Buffer> {
  const base64 = await page.evaluate(
    async ({ source, quality, clearsWhite }) => {
      const picture = await createImageBitmap(await (await fetch(source)).blob());
      const canvas = new OffscreenCanvas(picture.width, picture.height);
      const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
      context.drawImage(picture, 0, 0);
      if (clearsWhite) {
        const image = context.getImageData(0, 0, picture.width, picture.height);
        for (let at = 0; at < image.data.length; at += 4) {
          // `subarray` is a view, so `colour.set` writes straight into the image.
          const colour = image.data.subarray(at, at + 3);
          // The darkest channel sets the opacity, and the colour is strengthened to look the same
          // on white. For 155, 205, 255, `ink` is 100 and the colour becomes 0, 128, 255. At an
          // opacity of 100 / 255 over white, that gives 155, 205, 255 again.
          const ink = 255 - Math.min(...colour);
          // Pure white has an `ink` of 0. Skipping it avoids a division by zero, and the next line
          // makes it fully transparent.
          if (ink) colour.set(colour.map((part) => 255 - ((255 - part) * 255) / ink));
          // Overwrites the old opacity, so the picture must have been drawn with `opaque`.
          image.data[at + 3] = ink;
        }
        context.putImageData(image, 0, 0);
      }
      const blob = await canvas.convertToBlob({ type: 'image/webp', quality });
      const bytes = new Uint8Array(await blob.arrayBuffer());
      return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
    },
    { source: `data:image/png;base64,${png.toString('base64')}`, quality, clearsWhite },
  );
  return Buffer.from(base64, 'base64');
}

/**
 * The viewport gets the size of the picture, because the drawing fills the viewport and the
 * screenshot covers just that.
 */
async function draw(page: Page, picture: Picture): Promise<Buffer> {
  await page.setViewportSize({ width: picture.width, height: picture.height });
  await page.setContent(buildPage(picture));
  // Without this wait, the screenshot could show text before the embedded Poppins is ready.
  await page.evaluate(() => document.fonts.ready);
  const png = await page.screenshot({ omitBackground: !picture.opaque });
  return picture.quality ? toWebp(page, png, picture.quality, picture.clearsWhite) : png;
}

function save(name: string, content: Buffer | string): void {
  writeFileSync(`${images}/${name}`, content);
  console.log(`${name}  ${Math.round(content.length / 1024)} KB`);
}

/**
 * A word matches any part of a name: `logo` draws logo.png and logo-light.png. Without words,
 * everything is drawn.
 */
const nameFilters = process.argv.slice(2);
const isWanted = (name: string) =>
  nameFilters.length === 0 || nameFilters.some((word) => name.includes(word));

mkdirSync(images, { recursive: true });
const browser = await launchBrowser();
try {
  const page = await browser.newPage();
  for (const [name, picture] of Object.entries(pictures)) {
    // The pictures share one page, so they must be drawn one after the other.
    if (isWanted(name)) save(name, await draw(page, picture));
  }
  // The two modules are written together or not at all. The filter is compared with this file
  // name, not with the keys, so `suv` alone doesn't draw them.
  if (isWanted('homeHeroImages.ts')) {
    const note = '// biome-ignore-all format: written by scripts/artwork/render.mts';
    const first = [note, '/** The pictures that Home shows first. */', 'export const firstHeroImages = {'];
    const all = [
      note,
      "import { firstHeroImages } from './firstHeroImages';",
      '',
      'export const homeHeroImages = {',
      '  ...firstHeroImages,',
    ];
    for (const [key, picture] of Object.entries(heroPictures)) {
      const webp = await draw(page, picture);
      // A key with a hyphen isn't a valid identifier and needs quotes.
      const name = key.includes('-') ? `'${key}'` : key;
      // The two scenes and the hatchback go to the first module. The second holds the others and
      // spreads the first, so it offers the whole set.
      const isFirst = key.startsWith('scene-') || key === 'hatchback';
      (isFirst ? first : all).push(`  ${name}: 'data:image/webp;base64,${webp.toString('base64')}',`);
    }
    save('firstHeroImages.ts', `${first.join('\n')}\n} as const;\n`);
    save('homeHeroImages.ts', `${all.join('\n')}\n} as const;\n`);
  }
} finally {
  await browser.close();
}
