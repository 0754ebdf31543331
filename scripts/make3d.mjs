// Makes what assets/3d/viewer.html is shipped with: the 3D library, its decoder and the reference models.
//   node scripts/make3d.mjs
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { build } from 'esbuild';
import { pack } from 'gltfpack';
import { root } from './lib/processes.mjs';
import { openStudio } from './pictures/serve.mjs';

const scripts = {
  three: `
    export {
      ACESFilmicToneMapping, Box3, CanvasTexture, Color, Mesh, MeshBasicMaterial, PerspectiveCamera, PlaneGeometry,
      Raycaster, Scene, ShaderMaterial, Triangle, Vector2, Vector3, WebGLRenderer,
    } from 'three';
    export { OrbitControls } from 'three/addons/controls/OrbitControls.js';
    export { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';`,
  meshopt: `
    /*! meshoptimizer, Copyright (C) 2016-2026 Arseny Kapoulkine, distributed under the terms of the MIT License */
    export { MeshoptDecoder } from 'three/addons/libs/meshopt_decoder.module.js';`,
};
/** The body that each model has. */
const models = { sedan: 'saloon', hatchback: 'hatchback', suv: 'suv' };

function save(name, contents) {
  writeFileSync(join(root, 'assets/3d', name), contents);
  console.log(name, Math.round(contents.length / 1024), 'KB');
}

for (const [name, contents] of Object.entries(scripts)) {
  const { outputFiles } = await build({
    stdin: { contents, resolveDir: root },
    bundle: true,
    minify: true,
    write: false,
    target: 'es2020',
    globalName: name.toUpperCase(),
  });
  save(`${name}.txt`, outputFiles[0].contents);
}

const { browser, page } = await openStudio();
try {
  for (const [name, body] of Object.entries(models)) {
    const whole = Buffer.from(await page.evaluate((body) => window.studio.model(body), body), 'base64');
    // One mesh, as few triangles as leave its shape within 1 cm, and normals fine enough for smooth reflections.
    await pack('-i in.glb -o out.glb -cc -mm -sp -si 0.1 -se 0.002 -vn 10'.split(' '), {
      read: () => whole,
      write: (_, packed) => save(`${name}.glb`, packed),
    });
  }
} finally {
  await browser.close();
}
