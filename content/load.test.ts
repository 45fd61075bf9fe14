import { expect, test } from 'vitest';
import { texts } from './define';
import { assemble, loadContent } from './load';

test('a key given twice names both files', () => {
  expect(() => assemble({ 'a.ts': [texts({ 7: '甲' })], 'b.ts': [texts({ 7: '乙' })] })).toThrow(
    /textCfg 7.*a\.ts.*b\.ts/,
  );
});

test('tables that nobody fills are empty, each in its own shape', () => {
  expect(assemble({})).toMatchObject({ dropCfg: [], heroCfg: {} });
});

test('the content of the game assembles', async () => {
  expect(Object.keys(await loadContent())).toHaveLength(137);
});
