import { createRequire } from 'node:module';
import { join } from 'node:path';
import { root } from './processes.mjs';

/** Reads one of the project's TypeScript modules by its path from the root. */
export async function load(path) {
  const { register } = await import('tsx/cjs/api');
  const unregister = register();
  try {
    return createRequire(import.meta.url)(join(root, path));
  } finally {
    unregister();
  }
}
