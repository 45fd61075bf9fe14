import { loadContent } from '@content/load';
import { loadFeatures } from './core/loadFeatures';
import { LocalServer, type ServerOptions } from './LocalServer';

type StartOptions = Partial<ServerOptions> & Pick<ServerOptions, 'dataDir'>;

/** The whole game, on a free port of the loopback address, unless `options` say otherwise. */
export async function withDefaults(options: StartOptions): Promise<ServerOptions> {
  return {
    host: '127.0.0.1',
    port: 0,
    linkTimeoutMs: 30_000,
    realTime: () => Date.now(),
    random: Math.random,
    log: console.log,
    ...options,
    tables: options.tables ?? (await loadContent()),
    features: options.features ?? (await loadFeatures()),
  };
}

export async function startServer(options: StartOptions): Promise<LocalServer> {
  return new LocalServer(await withDefaults(options)).start();
}
