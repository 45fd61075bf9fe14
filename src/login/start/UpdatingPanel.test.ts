import { expect, onTestFinished, test, vi } from 'vitest';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { caption } from '@/runtime/text';
import { HotUpdateChecker } from '@/runtime/update/HotUpdateChecker';
import { UIManager } from '@/ui/UIManager';
import { TestClient } from '@testing/TestClient';
import { UpdatingPanel } from './UpdatingPanel';

test('opens without a sound, shows the progress rounded down, and another tip every five seconds', async () => {
  const download = vi.spyOn(HotUpdateChecker, 'hotUpdate').mockReturnValue();
  onTestFinished(() => download.mockRestore());
  const client = await TestClient.start({ tables: { constValueCfg: { RandomTips: { value: '2500001|2500002' } } } });
  UIManager.showPanel(UIPanelType.UpdatingPanel, '1.0.0');
  const panel = (await client.see('UpdatingPanel')).requireComponent(UpdatingPanel);
  expect(client.sounds).not.toContain('open_1');

  for (const totalByte of [4096, 0])
    EventMgr.emit(CustomEvents.HotUpdateProcessChanged, { loadedByte: 1023, totalByte });
  expect([panel.processLael.text, panel.processBar.progress]).toEqual(['24%', 1023 / 4096]);

  for (let change = 0; change < 3; change++) {
    const other = [caption(2500001), caption(2500002)].find((tip) => tip !== panel.tipsLabel.text);
    await client.play(5.1);
    expect(panel.tipsLabel.text).toBe(other);
  }
  expect(download).toHaveBeenCalledOnce();
});
