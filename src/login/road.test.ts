import { expect, test } from 'vitest';
import { ModelMgr } from '@/runtime/ModelMgr';
import { TestClient } from '@testing/TestClient';

test('a returning player comes to the main scene', async () => {
  const { player } = await TestClient.enter({ commands: ['level 5'] });
  expect(ModelMgr.PlayerModel.getPlayerData()?.uid).toBe(player.uid);
});
