/*
 * Runs `buildIfStale` on the project's folder whenever the default export is called.
 */
import { buildIfStale } from '@server/buildIfStale';
import { PROJECT_DIR } from '@server/settings';

export default () => buildIfStale(PROJECT_DIR);
