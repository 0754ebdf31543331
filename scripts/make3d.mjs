// Makes what assets/3d/viewer.html is shipped with: the 3D library and its decoder.
//   node scripts/make3d.mjs
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { build } from 'esbuild';
import { root } from './lib/processes.mjs';

/**
 * Each key names both the output file and, in capitals, the global variable. Whatever the viewer
 * needs from the library must be exported here, since bundling drops unused code.
 */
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

for (const [name, contents] of Object.entries(scripts)) {
  // The entry is text without a path, so `resolveDir` tells esbuild where to look for packages.
  // With `write: false` the result stays in memory and can be saved as .txt: `three` becomes
  // three.txt and defines `THREE`.
  const { outputFiles } = await build({
    stdin: { contents, resolveDir: root },
    bundle: true,
    minify: true,
    write: false,
    target: 'es2020',
    globalName: name.toUpperCase(),
  });
  writeFileSync(join(root, 'assets/3d', `${name}.txt`), outputFiles[0].contents);
}
