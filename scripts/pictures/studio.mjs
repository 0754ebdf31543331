// The camera: adds up many exposures, each with its own ray of daylight, shadow and sub-pixel shift.
import * as THREE from 'three';

// Daylight comes from the sampled rays alone, so that it is shaded; the surroundings give the reflections.
THREE.ShaderChunk.lights_fragment_end = `
  float seen = 1.0;
  #if ( NUM_DIR_LIGHTS > 0 ) && defined( RE_IndirectSpecular )
    seen = directLight.color.g / max( directionalLights[ 0 ].color.g, 1e-5 );
    radiance *= mix( 0.25, 1.0, seen );
    #ifdef USE_CLEARCOAT
      clearcoatRadiance *= mix( 0.6, 1.0, seen );
    #endif
  #endif
  ${THREE.ShaderChunk.lights_fragment_end}
  reflectedLight.directSpecular *= 0.0;
  #ifdef USE_CLEARCOAT
    clearcoatSpecularDirect *= 0.0;
  #endif
`;

// Removes the line that reads diffuse light from the environment map. With it, the surroundings
// would light the subject a second time, without shadows, on top of the sampled rays.
THREE.ShaderChunk.lights_fragment_maps = THREE.ShaderChunk.lights_fragment_maps.replace(
  /^.*getIBLIrradiance.*$/m,
  '',
);

const quadCamera = new THREE.OrthographicCamera(-1, 1, 1, -1, 0, 1);
const quadShape = new THREE.PlaneGeometry(2, 2);
/**
 * A step that fills the whole target with one shader. The returned uniforms are the very object
 * the material reads, so photograph can change a value between two draws.
 */
const pass = (fragmentShader, uniforms, options) => {
  const scene = new THREE.Scene();
  const material = new THREE.ShaderMaterial({
    uniforms,
    fragmentShader,
    vertexShader: 'varying vec2 at; void main() { at = uv; gl_Position = vec4(position.xy, 0.0, 1.0); }',
    depthTest: false,
    depthWrite: false,
    ...options,
  });
  scene.add(new THREE.Mesh(quadShape, material));
  return { scene, uniforms };
};

/**
 * Mirrors the digits of index behind the point: in base 2, the indices 1, 2, 3 give 0.5, 0.25,
 * 0.75. Any run of them covers 0 to 1 evenly; index 0 would give 0.
 */
const halton = (index, base) => {
  let result = 0;
  let part = 1;
  for (let i = index; i > 0; i = Math.floor(i / base)) {
    part /= base;
    result += part * (i % base);
  }
  return result;
};

