/*
 * Logs in a player with a crew and lists buttons that open the crew panel in three modes and an
 * enemy's details as a hover panel. The panel data is built once from the game's tables, after the
 * client has started and before the buttons that pass it on.
 */
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { Column, SecondaryButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { startDevClient } from './startDevClient';

await startDevClient({ player: ['crew 14'] });

const [gate] = ResTableMgr.rows(ResTableNames.functionUnlockCfg);
/**
 * Takes rows 20 to 31, so at most twelve heroes. Those at index 0, 3, 6 and 9 carry the unlock
 * condition of the first gate; the others, or all of them if there is no gate, get an empty list.
 */
const pool = ResTableMgr.rows(ResTableNames.heroCfg)
  .slice(20, 32)
  .map(({ heroId }, index) => ({
    reward: { id: heroId },
    unlockId: gate && index % 3 === 0 ? gate.unlockId : [],
    text: gate?.text ?? 0,
  }));
/**
 * The last row of each table; an empty table gives undefined, and the id sent to the panel is then
 * 0.
 */
const monster = ResTableMgr.rows(ResTableNames.monsterHeroCfg).at(-1);
const monsterSoldier = ResTableMgr.rows(ResTableNames.monsterSoldierCfg).at(-1);

const WAYS_IN = {
  我的船员: () => UIManager.showPanel(UIPanelType.ArmyPanel),
  招募池: () => UIManager.showPanel(UIPanelType.ArmyPanel, { type: AmryShowingPanelType.Recruit, data: pool }),
  训练席位: () => UIManager.showPanel(UIPanelType.ArmyPanel, { type: AmryShowingPanelType.Training }),
  敌方首领: () =>
    UIManager.showHoverPanel(UIPanelType.MonsterHeroDetailPanel, {
      heroId: monster?.heroId ?? 0,
      soldierId: monsterSoldier?.soldierId ?? 0,
      level: 24,
    }),
};

UIManager.node.addChild(
  <Column gap={16} zIndex={-1}>
    {Object.entries(WAYS_IN).map(([text, open]) => (
      <SecondaryButton text={text} width={280} onClick={open} />
    ))}
  </Column>,
);
