import type { RewardInfo, RewardsPush } from '@/goods/messages';
import { ValuationType } from '@/runtime/config/ClientEnum';
import { OriginType, RecruitType, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import type { ServerBody } from '@/runtime/net/Messages';
import type { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { isItemType } from '@/runtime/rules/goods';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { showTip } from '@/runtime/text';
import { goodsLook } from '@/ui/goods/goodsLook';
import { UIManager } from '@/ui/UIManager';
import { BackpackText } from './BackpackText';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.RewardInfoPanel]: readonly RewardInfo[];
    [UIPanelType.RechargeRewardPanel]: readonly RewardInfo[];
  }
}

function isValuable({ type, id }: RewardInfo): boolean {
  if (type === RewardType.HERO) return false;
  const row = ResTableMgr.row(isItemType(type) ? ResTableNames.itemCfg : ResTableNames.equipCfg, id);
  return row?.valuation === ValuationType.High;
}

function showWordTips(rewards: readonly RewardInfo[]): void {
  SoundManager.playEffectByID(EffectType.reward);
  for (const reward of rewards) {
    const { name } = goodsLook(reward);
    if (name !== '') showTip(BackpackText.Received, `${name}*${reward.num}`);
  }
  EventMgr.emit(CustomEvents.CommonGotReward, rewards);
}

/** Also while it loads. */
const isInBattle = () => SceneMgr.eSceneType !== SceneType.None && !SceneMgr.IsMainScene();

/** Tells the player what has come. The goods themselves arrive in other pushes. */
export class RewardFeedback {
  /** An auction may end in the middle of a battle, which no popup must cover. */
  private waiting: readonly RewardInfo[] = [];

  show({ rewardInfos, popup, originType }: RewardsPush): void {
    if (!popup) return;
    if (originType === OriginType.GOODS_BUY) UIManager.showHoverPanel(UIPanelType.RechargeRewardPanel, rewardInfos);
    else if (rewardInfos.some(isValuable)) this.showValuables(rewardInfos);
    else showWordTips(rewardInfos);
  }

  showHero({ heroInfo, rewardInfos }: ServerBody<typeof RoutoType.PushHeroReward>): void {
    UIManager.showPanel(UIPanelType.RecruitGetCrewPanel, {
      heroRecruitInfos: [heroInfo],
      type: RecruitType.RANDOM,
      rewardList: rewardInfos,
    });
  }

  showWaiting(): void {
    if (this.waiting.length === 0 || isInBattle()) return;
    UIManager.showHoverPanel(UIPanelType.RewardInfoPanel, this.waiting);
    this.waiting = [];
  }

  private showValuables(rewards: readonly RewardInfo[]): void {
    this.waiting = [...this.waiting, ...rewards];
    this.showWaiting();
  }
}
