/*
 * Draws one reward box on the contribution bar and answers a touch on it. Each setData call judges
 * the box anew from the event's record of taken rewards, and that state then drives both the look
 * and the click. A click changes nothing on the marker itself: it sends a request or opens a
 * panel, and the look follows with the next setData.
 */
import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { EventContributionType, FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { Frozen } from '@/runtime/rules/records';
import { Amount, Chosen, Pressable, Sign, sway } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import type { StrategyEventInfo } from './messages';
import type { ContributionRewardRow } from './tables';

/** A box of an event. */
export interface StrategyBoxData {
  Type: EventContributionType;
  RewardConfig: Frozen<ContributionRewardRow>;
  EventData: StrategyEventInfo;
  /** The contribution has not reached it. */
  IsLock: boolean;
}

export enum BoxMarkerState {
  /**
   * Stands only until the first setData; judge does not return it.
   */
  None = 0,
  Lock = 1,
  GetAll = 2,
  UnGet = 3,
}

const CRATE = { full: 'Common/Common_icon_tongyong_baoxiang', empty: 'Common/Common_icon_tongyong_baoxiang01' };
const DIMMED = 110;

/** A box on the contribution bar: a touch opens it, or tells what it holds. */
export class AddedlRewardItem extends Component {
  crate!: Sprite;
  flag!: Sprite;
  LabNum!: Label;
  ImgGet!: Node;
  ImgHighlight!: Node;
  state = BoxMarkerState.None;
  private data!: StrategyBoxData;

  setData(data: StrategyBoxData): void {
    this.data = data;
    // Puts the box id on the node, not only in the component's data.
    this.node.dataId = data.RewardConfig.boxId;
    this.state = this.judge(data);
    // Used for the flag's look alone; judge reads the pass level for itself.
    const passLevel = ModelMgr.PlayerModel.getPlayerPassLevel();
    this.flag.frame = `Strategy/${ModelMgr.StrategyModel.getFlagByContributionType(data.Type, passLevel)}`;
    this.LabNum.text = String(data.RewardConfig.openPoint);
    this.crate.frame = this.state === BoxMarkerState.GetAll ? CRATE.empty : CRATE.full;
    // Only a box that can be opened now is fully opaque; locked and emptied ones share the same
    // dimming.
    this.crate.node.opacity = this.state === BoxMarkerState.UnGet ? 255 : DIMMED;
    this.ImgGet.active = this.state === BoxMarkerState.GetAll;
    this.ImgHighlight.active = this.state === BoxMarkerState.UnGet;
  }

  onBtnEventClick(): void {
    const { EventData, RewardConfig } = this.data;
    // Locked and emptied boxes both show their contents. A box that is ready sends its request
    // only if the function is not locked for the player.
    if (this.state !== BoxMarkerState.UnGet) {
      UIManager.showHoverPanel(UIPanelType.StrategyRewardDetailPanel, this.data);
    } else if (!UIManager.isPanelLocking(FunctionUnlockType.STRATEGY)) {
      ModelMgr.StrategyModel.onReqMsgStrategyTakeContributionReward(EventData.eventId, RewardConfig.boxId);
    }
  }

  /**
   * The lock is tested first, so a box that is out of reach never counts as taken or ready.
   */
  private judge({ IsLock, Type, EventData, RewardConfig }: StrategyBoxData): BoxMarkerState {
    if (IsLock) return BoxMarkerState.Lock;
    const taken = EventData.contributionReward[RewardConfig.boxId] ?? [];
    const least = Type === EventContributionType.LEGION ? 0 : ModelMgr.PlayerModel.getPlayerPassLevel();
    // One entry at or above the bound empties the box. With a pass level of 2, a record of [1]
    // leaves it ready and [1, 2] empties it, so raising the pass can make an emptied box ready
    // again. For LEGION the bound is 0, whatever the pass.
    return taken.some((level) => level >= least) ? BoxMarkerState.GetAll : BoxMarkerState.UnGet;
  }
}

/** Its foot is the point of the flag. */
export const boxMarkerPrefab = prefab(AddedlRewardItem, (marker) => (
  <Pressable width={64} height={92} anchorY={0} sound={EffectType.None} onClick={() => marker.onBtnEventClick()}>
    <node ref={(node) => (marker.ImgHighlight = node)} width={56} height={56} top={0}>
      <Chosen with={sway('opacity', 1.6, 255, 90)} />
    </node>
    <Sprite ref={(crate) => (marker.crate = crate)} width={56} height={56} top={0} />
    <Sign ref={({ node }) => (marker.ImgGet = node)} sign="check" size={36} tone="good" top={10} />
    <Sprite ref={(flag) => (marker.flag = flag)} width={36} height={34} bottom={0} />
    <Amount ref={(label) => (marker.LabNum = label)} size={20} bottom={10} />
  </Pressable>
));
