/*
 * Tests the viewer with its real hook, store and marks, while the file loaders and `WebFrame` are
 * replaced. The mocked frame records its latest props, the calls to its page and its mounts in
 * `mockPage`, and the tests play the page by passing messages to the recorded `onMessage`. A
 * normal opening runs from the HTML to "viewerReady", the model's chunks and "modelReady"; marks
 * and taps work after that. Fake timers control the loading timeout.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { PageCall, WebFrameProps } from '@/platform/WebFrame';
import type { DamagePin } from './damagePins';
import { useScrollLockStore } from './scrollLockStore';
import { ThreeDVehicleViewer } from './ThreeDVehicleViewer';
import { loadGlbBase64, loadViewerHtml } from './viewerFiles';

jest.mock('./viewerFiles');
const html = jest.mocked(loadViewerHtml);
const model = jest.mocked(loadGlbBase64);

/** The props of the `WebFrame`, the calls to its page, and how often it was mounted. */
let mockPage: { frame: WebFrameProps; calls: PageCall[]; mounts: number };
// Jest hoists this call above the imports, so the factory fetches React itself.
jest.mock('@/platform/WebFrame', () => {
  const { useImperativeHandle, useEffect } = jest.requireActual('react');
  const { Text } = jest.requireActual('react-native');
  return {
    WebFrame(frame: WebFrameProps) {
      // Overwritten on every render, so that messages reach the latest callbacks.
      mockPage.frame = frame;
      // Fills the ref through which the viewer calls its page. One `call` may carry several page
      // calls, which are added to a flat list in order.
      useImperativeHandle(frame.ref, () => ({
        call: (...calls: PageCall[]) => mockPage.calls.push(...calls),
      }));
      // The empty dependency list makes this count mounts and not renders, so it shows when a new
      // key has replaced the page.
      useEffect(() => void mockPage.mounts++, []);
      return <Text>The page</Text>;
    },
  };
});

/**
 * Strings are sent unchanged, so that a test can send text that isn't JSON.
 */
const sendMessage = (message: object | string) =>
  act(async () =>
    mockPage.frame.onMessage?.(typeof message === 'string' ? message : JSON.stringify(message)),
  );
const getCallNames = () => mockPage.calls.map(([name]) => name);
const isScrollLocked = () => useScrollLockStore.getState().locked;
const getSpinner = () => screen.getByLabelText('Loading the 3D model');

const pin = (id: string, number: number, approximate = false): DamagePin => ({
  id,
  number,
  zone: id,
  point: { fx: 0.1, fy: 0.2, fz: 0.3 },
  type: 'DENT',
  hasPhoto: false,
  approximate,
});
/**
 * The numbers skip 2, as they do when a record has no position on the model.
 */
const pins = [pin('a', 1), pin('b', 3, true)];
const zonePosition = (id: string, visible = true) => ({ id, x: 25, y: 50, visible });

async function open(props: Partial<Parameters<typeof ThreeDVehicleViewer>[0]> = {}) {
  const view = <ThreeDVehicleViewer pins={pins} bodyTypeLabel="Station Wagon" {...props} />;
  render(view);
  // Lets the promise of the HTML settle, so the frame is mounted, or the error shown, before the
  // test goes on.
  await act(async () => {});
}

/**
 * The order matters: "viewerReady" starts the transfer of the model, and "modelReady" ends the
 * loading.
 */
async function openModel(props?: Parameters<typeof open>[0]) {
  await open(props);
  await sendMessage({ type: 'viewerReady' });
  await sendMessage({ type: 'modelReady' });
}

beforeEach(() => {
  jest.useFakeTimers();
  mockPage = { frame: {} as WebFrameProps, calls: [], mounts: 0 };
  html.mockReset().mockResolvedValue('<html>');
  // One character more than a chunk of 65,536, so the model needs two chunks and the second has a
  // length of 1.
  model.mockReset().mockResolvedValue('x'.repeat(65_537));
});
afterEach(() => jest.useRealTimers());

test('sends the model to the page once, in chunks, and then the marks', async () => {
  await open();
  getSpinner();
  act(() => mockPage.frame.onLoading?.(false));
  // The end of the page's loading sends the marks and the editable flag, but no model yet; that
  // waits for "viewerReady".
  expect(getCallNames()).toEqual(['setZones', 'setEditable', 'reportViewerReady']);
  mockPage.calls = [];
  await sendMessage({ type: 'viewerReady' });
  // A repeated "viewerReady" must neither load nor send the model again.
  await sendMessage({ type: 'viewerReady' });
  // "Station Wagon" becomes STATION_WAGON, which has the hatchback model.
  expect(model.mock.calls).toEqual([['hatchback']]);
  // The page gets just ids and points, because the numbers and styles are drawn by React.
  const zones = JSON.stringify(pins.map(({ id, point }) => ({ id, ...point })));
  expect(mockPage.calls).toEqual([
    ['beginModel', 2],
    ['appendModelChunk', 0, 'x'.repeat(65_536)],
    ['appendModelChunk', 1, 'x'],
    ['setZones', zones],
    ['setEditable', false],
    ['finishModel'],
  ]);
});

