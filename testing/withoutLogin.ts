import { GAME_PARTS } from '@/launch/launch';

/** For `parts`: all that hangs in the launch scene but the login screen, so that nothing leads along the login road. */
export const withoutLogin = { createHosts: () => ({ ...GAME_PARTS.createHosts(), LoginPanel: undefined }) };