export function createStudio(width, height) {
  const canvas = new OffscreenCanvas(width, height);
  const renderer = new THREE.WebGLRenderer({
    canvas,
    alpha: true,
    antialias: false,
    preserveDrawingBuffer: true,
  });
  // false leaves the style alone, which an OffscreenCanvas does not have.
  renderer.setSize(width, height, false);
  renderer.shadowMap.enabled = true;
  renderer.shadowMap.type = THREE.PCFShadowMap;
  // The film shader below does the tone curve and the sRGB encoding itself, once, on the finished
  // sum; until then all values stay linear so that they can be added.
  renderer.toneMapping = THREE.NoToneMapping;
  renderer.outputColorSpace = THREE.LinearSRGBColorSpace;
  // Passes are laid over each other in one target and sums grow over many draws, so clearing is
  // done by hand where it is wanted.
  renderer.autoClear = false;

  const target = (type, depthBuffer, scale = 1) =>
    new THREE.WebGLRenderTarget(width * scale, height * scale, { type, depthBuffer, generateMipmaps: false });
  const frame = target(THREE.HalfFloatType, true);
  // Full floats, because each exposure adds only a small share of its light and the rounding of
  // half floats would build up over the sum.
  const total = target(THREE.FloatType, false);
  const daylit = target(THREE.FloatType, false);
  const distance = target(THREE.HalfFloatType, true, 0.5);
  const backdrop = target(THREE.HalfFloatType, false, 0.5);
  const softer = target(THREE.HalfFloatType, false, 0.5);

  // Adds one exposure to a sum, colour and alpha alike. The cap of 24 keeps a single glint from
  // outweighing all the other exposures of its pixel.
  const add = pass(
    'varying vec2 at; uniform sampler2D picture; uniform float share; void main() { vec4 c = texture2D(picture, at); gl_FragColor = vec4(min(c.rgb, vec3(24.0)), c.a) * share; }',
    { picture: { value: frame.texture }, share: { value: 1 } },
    {
      blending: THREE.CustomBlending,
      blendSrc: THREE.OneFactor,
      blendDst: THREE.OneFactor,
      blendEquation: THREE.AddEquation,
    },
  );
  const copy = pass(
    'varying vec2 at; uniform sampler2D picture; void main() { gl_FragColor = texture2D(picture, at); }',
    { picture: { value: backdrop.texture } },
  );
  // A lens out of focus spreads light over a disc.
  const blur = pass(
    `varying vec2 at; uniform sampler2D picture; uniform float radius;
    void main() {
      vec3 sum = vec3(0.0); float weight = 0.0;
      for (int i = 0; i < 72; i++) {
        float r = sqrt((float(i) + 0.5) / 72.0), a = float(i) * 2.39996;
        vec3 c = min(texture2D(picture, at + vec2(cos(a) / 1.5, sin(a)) * r * radius).rgb, vec3(6.0));
        float w = 1.0 + dot(c, vec3(0.2)); sum += c * w; weight += w;
      }
      gl_FragColor = vec4(sum / weight, 1.0);
    }`,
    { picture: { value: frame.texture }, radius: { value: 0.006 } },
  );
  // Linear light goes through the tone curve, gains a little saturation and is then encoded as
  // sRGB. Both prints share this, so a cut-out subject has the same colours as one in its
  // surroundings.
  const film = `varying vec2 at; uniform sampler2D picture; uniform float exposure;
    vec3 film(vec3 x) { return clamp((x * (2.51 * x + 0.03)) / (x * (2.43 * x + 0.59) + 0.14), 0.0, 1.0); }
    float hash(vec2 p) { return fract(sin(dot(p, vec2(12.9898, 78.233))) * 43758.5453); }
    vec3 developed(vec3 light) {
      vec3 c = film(light * exposure * 0.72);
      float grey = dot(c, vec3(0.2126, 0.7152, 0.0722));
      c = mix(vec3(grey), c, 1.04);
      return mix(c * 12.92, 1.055 * pow(max(c, vec3(1e-5)), vec3(1.0 / 2.4)) - 0.055, step(0.0031308, c));
    }`;
  // Corners are darkened: there dot(off, off) is 0.5, which leaves 0.86 of the light. The grain of
  // at most 0.006 either way breaks up bands in smooth gradients.
  const develop = pass(
    `${film}
    void main() {
      vec2 off = at - 0.5;
      vec3 c = developed(texture2D(picture, at).rgb * (1.0 - dot(off, off) * 0.28));
      gl_FragColor = vec4(c + (hash(at * 913.0) - 0.5) * 0.012, 1.0);
    }`,
    { picture: { value: total.texture }, exposure: { value: 1 } },
  );
  // The subject alone, over what is left of its shadow on the ground.
  const cutOut = pass(
    `${film} uniform sampler2D floor; uniform float open;
    void main() {
      vec4 c = texture2D(picture, at);
      vec4 lit = texture2D(floor, at);
      vec2 edge = smoothstep(0.0, 0.12, 0.5 - abs(at - 0.5));
      float shadow = clamp((lit.a - lit.g / open) * 1.04 - 0.04, 0.0, 1.0) * 0.8 * edge.x * edge.y;
      gl_FragColor = vec4(developed(c.rgb / max(c.a, 0.001)) * c.a, c.a + (1.0 - c.a) * shadow);
    }`,
    {
      picture: { value: total.texture },
      floor: { value: daylit.texture },
      exposure: { value: 1 },
      open: { value: 1 },
    },
  );
  const draw = (step, to) => {
    renderer.setRenderTarget(to);
    renderer.render(step.scene, quadCamera);
  };

  const light = new THREE.DirectionalLight();
  light.castShadow = true;
  light.shadow.mapSize.set(2048, 2048);
  light.shadow.bias = -0.0006;
  light.shadow.normalBias = 0.012;
  light.shadow.radius = 2;
  // Its sky colour is black, so at first it lights mainly what faces down, as light thrown back by
  // the ground would.
  const bounce = new THREE.HemisphereLight('#000000', '#8a8781', 0.55);
  const whiteFloor = new THREE.Mesh(
    new THREE.PlaneGeometry(80, 80).rotateX(-Math.PI / 2),
    new THREE.MeshLambertMaterial({ color: '#ffffff' }),
  );
  whiteFloor.receiveShadow = true;

  /** What the surroundings look like from the vehicle: its reflections. */
  function reflections(place) {
    const cube = new THREE.WebGLCubeRenderTarget(512, {
      type: THREE.HalfFloatType,
      generateMipmaps: true,
      minFilter: THREE.LinearMipmapLinearFilter,
    });
    const eye = new THREE.CubeCamera(0.1, 600, cube);
    eye.position.set(0, 0.9, 0);
    const scene = new THREE.Scene();
    // An object has one parent at a time, so this takes the surroundings out of any other scene;
    // they are released again below.
    scene.add(place.surroundings);
    eye.update(renderer, scene);
    const maker = new THREE.PMREMGenerator(renderer);
    const map = maker.fromCubemap(cube.texture).texture;
    scene.remove(place.surroundings);
    // The filtered map is a texture of its own, so the cube can go once it has been made.
    cube.dispose();
    return map;
  }

  // Blurs the surroundings once, adds up the exposures in total and develops the sum onto the
  // canvas. With alone set, ground and backdrop are left out, and daylit gathers the same shadows
  // on a white floor for cutOut. environment takes a map such as reflections returns.
  async function photograph({
    place,
    subject,
    camera,
    environment,
    samples = 40,
    exposure = 1,
    lens = 0.011,
    fill = 1,
    alone = false,
  }) {
    const scene = new THREE.Scene();
    scene.environment = environment;
    // The lights are shared by all calls and move into this call's scene. The target goes with
    // them, since its world matrix is updated only as part of a scene.
    scene.add(subject, light, light.target, bounce);
    if (!alone) scene.add(place.ground);
    const floorScene = new THREE.Scene();
    floorScene.add(whiteFloor);
    let open = 0;
    const box = new THREE.Box3().setFromObject(subject);
    const centre = box.getCenter(new THREE.Vector3());
    // Half the diagonal of the box, so the shadow camera holds the subject from whichever side the
    // light comes. With the light 14 away, a reach of up to 13 fits between near and far.
    const reach = box.getSize(new THREE.Vector3()).length() / 2 + 0.1;
    Object.assign(light.shadow.camera, {
      left: -reach,
      right: reach,
      top: reach,
      bottom: -reach,
      near: 1,
      far: 30,
    });
    light.shadow.camera.updateProjectionMatrix();
    light.target.position.copy(centre);
    bounce.intensity = 0.55 * fill;
    bounce.color.setScalar(fill > 1 ? 0.35 : 0);

    const outside = new THREE.Scene();
    outside.add(place.surroundings);
    renderer.setRenderTarget(distance);
    renderer.clear();
    renderer.render(outside, camera);
    blur.uniforms.picture.value = distance.texture;
    blur.uniforms.radius.value = lens;
    draw(blur, softer);
    // The second, smaller blur smooths the dots the 72 samples leave. It writes to another target,
    // as a texture cannot be read while it is being drawn to.
    blur.uniforms.picture.value = softer.texture;
    blur.uniforms.radius.value = lens * 0.35;
    draw(blur, backdrop);

    // Black with zero alpha: the sums start from nothing, and pixels the subject leaves free keep
    // alpha 0, which cutOut reads as coverage.
    renderer.setClearColor(0, 0);
    for (const sum of [total, daylit]) {
      renderer.setRenderTarget(sum);
      renderer.clear();
    }
    const sunShare = 0.3;
    // With 40 samples, 12 rays come from the sun and 28 from the sky. Each group's intensity is
    // divided by its share of the rays, so the split changes the noise and hardly the brightness.
    const sunRays = Math.round(samples * sunShare);
    // Two directions at right angles to the sun, in which its rays are spread. A sun straight
    // overhead would make both zero and leave no spread.
    const across = new THREE.Vector3().crossVectors(place.sun, new THREE.Vector3(0, 1, 0)).normalize();
    const along = new THREE.Vector3().crossVectors(place.sun, across);
    const way = new THREE.Vector3();
    add.uniforms.share.value = 1 / samples;
    for (let i = 0; i < samples; i++) {
      const a = halton(i + 1, 2);
      const b = halton(i + 1, 3);
      if (i < sunRays) {
        // The radius of the sun's disc: 0.05 under a clear sky (sunny 1) and 0.55 under a dull one
        // (sunny 0), which softens the shadow edges. The square root below spaces the rays evenly
        // over its area.
        const spread = 0.05 + (1 - place.sunny) * 0.5;
        const r = Math.sqrt((i + 0.5) / sunRays) * spread;
        way
          .copy(place.sun)
          .addScaledVector(across, Math.cos(i * 2.4) * r)
          .addScaledVector(along, Math.sin(i * 2.4) * r)
          .normalize();
        light.color.setRGB(1, 0.93, 0.82);
        light.intensity = (4.4 * (0.35 + place.sunny * 0.65)) / sunShare;
      } else {
        // Runs from just above 0 to just below 1 over the sky rays. Height is spaced evenly from
        // 0.1 to 1, which covers the dome evenly and keeps each ray above the horizon.
        const turn = (i - sunRays + 0.5) / (samples - sunRays);
        const up = 0.1 + 0.9 * turn;
        const angle = i * 2.39996;
        const flat = Math.sqrt(1 - up * up);
        way.set(Math.cos(angle) * flat, up, Math.sin(angle) * flat);
        light.color.setRGB(0.88, 0.95, 1);
        light.intensity = (1.05 * Math.PI * 2) / (1 - sunShare) / 1.6;
      }
      light.position.copy(centre).addScaledVector(way, 14);
      // Shifts the picture by up to half a pixel each way. The mean of all exposures then has
      // smooth edges, though the renderer's own antialiasing is off.
      camera.setViewOffset(width, height, a - 0.5, b - 0.5, width, height);
      renderer.setRenderTarget(frame);
      renderer.clear();
      copy.uniforms.picture.value = backdrop.texture;
      if (!alone) draw(copy, frame);
      renderer.clearDepth();
      renderer.render(scene, camera);
      draw(add, total);
      if (!alone) continue;
      // The same shadows again, on an empty floor.
      floorScene.add(light, light.target);
      // The shadow map still holds the subject's shadow from the render above. Updating it for
      // floorScene, where the subject is absent, would wipe that shadow out.
      renderer.shadowMap.autoUpdate = false;
      renderer.setRenderTarget(frame);
      renderer.clear();
      renderer.render(floorScene, camera);
      draw(add, daylit);
      renderer.shadowMap.autoUpdate = true;
      // The next exposure needs the light back in the scene with the subject.
      scene.add(light, light.target);
      // Sums the green light an unshaded white floor would receive. cutOut divides by it: a floor
      // pixel at 1 gets no shadow, one at 0.5 gets (0.5 * 1.04 - 0.04) * 0.8 = 0.384 away from the
      // picture's borders.
      open += (light.intensity * light.color.g * way.y) / Math.PI / samples;
    }
    camera.clearViewOffset();
    const print = alone ? cutOut : develop;
    print.uniforms.exposure.value = exposure;
    if (alone) cutOut.uniforms.open.value = open;
    renderer.setRenderTarget(null);
    renderer.clear();
    draw(print, null);
    // Gives the caller's objects back without a parent, so that they can be used in the next
    // picture.
    scene.remove(subject, place.ground);
    outside.remove(place.surroundings);
    // Every call returns this same canvas, so a picture must be encoded before the next one is
    // taken.
    return canvas;
  }

  return { photograph, reflections, renderer };
}

/** The picture as a JPEG of a sensible size for a phone. */
export async function jpeg(canvas, [least, most] = [70e3, 130e3]) {
  let quality = 0.88;
  let blob = await canvas.convertToBlob({ type: 'image/jpeg', quality });
  // Goes down from 0.88 in steps of 0.05 and gives up at about 0.48, so a very detailed picture
  // may stay above most.
  while (blob.size > most && quality > 0.5) {
    quality -= 0.05;
    blob = await canvas.convertToBlob({ type: 'image/jpeg', quality });
  }
  // Climbs in finer steps to about 0.97 at the highest; a plain picture may still end below least.
  while (blob.size < least && quality < 0.95) {
    quality += 0.03;
    blob = await canvas.convertToBlob({ type: 'image/jpeg', quality });
  }
  return blob;
}
