/*
 * Runs the 3D damage viewer in a sandboxed frame and talks to it only by messages, as its host
 * page. A helper loads the model, sends the zones and collects what the frame reports; the tests
 * then turn the vehicle, tap it or use the keyboard, and judge the reported points and positions.
 * Waits for a reply must begin before the action that causes it, because earlier messages are
 * ignored by default. The last test checks that the frame's document can't reach the server.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { PANEL_CENTRE_POINTS } from '@/features/vehicle/shared/damage/damageZones';
import { createModelCalls, type ZonePosition } from '@/features/vehicle/shared/damage/viewerMessages';
import { expect, test } from './test';

type Zone = { id: string; fx: number; fy: number; fz: number };
/**
 * Which optional field is present depends on the type: the tests read `point` from `surfaceTap`
 * and `positions` from `zonePositions`.
 */
type Message = { type: string; point?: Omit<Zone, 'id'>; positions?: ZonePosition[] };

/**
 * Both the size of the frame and the conversion of reported percentages to pixels use these two
 * values, so they must stay in step.
 */
const width = 350;
const height = 280;
const file = (name: string) => readFile(join(__dirname, '../assets/3d', name));

/** Shows the 3D model in a frame, as the app does, and collects the messages that it sends. */
async function showModel(page: Page, model: string, zones: Zone[]) {
  const read = async (name: string) => String(await file(name));
  const library = await read('three.txt');
  const decoder = await read('meshopt.txt');
  // The replacements are functions because a plain string would have sequences such as `$&`
  // interpreted, and library code may contain them.
  const html = (await read('viewer.html'))
    .replace('/*__THREE_BUNDLE__*/', () => library)
    .replace('/*__MESHOPT_DECODER__*/', () => decoder);
  const received: Message[] = [];
  // The function must exist in the page before the frame loads, since the listener below passes
  // each message on to it.
  await page.exposeFunction('receive', (text: string) => received.push(JSON.parse(text)));
  // Without a margin or border, the frame starts at 0, 0, so mouse positions in the page equal
  // those in the frame.
  await page.setContent(
    `<body style="margin: 0"><iframe sandbox="allow-scripts" style="border: 0; width: ${width}px; height: ${height}px">`,
  );
  await page.evaluate(
    (text) =>
      new Promise((loaded) => {
        const frame = document.querySelector('iframe') as HTMLIFrameElement;
        window.addEventListener('message', ({ data }) =>
          (window as never as { receive: (text: string) => void }).receive(data),
        );
        // Both handlers are in place before the content is set, so neither the load event nor an
        // early message is missed.
        frame.onload = loaded;
        frame.srcdoc = text;
      }),
    html,
  );
  // Each call is a list with a name and its arguments. Several go in one message, in order. The
  // target is `*` because a frame sandboxed without `allow-same-origin` has an opaque origin that
  // can't be named.
  const call = (...calls: unknown[]) =>
    page.evaluate(
      (text) => document.querySelector('iframe')?.contentWindow?.postMessage(text, '*'),
      JSON.stringify(calls),
    );
  /** Waits for a message of this type. Ignores those that had arrived before the call, unless `since` is given. */
  async function waitForMessage(type: string, since = received.length): Promise<Message> {
    // The default for `since` is taken when the function is called. If 7 messages have arrived by
    // then, the search starts at index 7.
    const find = () => received.slice(since).find((one) => one.type === type);
    await expect.poll(find, { intervals: [20] }).toBeDefined();
    return find() as Message;
  }
  // The model's data goes first, then the settings, and `finishModel` closes the sequence.
  await call(...createModelCalls((await file(`${model}.glb`)).toString('base64')));
  await call(['setZones', JSON.stringify(zones)], ['setEditable', true], ['finishModel']);
  // Searches from the start, because the model may have become ready before this wait began.
  await waitForMessage('modelReady', 0);
  return { received, call, waitForMessage };
}

// Without a graphics card, drawing takes most of the time, so use fewer pixels.
test.use({ deviceScaleFactor: 0.25 });

