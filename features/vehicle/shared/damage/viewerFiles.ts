import { readAssetBase64, readAssetText } from '@/platform/bundledAsset';
import type { DamageModelKey } from './damagePins';

const models = {
  sedan: () => require('@/assets/3d/sedan.glb'),
  hatchback: () => require('@/assets/3d/hatchback.glb'),
  suv: () => require('@/assets/3d/suv.glb'),
};

let page: Promise<string> | null = null;

async function buildPage() {
  const [html, library, decoder] = await Promise.all([
    readAssetText(require('@/assets/3d/viewer.html')),
    readAssetText(require('@/assets/3d/three.txt')),
    readAssetText(require('@/assets/3d/meshopt.txt')),
  ]);
  // Functions, because `replace` would interpret patterns such as `$&` in a replacement string.
  return html
    .replace('/*__THREE_BUNDLE__*/', () => library)
    .replace('/*__MESHOPT_DECODER__*/', () => decoder);
}

/** Loads the page that draws the 3D model. After an error, the next call reads the files again. */
export function loadViewerHtml(): Promise<string> {
  page ??= buildPage().catch((error) => {
    page = null;
    throw error;
  });
  return page;
}

let model: { key: DamageModelKey; text: Promise<string> } | null = null;

/** Keeps only the last model in memory. */
export function loadGlbBase64(key: DamageModelKey): Promise<string> {
  if (model?.key === key) return model.text;
  const load = {
    key,
    text: readAssetBase64(models[key]()).catch((error) => {
      if (model === load) model = null;
      throw error;
    }),
  };
  model = load;
  return load.text;
}
