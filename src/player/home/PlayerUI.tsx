/*
 * Keeps the commander's badge in step with the player's data and opens the own card when the head
 * is touched. Any event in refreshOn leads to the same full refresh, which gathers name, level,
 * head, rank and strategy pass from two models and a config table. The prefab fills the fields
 * that the refresh writes to.
 */
import { component, element, Layout, prefab, Sprite, type Label } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { Amount, Body, Heading, Pressable, RedPointView, type RedPoint } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { PlayerHead, type CommonHead } from '@/ui/player';
import { UIManager } from '@/ui/UIManager';
import { pressHomeButton } from './homeButtons';
import { HomeText } from './HomeText';
import { MainUINodeActiveChecker } from './MainUINodeActiveChecker';

/** The commander's badge: head, name, level and strategy pass. */
export class PlayerUI extends Piece {
  head!: CommonHead;
  nameLabel!: Label;
  levelLabel!: Label;
  passIcon!: Sprite;
  passName!: Label;
  passPoint!: RedPoint;
  /**
   * Each value drawn in refresh needs its event here. The rank, for one, comes from
   * MilitaryRankModel and not from the basic info, so it has an event of its own.
   */
  protected override readonly refreshOn = [
    CustomEvents.UpdatePlayerBasicInfo,
    CustomEvents.PushMilitaryRankInfo,
    CustomEvents.ActorPushActorLevel,
    CustomEvents.PushPassLevelChange,
    CustomEvents.RoleDataTaken,
  ];

  protected override onLoad(): void {
    // No player is passed along, which makes PlayerInfoPanel fall back to the commander's own
    // data.
    this.head.setClickEvent(() => UIManager.showHoverPanel(UIPanelType.PlayerInfoPanel));
  }

  protected override refresh(): void {
    const player = ModelMgr.PlayerModel;
    const { name, level, headId } = player.getBasicInfo();
    this.nameLabel.text = name;
    this.levelLabel.text = caption(HomeText.Level, level);
    this.head.load({ HeadID: headId, MilitaryRankID: ModelMgr.MilitaryRankModel.getMilitaryRankLevel() });

    // The pass level is the key of the row that gives the pass its name and icon.
    const pass = ResTableMgr.row(ResTableNames.strategyPassCfg, player.getPlayerPassLevel());
    // A level without a row leaves icon, name and red point as they were. Name, level and head are
    // set above this return so that they update regardless.
    if (!pass) return;
    this.passName.text = caption(pass.name);
    this.passIcon.frame = `Common/${ResTableMgr.GetResourceNameByID(pass.mainIcon)}`;
    this.passPoint.count = player.getPassLevelRedpointCount();
  }
}

/**
 * BtnPass carries a MainUINodeActiveChecker with its default activeType, so the pass shows beside
 * the ship and disappears in the world view, while head, name and level stay in both.
 */
export const Badge = element(
  prefab(PlayerUI, (badge) => (
    <node width={320} height={92}>
      <PlayerHead ref={(head) => (badge.head = head)} name="BtnHead" left={0} width={88} height={92} />
      <Heading
        ref={(label) => (badge.nameLabel = label)}
        name="Name"
        left={102}
        y={32}
        maxWidth={218}
        overflow="shrink"
      />
      <Body ref={(label) => (badge.levelLabel = label)} name="Level" left={102} y={0} tone="light" bold />
      <Pressable
        name="BtnPass"
        left={100}
        y={-32}
        height={28}
        with={[component(Layout, { gap: 6 }), component(MainUINodeActiveChecker)]}
        onClick={() => pressHomeButton('BtnPass')}
      >
        <Sprite ref={(icon) => (badge.passIcon = icon)} width={28} height={28} fit="contain" />
        <Amount ref={(label) => (badge.passName = label)} tone="soft" bold={false} />
        <RedPointView ref={(point) => (badge.passPoint = point)} name="PassRedPoint" right={-32} top={0} />
      </Pressable>
    </node>
  )),
);