for (const model of ['sedan', 'hatchback', 'suv']) {
  test(`damage on each panel of the ${model} comes into view when the user turns it`, async ({ page }) => {
    const zones = [...PANEL_CENTRE_POINTS].map(([id, point]) => ({ id, ...point }));
    const { received } = await showModel(page, model, zones);
    // One drag can't show each side of the vehicle, so the view is dragged twice by 330 pixels,
    // from x = 10 to x = 340.
    for (const _ of ['half a turn', 'the other half']) {
      await page.mouse.move(10, 20);
      await page.mouse.down();
      await page.mouse.move(width - 10, 20, { steps: 10 });
      await page.mouse.up();
    }
    // A zone counts as seen if any message so far has reported it visible. They needn't all be
    // visible at once, and the failure lists the zones still missing.
    const getUnseenZones = () => {
      const seen = received.flatMap(({ positions = [] }) =>
        positions.filter(({ visible }) => visible).map(({ id }) => id),
      );
      return zones.filter(({ id }) => !seen.includes(id));
    };
    await expect.poll(getUnseenZones).toEqual([]);
  });
}

test('a damage mark appears where the user has tapped', async ({ page }) => {
  const { call, waitForMessage } = await showModel(page, 'suv', []);
  for (const [x, y] of [
    [100, 160],
    [200, 140],
    [160, 90],
  ] as const) {
    // The promise is created before the click, so that it catches this tap and not the one from
    // the previous round.
    const tap = waitForMessage('surfaceTap');
    await page.mouse.click(x, y);
    const { point } = await tap;
    const moved = waitForMessage('zonePositions');
    // The tapped point goes back as the only zone, so the next positions describe just this mark.
    await call(['setZones', JSON.stringify([{ id: `${x}`, ...point }])]);
    const [mark] = (await moved).positions ?? [];
    expect(mark?.visible).toBe(true);
    // Positions are percentages of the frame. For a tap at 200, 140, a mark at y = 50 lies at 50 ×
    // 280 / 100 = 140 pixels, which is exact.
    const distance = Math.hypot(((mark?.x ?? 0) * width) / 100 - x, ((mark?.y ?? 0) * height) / 100 - y);
    // Allows less than two pixels between the tap and the mark.
    expect(distance, `Distance from ${x}, ${y}`).toBeLessThan(2);
  }
});

test('the keyboard alone turns the model and marks damage on any side', async ({ page }) => {
  const { waitForMessage } = await showModel(page, 'sedan', []);
  async function pressRepeatedly(key: string, times: number) {
    for (let pressed = 0; pressed < times; pressed++) await page.keyboard.press(key);
  }
  async function mark() {
    // If an arrow key turns the model, the view changes in the next frame. Before that, Enter would mark a point of
    // the previous view.
    await page.frames()[1]?.evaluate(() => new Promise(requestAnimationFrame));
    // Starts listening before Enter, as with a mouse click.
    const tap = waitForMessage('surfaceTap');
    await page.keyboard.press('Enter');
    return (await tap).point;
  }
  // Moves the focus into the viewer, so that it receives the keys that follow.
  await page.keyboard.press('Tab');
  await pressRepeatedly('ArrowDown', 1);
  const nearside = await mark();
  expect(nearside?.fx).toBeLessThan(0.2);
  // The arrow keys move a ring. Near the edge of the view, they turn the vehicle instead.
  await pressRepeatedly('ArrowRight', 20);
  // Moves the ring back from the edge before marking.
  await pressRepeatedly('ArrowLeft', 8);
  const rear = await mark();
  expect(rear?.fz).toBeLessThan(0.3);
});

test('the page of the 3D model can’t load anything from a server', async ({ page, baseURL }) => {
  await showModel(page, 'suv', []);
  // With `no-cors`, a response from another origin still resolves, so only a request that fails
  // counts as refused.
  const load = (url: string) =>
    fetch(url, { mode: 'no-cors' }).then(
      () => 'loaded',
      () => 'refused',
    );
  // The outer page loads the same address first. This shows that a refusal in the frame isn't due
  // to an unreachable server.
  expect(await page.evaluate(load, baseURL as string)).toBe('loaded');
  expect(await page.frames()[1]?.evaluate(load, baseURL as string)).toBe('refused');
});
