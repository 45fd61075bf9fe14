import { UIPanelType } from '@/runtime/config/UIPanelType';
import { UIManager } from '@/ui/UIManager';
import { enterHome } from '@testing/enterHome';

/** A player who has touched the home screen's legion button, after these commands. */
export async function atLegions({ level = 8, commands = [] }: { level?: number; commands?: string[] } = {}) {
  const game = await enterHome({ commands: [`facility 1 ${level}`, 'open 3', ...commands] });
  const { client } = game;
  await client.tap('BtnLegion');
  await client.see(/^(信息|军团列表)$/);
  await client.play();
  return {
    ...game,
    /** The open panels by name, from the bottom. */
    panels(): string[] {
      const { full, hover } = UIManager.uiPanelManager;
      return [...full.panelStack, ...hover.hoverPanelList.map((record) => record.UIPanelType)].map(
        (type) => UIPanelType[type],
      );
    },
  };
}
