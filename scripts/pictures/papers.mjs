// Draws the papers that sample dealerships have photographed: node scripts/pictures/papers.mjs
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { launchBrowser } from '../lib/browser.mjs';

/**
 * Resolved from this module's own place, so the script writes to the same folder whatever
 * directory it is started in.
 */
const folder = join(dirname(fileURLToPath(import.meta.url)), '../../dev-server/pictures');

/**
 * Names and values go into the markup as they are, so an ampersand or a less-than sign has to be
 * written as an entity.
 */
const rows = (entries) =>
  entries.map(([name, value]) => `<p><small>${name}</small><br>${value}</p>`).join('');

/**
 * Each key becomes the name of the picture, with .jpg added.
 */
const papers = {
  'paper-licence': `<div style="background:linear-gradient(120deg,#f7d9df,#dfe7f5)">
    <h1>DRIVING LICENCE <i>SPECIMEN</i></h1>
    <section><svg viewBox="0 0 100 125" width="190"><rect width="100" height="125" rx="6" fill="#c9d3e2"/>
    <circle cx="50" cy="48" r="21" fill="#7d8aa0"/><path d="M10 125c2-32 18-46 40-46s38 14 40 46z" fill="#7d8aa0"/></svg>
    <main>${rows([
      ['1. Surname', 'SAMPLE'],
      ['2. First names', 'ALEX JORDAN'],
      ['3. Date of birth', '14.03.1984'],
      ['5. Number', 'SAMPL 803144 AJ9ZZ'],
    ])}</main></section></div>`,
  'paper-receipt': `<div style="background:#fff"><h1>Payment sent</h1>
    ${rows([
      ['Amount', '£1.00'],
      ['To', 'Velostra'],
      ['Reference', 'VEL-KYC-4471'],
      ['Status', 'Completed'],
    ])}</div>`,
};

const style = `body{margin:0;padding:44px;background:#8a7f74;font:26px/1.3 system-ui,sans-serif;color:#1b2538}
div{padding:36px;border-radius:22px;box-shadow:0 18px 40px #0006;transform:rotate(-1.5deg)}
h1{margin:0 0 24px;font-size:34px}i{float:right;color:#a33;font-size:24px}section{display:flex;gap:36px}
p{margin:0 0 14px;font-weight:600}small{font-size:17px;font-weight:400;color:#55617a}`;

const browser = await launchBrowser();
// The browser is closed even when a page or a picture fails, and the error still ends the script.
try {
  const page = await browser.newPage({ viewport: { width: 860, height: 600 } });
  for (const [name, markup] of Object.entries(papers)) {
    // setContent replaces the whole document, so the style is sent again with each paper.
    await page.setContent(`<style>${style}</style>${markup}`);
    // Captures the viewport of 860 by 600, so a paper has to fit within it.
    await page.screenshot({ path: join(folder, `${name}.jpg`), type: 'jpeg', quality: 70 });
  }
} finally {
  await browser.close();
}
