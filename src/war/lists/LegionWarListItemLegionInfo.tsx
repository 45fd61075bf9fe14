/*
 * Fills and lays out one legion's side in the row of a legion war. `load` shows the badge and
 * name, passes the strength to the inherited `showMuster` and keeps two ids: the war's for joining
 * and the legion's for its details. Both presses only send a request; what follows arrives as
 * events, which `LegionWarPanel` handles.
 */
import { component, element, Layout, prefab, type Label } from '@/engine';
import { BattleWarType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { Name, Pressable } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import type { LegionWarMemberInfo } from '@/war/messages';
import { termsOf } from '@/war/rules/terms';
import { WarText } from '@/war/WarText';
import { SideFrame, SideIcon, WarSide } from './WarSide';

interface LegionSideData {
  LegionWarID: number;
  IsReady: boolean;
  WarMemberInfo: LegionWarMemberInfo;
}

/** One of the two legions of a war. */
export class LegionWarListItemLegionInfo extends WarSide {
  LabLegionName!: Label;
  private warId = 0;
  /**
   * At 0, as before the first `load`, a press on the name asks for nothing.
   */
  private legionId = 0;

  load({ LegionWarID, IsReady, WarMemberInfo: legion }: LegionSideData): void {
    this.warId = LegionWarID;
    this.legionId = legion.legionId;
    this.icon.frame = frames.getSpriteFrameOfLegionBadge(legion.badgeId);
    this.LabLegionName.text = `[${legion.codeName}]${legion.name}`;
    // The flag and the join key depend on two separate facts: whether this is the player's legion,
    // and whether the war the player is in has this id.
    this.showMuster(legion, termsOf(ResTableMgr.tables, BattleWarType.LEGION_WAR).maxMembers, {
      IsReady,
      isOwn: ModelMgr.LegionModel.isMyLegion(legion.legionId),
      hasJoined: ModelMgr.PlayerModel.getBattleIdInfo().legionWarId === LegionWarID,
    });
  }

  /**
   * Nothing changes in the row itself. The list is asked for anew once `LegionWarJoinWar` is
   * emitted.
   */
  onBtnEventJoinWar(): void {
    ModelMgr.LegionModel.onReqMsgLegionWarJoinWar(this.warId);
  }

  /** The computer's garrisons have no details. */
  onBtnEventLegionDetail(): void {
    if (this.legionId > 0) ModelMgr.LegionModel.onReqMsgLegionDetailInfo(this.legionId);
  }
}

/**
 * Badge and name form one key for the details, and a long name shrinks to stay within 244.
 */
export const LegionSideView = element(
  prefab(LegionWarListItemLegionInfo, (side) => (
    <SideFrame side={side} joinText={WarText.JoinWar}>
      <Pressable with={component(Layout, { gap: 8 })} left={12} top={12} onClick={() => side.onBtnEventLegionDetail()}>
        <SideIcon side={side} />
        <Name ref={(label) => (side.LabLegionName = label)} maxWidth={244} overflow="shrink" />
      </Pressable>
    </SideFrame>
  )),
);
