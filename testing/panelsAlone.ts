import { guideManager } from '@/login/guide/GuideManager';
import { createUIRoot } from '@/ui/createUIRoot';

/** For `parts`: the layers of the panels, without the login screen and the tools. */
export const panelsAlone = { createHosts: () => ({ UIManager: createUIRoot(guideManager.instantiate()) }) };
