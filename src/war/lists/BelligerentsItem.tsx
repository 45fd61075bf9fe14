/*
 * Fills and lays out one camp's side in the row of a camp war. `load` sets the icon, the leader's
 * name and the badges, then leaves the numbers, the flag and the join key to the inherited
 * `showMuster`. It also keeps the war's id for the join request, so a side must be loaded before
 * its key is of use.
 */
import { element, prefab, Sprite, type RichText } from '@/engine';
import { BattleWarType, CampType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { colored } from '@/runtime/text';
import { RichBody, Row } from '@/ui/kit';
import { convertToCommonFrameString } from '@/ui/player';
import { frames } from '@/ui/tools/frames';
import { UIText } from '@/ui/UIText';
import { CAMP_LOOKS } from '@/war/campLooks';
import type { CampWarMemberInfo } from '@/war/messages';
import { termsOf } from '@/war/rules/terms';
import { SideFrame, SideIcon, WarSide } from './WarSide';

interface CampSideData {
  WarID: number;
  IsReady: boolean;
  WarMemberInfo: CampWarMemberInfo;
}

const COMPUTER_COLOR = '#c499ff';
/** A name that is wider at this size is set smaller. */
const NAME = { size: 24, width: 188 };

/**
 * Sets frame and visibility together, so a side that is loaded again does not keep the badge of
 * its former leader.
 */
function showIfAny(sprite: Sprite, frame: string | false): void {
  sprite.frame = frame || '';
  sprite.node.active = Boolean(frame);
}

/** One of the two camps of a war, by its leader. */
export class BelligerentsItem extends WarSide {
  position!: Sprite;
  leader!: RichText;
  rank!: Sprite;
  /**
   * Stays 0 until `load` has run.
   */
  private warId = 0;

  load({ WarID, IsReady, WarMemberInfo: camp }: CampSideData): void {
    const { leaderName, leaderCodeName, leaderPositionType, leaderMilitaryRankId } = camp;
    // Only `HUMEN_ACTOR` counts as the player's own camp. Any other type gets the monster icon, a
    // name in the computer's colour and no badges.
    const isOwn = camp.campType === CampType.HUMEN_ACTOR;
    this.warId = WarID;
    this.icon.frame = CAMP_LOOKS[isOwn ? CampType.HUMEN_ACTOR : CampType.MONSTER].icon;
    this.leader.text = isOwn
      ? convertToCommonFrameString(leaderName, leaderCodeName)
      : colored(leaderName, COMPUTER_COLOR);
    // The full size has to be set before the width is read: a side loaded earlier may still have a
    // smaller size, and its width would give a wrong ratio.
    this.leader.size = NAME.size;
    // A name 235 wide gets floor(24 * 188 / 235) = 19. One 100 wide would get 45, which the
    // minimum holds at 24.
    this.leader.size = Math.min(NAME.size, Math.floor((NAME.size * NAME.width) / this.leader.node.width));
    // A position of 0 or less gives false, which hides the sprite without looking up a frame.
    showIfAny(
      this.position,
      isOwn && leaderPositionType > 0 && frames.getSpriteFrameOfLegionPosition(leaderPositionType),
    );
    showIfAny(this.rank, isOwn && frames.getSpriteFrameOfMilitaryRankBadge(leaderMilitaryRankId).Small);
    this.showMuster(camp, termsOf(ResTableMgr.tables, BattleWarType.CAMP_WAR).maxMembers, {
      IsReady,
      isOwn,
      hasJoined: ModelMgr.PlayerModel.getBattleIdInfo().campWarId === WarID,
    });
  }

  onBtnEventJoinWar(): void {
    ModelMgr.WorldModel.onReqMsgPostWarJoinWar(this.warId);
  }
}

export const BelligerentsView = element(
  prefab(BelligerentsItem, (side) => (
    <SideFrame side={side} joinText={UIText.Join}>
      <Row gap={4} left={12} top={12}>
        <SideIcon side={side} />
        <Sprite ref={(sprite) => (side.position = sprite)} width={28} height={28} fit="contain" />
        <RichBody ref={(text) => (side.leader = text)} />
        <Sprite ref={(sprite) => (side.rank = sprite)} width={32} height={32} fit="contain" />
      </Row>
    </SideFrame>
  )),
);