test('shows marks at the positions from the page, and handles presses on them', async () => {
  const onDamagePinPress = jest.fn();
  await open({ onDamagePinPress });
  await sendMessage({ type: 'zonePositions', positions: [zonePosition('a')] });
  // The page sends the first positions right after "modelReady", before React renders again.
  await act(async () => {
    mockPage.frame.onMessage?.(JSON.stringify({ type: 'modelReady' }));
    mockPage.frame.onMessage?.(
      JSON.stringify({ type: 'zonePositions', positions: [zonePosition('a'), zonePosition('b')] }),
    );
  });
  screen.getByRole('button', { name: 'Damage 1, saved point' });
  fireEvent.press(screen.getByRole('button', { name: 'Damage 3, approximate panel' }));
  expect(onDamagePinPress.mock.calls).toEqual([['b']]);
  screen.getByText(/^Dashed marks/);

  // Unparsable text, JSON without an object, a field of the wrong type and an unknown message type
  // must neither throw nor clear the marks.
  for (const bad of ['not JSON', 'null', { type: 'zonePositions', positions: 'none' }, { type: 'other' }]) {
    await sendMessage(bad);
  }
  expect(screen.getAllByRole('button')).toHaveLength(2);
  // A message replaces all positions: "a" disappears because it is missing, and "b" because it
  // isn't visible.
  await sendMessage({ type: 'zonePositions', positions: [zonePosition('b', false)] });
  expect(screen.queryAllByRole('button')).toHaveLength(0);
});

test('ignores taps with an invalid point, or before the model is ready', async () => {
  const onSurfaceTap = jest.fn();
  const tap = (point: object) => sendMessage({ type: 'surfaceTap', point });
  await open({ onSurfaceTap });
  // A valid point, dropped because the model isn't ready yet.
  await tap({ fx: 0, fy: 1, fz: 0.5 });
  await sendMessage({ type: 'modelReady' });
  // Just above the upper limit of 1; the next point lacks `fy`.
  await tap({ fx: 0, fy: 1, fz: 1.01 });
  await tap({ fx: 0, fz: 1 });
  expect(onSurfaceTap).not.toHaveBeenCalled();
  await tap({ fx: 0, fy: 1, fz: 0.5 });
  expect(onSurfaceTap.mock.calls).toEqual([[{ fx: 0, fy: 1, fz: 0.5 }]]);
});

test('locks the screen’s scrolling while a finger is on the model', async () => {
  await open();
  const touch = (event: string) => fireEvent(screen.getByText('The page'), event);
  touch('touchStart');
  // Until the model is ready there is nothing to rotate, so the screen stays scrollable.
  expect(isScrollLocked()).toBe(false);

  // The ways in which a touch can end or lose its model. Unmounting has to be last, as no viewer
  // is left for another round.
  const endings = [
    () => touch('touchEnd'),
    () => touch('touchCancel'),
    () => sendMessage({ type: 'viewerError' }),
    () => screen.unmount(),
  ];
  for (const end of endings) {
    // Makes the viewer ready again after the error of the third ending, so that one viewer serves
    // all the rounds.
    await sendMessage({ type: 'modelReady' });
    touch('touchStart');
    expect(isScrollLocked()).toBe(true);
    await end();
    expect(isScrollLocked()).toBe(false);
  }
});

test.each([
  ['the page reports an error', () => sendMessage({ type: 'viewerError' })],
  ['the page fails', () => act(async () => mockPage.frame.onFailure?.())],
])('when %s, the user can retry', async (_, fail) => {
  await openModel();
  await fail();
  screen.getByText("Couldn't load the 3D model.");
  // Positions that arrive after a failure must not bring the marks back: the one button is Retry.
  await sendMessage({ type: 'zonePositions', positions: [zonePosition('a')] });
  expect(screen.getAllByRole('button')).toHaveLength(1);
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Retry' })));
  getSpinner();
  expect(mockPage.mounts).toBe(2);
  // Forgets the calls to the first page, so a `finishModel` below must have gone to the new one.
  mockPage.calls = [];
  await sendMessage({ type: 'viewerReady' });
  expect(getCallNames()).toContain('finishModel');
});

test('can retry if the page or the model couldn’t be loaded', async () => {
  html.mockRejectedValueOnce(new Error('missing'));
  // The first two loads use up these results, and the third gets the model from `beforeEach`.
  model.mockRejectedValueOnce(new Error('missing')).mockResolvedValueOnce('');
  await open();
  const retry = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Retry' })));
  screen.getByText('Could not initialise 3D viewer');
  for (const _ of ['missing', 'empty']) {
    await retry();
    await sendMessage({ type: 'viewerReady' });
    screen.getByText("Couldn't load the 3D model.");
  }
  await retry();
  await sendMessage({ type: 'viewerReady' });
  expect(getCallNames()).toContain('finishModel');
});

test('shows an error after a timeout, but still accepts the model afterwards', async () => {
  await open();
  await sendMessage({ type: 'viewerReady' });
  // One millisecond short of 45 seconds, so the next step pins down the exact limit.
  await act(async () => jest.advanceTimersByTime(44_999));
  getSpinner();
  await act(async () => jest.advanceTimersByTime(1));
  screen.getByText("Couldn't load the 3D model.");
  await sendMessage({ type: 'modelReady' });
  expect(screen.queryByText("Couldn't load the 3D model.")).toBeNull();
});

test('only loads a new page if another body type has another model', async () => {
  await open({ bodyTypeLabel: 'SUV' });
  screen.getByText(/^Generic SUV reference model/);
  const show = (body: string) =>
    act(async () => screen.rerender(<ThreeDVehicleViewer pins={pins} bodyTypeLabel={body} />));
  // Has the same model as "SUV", so the key and the page stay.
  await show('Crossover');
  expect(mockPage.mounts).toBe(1);
  // Trimmed to "Estate", which has the hatchback model, so a second page is mounted.
  await show(' Estate ');
  screen.getByText(/^Generic hatchback reference model/);
  expect(mockPage.mounts).toBe(2);
});
