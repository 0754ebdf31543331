/*
 * Checks how the two loaders share and renew their cached promises, with the asset readers mocked
 * so that no real file is read. The loaders are required again before each test, because the
 * module keeps its page and model in module-level variables that would otherwise carry over from
 * one test to the next.
 */
import { readAssetBase64, readAssetText } from '@/platform/bundledAsset';
import type * as files from './viewerFiles';

jest.mock('@/platform/bundledAsset', () => ({ readAssetText: jest.fn(), readAssetBase64: jest.fn() }));
const text = jest.mocked(readAssetText);
const base64 = jest.mocked(readAssetBase64);

let loadViewerHtml: typeof files.loadViewerHtml;
let loadGlbBase64: typeof files.loadGlbBase64;
beforeEach(() => {
  text.mockReset();
  base64.mockReset();
  jest.isolateModules(() => {
    ({ loadViewerHtml, loadGlbBase64 } = require('./viewerFiles'));
  });
});

test('builds the page once, and keeps its scripts unchanged', async () => {
  const page = '<script>/*__THREE_BUNDLE__*/</script><script>/*__MESHOPT_DECODER__*/</script>';
  text.mockRejectedValueOnce(new Error('missing')).mockResolvedValue('');
  await expect(loadViewerHtml()).rejects.toThrow('missing');
  // The reset also clears the call count, so the 3 calls expected below are the page, library and
  // decoder of one build that both callers share. As a plain replacement string, `$&` would insert
  // the placeholder itself.
  text.mockReset().mockResolvedValueOnce(page).mockResolvedValueOnce("a$&$'b").mockResolvedValueOnce('$1');
  const [first, second] = await Promise.all([loadViewerHtml(), loadViewerHtml()]);
  expect(first).toBe("<script>a$&$'b</script><script>$1</script>");
  expect(second).toBe(first);
  expect(text).toHaveBeenCalledTimes(3);
});

test('keeps the last model in memory, and can retry after an error', async () => {
  base64
    .mockRejectedValueOnce(new Error('missing'))
    .mockResolvedValueOnce('suv')
    .mockResolvedValueOnce('sedan');
  await expect(loadGlbBase64('suv')).rejects.toThrow('missing');
  expect(await Promise.all([loadGlbBase64('suv'), loadGlbBase64('suv')])).toEqual(['suv', 'suv']);
  expect(await loadGlbBase64('sedan')).toBe('sedan');
  expect(await loadGlbBase64('sedan')).toBe('sedan');
  // One failed read of "suv", one shared by the two parallel calls, and one of "sedan", whose
  // second call is answered from memory.
  expect(base64).toHaveBeenCalledTimes(3);
});
