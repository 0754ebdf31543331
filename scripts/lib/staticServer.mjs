import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';
import { gzipSync } from 'node:zlib';

const types = {
  '.css': 'text/css',
  '.glb': 'model/gltf-binary',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
};
const compressed = new Set(['.css', '.html', '.js', '.json', '.svg', '.ttf', '.wasm']);

/** Serves an exported browser build on a free port of this machine; an unknown path gets the app itself. */
export async function serveFolder(folder) {
  const ready = new Map();

  async function read(path) {
    const file = normalize(join(folder, decodeURIComponent(path)));
    if (!file.startsWith(folder + sep)) return null;
    const extension = extname(file);
    const body = await readFile(file).catch(() => null);
    if (!body) return null;
    return {
      body: compressed.has(extension) ? gzipSync(body) : body,
      headers: {
        'content-type': types[extension] ?? 'application/octet-stream',
        'cache-control': 'no-store',
        ...(compressed.has(extension) && { 'content-encoding': 'gzip' }),
      },
    };
  }

  const server = createServer(async (request, response) => {
    const { pathname } = new URL(request.url, 'http://localhost');
    if (!ready.has(pathname))
      ready.set(
        pathname,
        read(pathname).catch(() => null),
      );
    const found = (await ready.get(pathname)) ?? (extname(pathname) ? null : await read('index.html'));
    if (!found) return response.writeHead(404).end();
    response.writeHead(200, found.headers).end(found.body);
  });
  await new Promise((resolve) => server.listen(0, '127.0.0.1', resolve));
  return {
    origin: `http://localhost:${server.address().port}`,
    async close() {
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
