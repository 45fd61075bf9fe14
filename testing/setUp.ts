import '@/engine/headless/navigator';
import { afterAll } from 'vitest';

// The test files of a worker share their modules: tables that one file has put in by hand must not reach the next.
afterAll(async () => (await import('@/runtime/ResTableMgr')).ResTableMgr.tearDown());
