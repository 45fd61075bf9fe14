import { startDevClient } from './startDevClient';

/** The home screen of a new player; `?run=level 20&run=buff 1` runs commands of the server's console first. */
await startDevClient({ player: new URLSearchParams(location.search).getAll('run'), mainScene: true });
