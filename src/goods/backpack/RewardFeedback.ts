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

type HeroPush = ServerBody<typeof RoutoType.PushHeroReward>;

/** Tells the player what has come. The goods themselves arrive in other pushes. */
export class RewardFeedback {
  /** What has come during a battle is shown together after it. */
  private valuables: readonly RewardInfo[] = [];
  private readonly heroes: HeroPush[] = [];

  show({ rewardInfos, popup, originType }: RewardsPush): void {
    if (!popup) return;
    if (originType === OriginType.GOODS_BUY) UIManager.showHoverPanel(UIPanelType.RechargeRewardPanel, rewardInfos);
    else if (rewardInfos.some(isValuable)) this.showValuables(rewardInfos);
    else showWordTips(rewardInfos);
  }

  showHero(push: HeroPush): void {
    this.heroes.push(push);
    UIManager.uiPanelManager.open(UIPanelType.RecruitGetCrewPanel, () => this.showNextHero());
  }

  /** Each card waits until the one before it has been closed. */
  showNextHero(): void {
    const [next] = this.heroes;
    const { uiPanelManager } = UIManager;
    if (!next || SceneMgr.isInBattle || uiPanelManager.isInPanelStack(UIPanelType.RecruitGetCrewPanel)) return;
    this.heroes.shift();
    UIManager.showPanel(UIPanelType.RecruitGetCrewPanel, {
      heroRecruitInfos: [next.heroInfo],
      type: RecruitType.RANDOM,
      rewardList: next.rewardInfos,
    });
  }

  showValuables(rewards: readonly RewardInfo[]): void {
    this.valuables = [...this.valuables, ...rewards];
    UIManager.uiPanelManager.open(UIPanelType.RewardInfoPanel, () => {
      if (this.valuables.length > 0) UIManager.showHoverPanel(UIPanelType.RewardInfoPanel, this.valuables);
      this.valuables = [];
    });
  }
}
