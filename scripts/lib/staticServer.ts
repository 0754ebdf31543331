import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize, sep } from 'node:path';
import { gzipSync } from 'node:zlib';

const types: Record<string, string> = {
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

type Reply = { body: Buffer; headers: Record<string, string> };

/** Serves a browser build on a free port. For a missing file without an extension, returns `index.html`. */
export async function serveFolder(folder: string): Promise<{ origin: string; close(): Promise<void> }> {
  const cache = new Map<string, Promise<Reply | null>>();

  async function read(path: string): Promise<Reply | null> {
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
    const { pathname } = new URL(request.url ?? '/', 'http://localhost');
    const reply = cache.get(pathname) ?? read(pathname).catch(() => null);
    cache.set(pathname, reply);
    const found = (await reply) ?? (extname(pathname) ? null : await read('index.html'));
    if (!found) response.writeHead(404).end();
    else response.writeHead(200, found.headers).end(found.body);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return {
    origin: `http://localhost:${(server.address() as AddressInfo).port}`,
    async close() {
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
