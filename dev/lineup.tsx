/*
 * Starts the dev client with a home screen of buttons, each of which opens the line-up panel with
 * a different argument. Labels and arguments come from one table, so a new row there is enough for
 * a new button. Once the client has logged in and reached the main scene, a starting line-up is
 * requested hero by hero.
 */
import type { LineUpPanelParam } from '@/crew/lineup/LineUpPanel';
import { prefab } from '@/engine';
import { LineupType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Column, FullFrame, SecondaryButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { standIns } from '@testing/standIns';
import { startDevClient } from './startDevClient';

const WAYS_IN: Record<string, LineUpPanelParam | undefined> = {
  常规阵容: undefined,
  竞技场阵容: { teamType: LineupType.ARENA },
  争霸赛阵容: { teamType: LineupType.TOURNAMENT },
  单人关卡: { dungeonId: 201 },
  组队关卡: { dungeonId: 218 },
};

class MainUI extends UIPanelBase {}

const menu = prefab(MainUI, () => (
  <FullFrame picture="Places/room-hangar" title="阵容">
    <Column gap={16}>
      {Object.entries(WAYS_IN).map(([text, argument]) => (
        <SecondaryButton
          text={text}
          width={280}
          onClick={() => UIManager.showPanel(UIPanelType.LineUpPanel, argument)}
        />
      ))}
    </Column>
  </FullFrame>
));

await startDevClient({
  player: ['crew', 'road 217', 'level 20'],
  mainScene: true,
  prefabs: standIns([UIPanelType.MainUI, menu]),
});

/**
 * Keys are cells and values are hero ids. Object.entries gives the keys as strings, so Number
 * turns '6' back into 6 for the request. Cells 5 and 7 get no hero here.
 */
const FIRST_LINEUP = { 1: 1010, 2: 1009, 3: 1013, 4: 1014, 6: 1023, 8: 1002 };
for (const [cell, heroId] of Object.entries(FIRST_LINEUP)) ModelMgr.PlayerModel.reqLineupHero(heroId, Number(cell));
