// For the bundler: what goes into which file of the browser build.
const { relative, sep } = require('node:path');

/** How many bytes of script the first screen may wait for. The bundler itself adds some to each module. */
const START = 1_600_000;
/** What these are for comes later than the first screen. */
const LATER =
  /^node_modules\/(react-native-reanimated|react-native-gesture-handler|expo-image|socket\.io-client)\//;
/** All that the first screen needs of the areas. */
const HOME = /^features\/(browse\/(HomeScreen|home\/)|messaging\/(notificationTargets|pushRegistration)\.)/;

/** Less than this isn't worth a file of its own. */
const SMALL = 30_000;

const isArea = ({ path }) => /[\\/]screens\.ts$/.test(path);
const sizeOf = ({ output }) => output.reduce((total, { data }) => total + (data.code?.length ?? 0), 0);

/** All that a module needs before it can run, by path: how it is named, and by whom. */
function needsOf(module, modules) {
  const found = new Map();
  const reached = [module];
  for (const { path, dependencies } of reached) {
    for (const dependency of dependencies.values()) {
      const { absolutePath, data } = dependency;
      if (data.data.asyncType || found.has(absolutePath) || !modules.has(absolutePath)) continue;
      found.set(absolutePath, { dependency, by: path });
      reached.push(modules.get(absolutePath));
    }
  }
  return found;
}

/** Fails where something has come into the start that the first screen doesn't show, and says by what way. */
function checkStart(entry, modules, root) {
  const needs = needsOf(modules.get(entry), modules);
  const nameOf = (path) => relative(root, path).split(sep).join('/');
  for (const path of needs.keys()) {
    const name = nameOf(path);
    if (!LATER.test(name) && (!name.startsWith('features/') || HOME.test(name))) continue;
    const way = [name];
    for (let at = needs.get(path).by; at; at = needs.get(at)?.by) way.push(nameOf(at));
    throw new Error(`The first screen would wait for ${way.join('\n  which is read by ')}
Read it there with import() once it is needed.`);
  }
  const size = [...needs.keys()].reduce((total, path) => total + sizeOf(modules.get(path)), 0);
  if (size > START) {
    throw new Error(`The first screen would wait for ${size} bytes of script. At most ${START} are allowed.`);
  }
}

/**
 * The bundler makes a file for each set of areas that share something, which are dozens of small ones. Here each area is
 * said to need all of these, so that they come together in one.
 */
function gatherShared(modules) {
  const areas = [...modules.values()].filter(isArea);
  const shared = new Map();
  for (const [place, area] of areas.entries()) {
    for (const [path, { dependency }] of needsOf(area, modules)) {
      if (!shared.has(path)) shared.set(path, { dependency, owners: [] });
      shared.get(path).owners.push(place);
    }
  }
  const sizes = {};
  for (const [path, { owners }] of shared) sizes[owners] = (sizes[owners] ?? 0) + sizeOf(modules.get(path));
  const small = [...shared].filter(([, { owners }]) => owners.length > 1 && sizes[owners] < SMALL);

  const gathered = new Map(modules);
  for (const area of areas) {
    const needs = new Map(area.dependencies);
    for (const [path, { dependency }] of small) needs.set(`shared ${path}`, dependency);
    gathered.set(area.path, { ...area, dependencies: needs });
  }
  return gathered;
}

/** The modules of the browser build, arranged for the files that they are to come in. */
exports.arrange = (entry, graph, root) => {
  checkStart(entry, graph.dependencies, root);
  return { ...graph, dependencies: gatherShared(graph.dependencies) };
};
