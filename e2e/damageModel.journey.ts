import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { PANEL_CENTRE_POINTS } from '@/features/vehicle/offered/damage/damageZones';
import { modelCalls, type ZonePosition } from '@/features/vehicle/offered/damage/viewerMessages';
import { eventually } from './eventually';
import type { Journey } from './journey';

type Zone = { id: string; fx: number; fy: number; fz: number };
type Message = { type: string; point?: Omit<Zone, 'id'>; positions?: ZonePosition[] };

const width = 350;
const height = 280;
const file = (name: string) => readFile(join(__dirname, '../assets/3d', name));

/** The page of the 3D model in a frame, as the app shows it, with what it has said. */
async function showModel(page: Page, model: string, zones: Zone[]) {
  const read = async (name: string) => String(await file(name));
  const library = await read('three.txt');
  const decoder = await read('meshopt.txt');
  const html = (await read('viewer.html'))
    .replace('/*__THREE_BUNDLE__*/', () => library)
    .replace('/*__MESHOPT_DECODER__*/', () => decoder);
  const said: Message[] = [];
  await page.exposeFunction('hear', (text: string) => said.push(JSON.parse(text)));
  await page.setContent(
    `<body style="margin: 0"><iframe sandbox="allow-scripts" style="border: 0; width: ${width}px; height: ${height}px">`,
  );
  await page.evaluate(
    (text) =>
      new Promise((loaded) => {
        const frame = document.querySelector('iframe') as HTMLIFrameElement;
        window.addEventListener('message', ({ data }) =>
          (window as never as { hear: (text: string) => void }).hear(data),
        );
        frame.onload = loaded;
        frame.srcdoc = text;
      }),
    html,
  );
  const call = (...calls: unknown[]) =>
    page.evaluate(
      (text) => document.querySelector('iframe')?.contentWindow?.postMessage(text, '*'),
      JSON.stringify(calls),
    );
  /** The next message of this kind. */
  async function hear(type: string, since = said.length): Promise<Message> {
    for (;;) {
      const message = said.slice(since).find((one) => one.type === type);
      if (message) return message;
      await page.waitForTimeout(20);
    }
  }
  await call(...modelCalls((await file(`${model}.glb`)).toString('base64')));
  await call(['setZones', JSON.stringify(zones)], ['setEditable', true], ['finishModel']);
  await hear('modelReady', 0);
  return { said, call, hear };
}

/** Turned once around, the model shows a mark on each panel. */
async function everyPanelHasItsPlace(page: Page, model: string) {
  const zones = [...PANEL_CENTRE_POINTS].map(([id, point]) => ({ id, ...point }));
  const { said } = await showModel(page, model, zones);
  for (const _ of ['half a turn', 'the other half']) {
    await page.mouse.move(10, 20);
    await page.mouse.down();
    await page.mouse.move(width - 10, 20, { steps: 10 });
    await page.mouse.up();
  }
  await eventually(() => {
    const seen = said.flatMap(({ positions = [] }) =>
      positions.filter(({ visible }) => visible).map(({ id }) => id),
    );
    assert.deepEqual(
      zones.filter(({ id }) => !seen.includes(id)),
      [],
      `${model}: never seen`,
    );
  });
}

/** A mark appears where the finger was. */
async function markSitsWhereTapped(page: Page) {
  const { call, hear } = await showModel(page, 'suv', []);
  for (const [x, y] of [
    [100, 160],
    [200, 140],
    [160, 90],
  ] as const) {
    const tap = hear('surfaceTap');
    await page.mouse.click(x, y);
    const { point } = await tap;
    const told = hear('zonePositions');
    await call(['setZones', JSON.stringify([{ id: `${x}`, ...point }])]);
    const [mark] = (await told).positions ?? [];
    assert.equal(mark?.visible, true);
    assert.ok(
      Math.hypot(((mark?.x ?? 0) * width) / 100 - x, ((mark?.y ?? 0) * height) / 100 - y) < 2,
      `${x}, ${y}`,
    );
  }
}

/** Led to the edge, the ring turns the vehicle: what faced away can be marked, too. */
async function marksByKeyboard(page: Page) {
  const { hear } = await showModel(page, 'sedan', []);
  async function lead(key: string, times: number) {
    for (let pressed = 0; pressed < times; pressed++) await page.keyboard.press(key);
  }
  async function mark() {
    // The ring marks what the picture shows, which follows the keys a frame later.
    await page.frames()[1]?.evaluate(() => new Promise(requestAnimationFrame));
    const tap = hear('surfaceTap');
    await page.keyboard.press('Enter');
    return (await tap).point;
  }
  await page.keyboard.press('Tab');
  await lead('ArrowDown', 1);
  const nearside = await mark();
  assert.ok(nearside && nearside.fx < 0.2, JSON.stringify(nearside));
  await lead('ArrowRight', 20);
  await lead('ArrowLeft', 8);
  const rear = await mark();
  assert.ok(rear && rear.fz < 0.3, JSON.stringify(rear));
}

async function pageLoadsNothing(page: Page, address: string) {
  const outcome = await page.frames()[1]?.evaluate(
    (url) =>
      fetch(url, { mode: 'no-cors' }).then(
        () => 'loaded',
        () => 'refused',
      ),
    address,
  );
  assert.equal(outcome, 'refused');
}

export default async ({ open }: Journey) => {
  // Pictures of few pixels: without a graphics card, drawing them takes most of the time.
  const { context, page: app } = await open({ pixelRatio: 0.25 });
  const onNewPage = async (check: (page: Page) => Promise<void>) => check(await context.newPage());
  await Promise.all([
    ...['sedan', 'hatchback', 'suv'].map((model) => onNewPage((page) => everyPanelHasItsPlace(page, model))),
    onNewPage(async (page) => {
      await markSitsWhereTapped(page);
      await pageLoadsNothing(page, app.url());
    }),
    onNewPage(marksByKeyboard),
  ]);
};
