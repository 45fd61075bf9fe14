import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { get } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { TestServer } from '@testing/TestServer';

const folder = mkdtempSync(join(tmpdir(), 'long-watch-'));
const write = (path: string, text: string) => writeFileSync(join(folder, path), text);
let server: TestServer;

beforeAll(async () => {
  mkdirSync(join(folder, 'dist/code'), { recursive: true });
  write('dist/index.html', 'first');
  write('dist/code/main-Ab3_x-Z9.js', 'code');
  write('dist/track.webm', '0123456789');
  write('dist-secret.txt', 'secret');
  server = await TestServer.start({ distDir: join(folder, 'dist') });
});
afterAll(async () => {
  await server.dispose();
  rmSync(folder, { recursive: true });
});

describe('the built client', () => {
  it('is compressed, and asked for again unless a file is named after its content', async () => {
    const page = await fetch(`${server.url}?from=phone`);
    expect(Object.fromEntries(page.headers)).toMatchObject({
      'content-type': 'text/html; charset=utf-8',
      'content-encoding': 'gzip',
      'cache-control': 'no-cache',
    });
    expect(await page.text()).toBe('first');
    const script = await fetch(`${server.url}code/main-Ab3_x-Z9.js`);
    expect(script.headers.get('cache-control')).toContain('immutable');

    const headers = { 'If-None-Match': String(page.headers.get('etag')) };
    expect((await fetch(server.url, { headers })).status).toBe(304);
    write('dist/index.html', 'second');
    expect(await (await fetch(server.url, { headers })).text()).toBe('second');
  });

  it.each([
    ['bytes=0-1', 206, 'bytes 0-1/10', '01'],
    ['bytes=7-', 206, 'bytes 7-9/10', '789'],
    ['bytes=8-99', 206, 'bytes 8-9/10', '89'],
    ['bytes=10-', 200, null, '0123456789'],
  ])('streams music: %s', async (range, ...expected) => {
    const part = await fetch(`${server.url}track.webm`, { headers: { range } });
    expect([part.status, part.headers.get('content-range'), await part.text()]).toEqual(expected);
    expect(part.headers.get('content-type')).toBe('audio/webm');
  });

  it.each([
    ['/../dist-secret.txt', 404],
    ['/code/%2e%2e%2f%2e%2e%2fdist-secret.txt', 404],
    ['/index.html%00', 404],
    ['/code', 404],
    ['/%', 400],
  ])('answers %s with %i', async (path, status) => {
    // `fetch` would tidy the path before sending it.
    const answered = await new Promise((resolve) =>
      get(server.url, { path }, (response) => resolve(response.resume().statusCode)),
    );
    expect(answered).toBe(status);
  });
});
