import { MANIFEST_FILE } from '@/runtime/rules/manifest';

const MANIFEST_URL = `/${MANIFEST_FILE}`;

async function buildOf(manifest: Response | undefined): Promise<unknown> {
  const parsed: { build?: unknown } | undefined = await manifest?.json().catch(() => undefined);
  return parsed?.build;
}

/** A download holds only what differs from one build of the server, and is worthless beside any other. */
async function dropUnlessServerMatches(searchPaths: readonly string[]): Promise<void> {
  const serverBuild = await buildOf(await fetch(MANIFEST_URL, { cache: 'no-store' }));
  const builds = await Promise.all(
    searchPaths.map(async (cacheName) => buildOf(await caches.match(MANIFEST_URL, { cacheName }))),
  );
  if (builds.some((build) => build !== serverBuild)) await Promise.all(searchPaths.map((name) => caches.delete(name)));
}

/** The file from the first download on the search paths that has it; nothing when the server's own file holds. */
export async function downloadedFile(
  request: Pick<Request, 'url' | 'mode'>,
  searchPaths: readonly string[],
): Promise<Response | undefined> {
  if (request.mode === 'navigate') await dropUnlessServerMatches(searchPaths);
  const { pathname } = new URL(request.url);
  for (const cacheName of searchPaths) {
    const file = await caches.match(pathname === '/' ? '/index.html' : pathname, { cacheName });
    if (file) return file;
  }
  return undefined;
}
