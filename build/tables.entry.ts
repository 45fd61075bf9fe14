/*
 * Awaits the content while the module loads, so importers receive the resolved result.
 */
import { loadContent } from '@content/load';

export default await loadContent();
