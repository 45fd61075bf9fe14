import { director } from '@/engine';
import type { HeroRecruitInfo, RewardInfo } from '@/goods/messages';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType, RecruitType, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { playTeamBattle } from '@/runtime/scenes/playBattle';
import { GameMgr } from '@/runtime/start/GameMgr';
import { getHeroDetailPanelParam } from '@/ui/hero/HeroUtil';

const hero = (id: number) => ({ type: RewardType.HERO, id, num: 1 });
const item = (id: number) => ({ type: RewardType.ITEM, id, num: 1 });

const card = (reward: RewardInfo, ...decomposeRewards: RewardInfo[]): HeroRecruitInfo => ({
  reward,
  decompose: decomposeRewards.length > 0,
  decomposeRewards,
});

const SAMPLE_RECRUITS = [
  card(hero(1004)),
  card(hero(1001), item(215)),
  card(hero(1002)),
  card(item(216)),
  card(hero(1005)),
];

const { RESOURCE_COLLECT, ARENA, LEGION, WORLD } = FunctionUnlockType;

const KEYS: Record<string, () => unknown> = {
  q() {
    const data = ResTableMgr.GetConfigByID(ResTableNames.battleTest, 1);
    if (data) playTeamBattle(data);
  },
  w: () => (director.timeScale = 10),
  e: () => GameMgr.UIManager?.showHoverPanel(UIPanelType.EquipExchangePanel),
  r: () => (director.timeScale = 0.1),
  t: () =>
    GameMgr.UIManager?.showPanel(UIPanelType.RecruitGetCrewPanel, {
      number: 1,
      type: RecruitType.RANDOM,
      heroRecruitInfos: SAMPLE_RECRUITS,
    }),
  y() {
    for (const value of [RESOURCE_COLLECT, ARENA, LEGION, WORLD]) ModelMgr.UnlockModel.queueAnnouncement(value);
  },
  p: () =>
    GameMgr.UIManager?.showHoverPanel(UIPanelType.HeroDetailPanel, {
      heroDatas: getHeroDetailPanelParam([1001, 1002, 1003]),
      curIndex: 1,
      showingPanelType: AmryShowingPanelType.Recruit2,
    }),
};

/** Shortcuts to screens that are slow to reach by playing. For the dev server only. */
export function listenForDeveloperKeys(): void {
  director.keyPressed.add((key) => GameMgr.isReady && KEYS[key]?.());
}
