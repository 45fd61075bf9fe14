import { createReadStream } from 'node:fs';
import { readFile, stat } from 'node:fs/promises';
import { extname, join, resolve, sep } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import type { HttpRoute } from './http';

const CONTENT_TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
  '.webm': 'audio/webm',
};
const COMPRESSIBLE = /^text\/|json|xml/;
/** The build names these files after their content. */
const HASHED = /^\/(code|Fonts)\/.+-[\w-]{8,}\.\w+$/;

export const contentTypeOf = (file: string) => CONTENT_TYPES[extname(file)] ?? 'application/octet-stream';

/** The one range that a header such as "bytes=0-1" or "bytes=100-" names. Any other gets the whole file. */
function rangeOf(header: string | undefined, size: number): { first: number; last: number } | undefined {
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(header ?? '') ?? [];
  const range = { first: Number(from), last: Math.min(to ? Number(to) : size, size - 1) };
  return range.first <= range.last ? range : undefined;
}

/** Serves the files under `folder`, and nothing outside it. */
export function staticFiles(folder: string): HttpRoute {
  const root = resolve(folder);
  const compressed = new Map<string, { etag: string; bytes: Buffer }>();

  async function gzipped(file: string, etag: string): Promise<Buffer> {
    const known = compressed.get(file);
    if (known?.etag === etag) return known.bytes;
    const bytes = await promisify(gzip)(await readFile(file));
    compressed.set(file, { etag, bytes });
    return bytes;
  }

  /** Nothing where the path leads to no file, or out of the folder. */
  async function find(path: string): Promise<{ file: string; size: number; etag: string } | undefined> {
    const file = join(root, path.endsWith('/') ? `${path}index.html` : path);
    const stats = file.startsWith(root + sep) ? await stat(file).catch(() => undefined) : undefined;
    return stats?.isFile() ? { file, size: stats.size, etag: `W/"${stats.size}-${stats.mtimeMs}"` } : undefined;
  }

  return async ({ method, headers }, response, path) => {
    const found = method === 'GET' || method === 'HEAD' ? await find(path) : undefined;
    if (!found) return false;
    const { file, size, etag } = found;
    response.setHeader('ETag', etag);
    response.setHeader('Cache-Control', HASHED.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache');
    response.setHeader('Vary', 'Accept-Encoding');
    if (headers['if-none-match'] === etag) {
      response.writeHead(304).end();
      return true;
    }

    response.setHeader('Content-Type', contentTypeOf(file));
    if (COMPRESSIBLE.test(contentTypeOf(file)) && /\bgzip\b/.test(headers['accept-encoding'] ?? '')) {
      const bytes = await gzipped(file, etag);
      response.writeHead(200, { 'Content-Encoding': 'gzip', 'Content-Length': bytes.length }).end(bytes);
      return true;
    }

    // Phones stream music only from a server that hands out parts of a file.
    const range = rangeOf(headers.range, size);
    const { first, last } = range ?? { first: 0, last: size - 1 };
    response.setHeader('Accept-Ranges', 'bytes');
    if (range) response.setHeader('Content-Range', `bytes ${first}-${last}/${size}`);
    response.writeHead(range ? 206 : 200, { 'Content-Length': last - first + 1 });
    if (method === 'HEAD' || size === 0) response.end();
    // Bit by bit: who asks for much and reads slowly fills no memory. He may also go before the end.
    else await pipeline(createReadStream(file, { start: first, end: last }), response).catch(() => response.destroy());
    return true;
  };
}
