// Bundles the 3D library and its decoder for assets/3d/viewer.html: npx tsx scripts/make3d.mts
import { writeFileSync } from 'node:fs';
import { build } from 'esbuild';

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
  // Packages and the output path are both resolved from the working directory, so the script has
  // to be started in the project's root. `meshopt` becomes meshopt.txt with the global `MESHOPT`.
  const { outputFiles } = await build({
    stdin: { contents, resolveDir: '.' },
    bundle: true,
    minify: true,
    write: false,
    target: 'es2020',
    globalName: name.toUpperCase(),
  });
  writeFileSync(`assets/3d/${name}.txt`, outputFiles[0]?.contents ?? '');
}
