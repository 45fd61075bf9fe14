import '@/engine/headless/navigator';
import { afterAll } from 'vitest';
import { HeadlessPlatform } from '@/engine/headless/HeadlessPlatform';

// The clock of both sides goes with the frames that a test runs: how busy the machine is makes no difference.
const [began, frames] = [new Date().getTime(), HeadlessPlatform.clock];
Date.now = () => began + HeadlessPlatform.clock - frames;

// The test files of a worker share their modules: tables that one file has put in by hand must not reach the next.
afterAll(async () => (await import('@/runtime/ResTableMgr')).ResTableMgr.tearDown());
