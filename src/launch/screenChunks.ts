import { AssetKind, Prefab, touches } from '@/engine';
import type { PrefabModules } from '@/runtime/assets/prefabLibrary';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';

type Loader = PrefabModules[string];

const LONGEST_IDLE_WAIT_MS = 500;

/** A browser may remember a failed `import()` until the page is reloaded, so each new try has a new address. */
function withNewAddresses(load: Loader, address: string): Loader {
  let failures = 0;
  let loading: ReturnType<Loader> | undefined;
  return () =>
    (loading ??= (failures === 0 ? load() : import(/* @vite-ignore */ `${address}?retry=${failures}`)).catch(
      (error: unknown) => {
        failures++;
        loading = undefined;
        throw error;
      },
    ));
}

const idle = () =>
  new Promise((resolve) =>
    'requestIdleCallback' in globalThis
      ? requestIdleCallback(resolve, { timeout: LONGEST_IDLE_WAIT_MS })
      : setTimeout(resolve, LONGEST_IDLE_WAIT_MS / 5),
  );

/** Building a screen takes longer than a frame, and must not make anything stand still that the player does or sees. */
async function calm(): Promise<void> {
  do await idle();
  while (!touches.isResting || SceneMgr.isSwtiching || SceneMgr.isInBattle);
}

/** Builds a screen out of sight. The browser runs for the second time what the player then waits for, and faster. */
function rehearse({ default: screen }: Awaited<ReturnType<Loader>>): void {
  if (screen instanceof Prefab) AssetKind.withoutLoading(() => screen.instantiate().node.destroy());
}

async function prepare(loaders: readonly Loader[]): Promise<void> {
  for (const load of loaders) {
    await calm();
    // What fails now is tried again when the screen opens.
    await load()
      .then(rehearse)
      .catch(() => {});
  }
}

/**
 * Fetches and rehearses all screens while the player is idle, and returns loaders that get over a failure. The build
 * lists the chunks' addresses in the page; the dev server has none, and reloads the page when it is back.
 */
export function fetchScreenChunks(modules: PrefabModules): PrefabModules {
  const addresses: Record<string, string> = JSON.parse(document.getElementById('chunks')?.textContent ?? '{}');
  const chunks = Object.entries(modules).flatMap(([file, load]) =>
    addresses[file] ? [[file, withNewAddresses(load, addresses[file])] as const] : [],
  );
  void prepare(chunks.map(([, load]) => load));
  return { ...modules, ...Object.fromEntries(chunks) };
}
