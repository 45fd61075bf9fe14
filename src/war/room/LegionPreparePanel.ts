/*
 * Shows the waiting room of one war: a board, a formation for each side and the skill slots. The
 * war record passed in as the panel's argument is the shared state, and the two member lists stand
 * beside it. Events from the server change the record or the lists, and refresh then redraws
 * everything from them. Legion wars and camp wars keep their sides under different fields, so most
 * methods branch on isLegionWar.
 */
import { OutBattleSkillType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { sumOf } from '@/runtime/rules/lists';
import { removeFirst } from '@/runtime/rules/records';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { showTip } from '@/runtime/text';
import { onAnyEvent, onEvent } from '@/runtime/wiring';
import type { CountdownLabel } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type {
  MultiBattlePreview,
  MultiBattlePreviewMember,
  Muster,
  OutBattleSkillInfo,
  SentLegionWar,
  WarInfo,
} from '@/war/messages';
import { termsOf } from '@/war/rules/terms';
import { isLegionWar, ownSide, warIdOf } from '@/war/warInfo';
import { WarText } from '@/war/WarText';
import type { ChooseOutBattleSkillView } from './ChooseOutBattleSkillView';
import type { Formation } from './Formation';
import type { OutBattleSkillItem } from './OutBattleSkillItem';
import type { SideBoard } from './SideBoard';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.LegionPreparePanel]: WarInfo;
  }
}

const { LegionWarExitWar, PostWarExitWar, LegionWarBeKicked, CloseLodeWarBattle, CloseCampWarBattle } = CustomEvents;

/**
 * Recounts a side from its waiting members: two members with 300 and 500 troops give joinMemberNum
 * 2 and troops 800.
 */
const musterOf = (members: readonly MultiBattlePreviewMember[]): Muster => ({
  joinMemberNum: members.length,
  troops: sumOf(members, ({ troops }) => troops),
});

/** Where the members of a legion war or a camp war wait for its battle. */
export class LegionPreparePanel extends UIPanelBase<WarInfo> {
  attacker!: SideBoard;
  defender!: SideBoard;
  timeLeft!: CountdownLabel;
  MineArmyLayer!: Formation;
  EnemyArmyLayer!: Formation;
  LegionSkillItem!: OutBattleSkillItem;
  PersonalSkillItem!: OutBattleSkillItem;
  chooser!: ChooseOutBattleSkillView;
  /**
   * Empty until the first preview arrives, so the formations start without armies.
   */
  private attackers: MultiBattlePreviewMember[] = [];
  private defenders: MultiBattlePreviewMember[] = [];

  /**
   * The last entry closes the room for several events at once: the player has quit, he was
   * removed, or the war ended without a fight.
   */
  protected override readonly wiring = [
    onEvent(CustomEvents.LegionWarGetLegionWarPreview, (preview) => this.takePreview(preview)),
    onEvent(CustomEvents.PostWarGetCampWarPreview, (preview) => this.takePreview(preview)),
    onEvent(CustomEvents.OutBattleSkillLevelUp, (skill) => this.takeSkill(skill)),
    onEvent(CustomEvents.LegionWarKickWar, ({ value }) => this.takeRemoval(value)),
    onEvent(CustomEvents.LegionWarInfoRefreshed, (war) => this.takeWar(war)),
    onAnyEvent([LegionWarExitWar, PostWarExitWar, LegionWarBeKicked, CloseLodeWarBattle, CloseCampWarBattle], () =>
      this.close(),
    ),
  ];

  /** Changed in place. */
  private get war(): WarInfo {
    return this.cachedParms;
  }

  onclickBtnEdit(): void {
    UIManager.showHoverPanel(UIPanelType.LegionWarMemberListPanel, {
      members: ownSide(this.attackers, this.defenders),
      warType: this.war.battleWarType,
    });
  }

  onclickBtnQuit(): void {
    const { war } = this;
    // Only sends the request. The room stays open until the answer comes back as an exit event,
    // which the wiring turns into close.
    if (isLegionWar(war)) ModelMgr.LegionModel.onReqMsgLegionWarExitWar(war.legionWarId);
    else ModelMgr.WorldModel.onReqMsgPostWarExitWar(war.campWarId);
  }

  override onPanelDestroy(remove?: () => void): void {
    // The member list is a panel of its own and would otherwise outlive the room.
    UIManager.closeHoverPanelByType(UIPanelType.LegionWarMemberListPanel);
    super.onPanelDestroy(remove);
  }

  protected override askServer(): void {
    const { war } = this;
    // The answer does not return here but arrives as a preview event, in takePreview.
    if (isLegionWar(war)) ModelMgr.LegionModel.onReqMsgLegionWarGetLegionWarPreview(war.legionWarId);
    else ModelMgr.WorldModel.onReqMsgPostWarGetCampWarPreview(war.campWarId);
  }

  protected override onShow(war: WarInfo): void {
    this.timeLeft.countTo(war.countDownEndTime);
  }

  protected override refresh(): void {
    const { war } = this;
    this.LegionSkillItem.node.active = isLegionWar(war);
    if (isLegionWar(war)) {
      // A legion war's record carries no member limit, so it is read from the tables. A camp war
      // brings maxMemberNum with each side.
      const { maxMembers } = termsOf(ResTableMgr.tables, war.battleWarType);
      this.attacker.showLegion(war.atkWarMember, maxMembers);
      this.defender.showLegion(war.defWarMember, maxMembers);
      this.fillSlot(this.LegionSkillItem, OutBattleSkillType.LEGION_WAR, war.skillInfo);
      this.fillSlot(this.PersonalSkillItem, OutBattleSkillType.LEGION_WAR_ACTOR, war.actorSkillInfo);
    } else {
      this.attacker.showCamp(war.atkMemberInfo);
      this.defender.showCamp(war.defMemberInfo);
      this.fillSlot(this.PersonalSkillItem, OutBattleSkillType.CAMP_WAR_ACTOR, war.actorSkillInfo);
    }
    this.MineArmyLayer.show(this.attackers);
    this.EnemyArmyLayer.show(this.defenders);
  }

  private fillSlot(slot: OutBattleSkillItem, type: OutBattleSkillType, { skillId, level }: OutBattleSkillInfo): void {
    const skill = ModelMgr.PlayerModel.getOutBattleSkillCfg(skillId, level);
    // A null row makes the slot show itself as empty. The chooser receives the war's id, the skill
    // type and the slot's position just as the slot passes them.
    slot.init(warIdOf(this.war), type, skill, (...where) => this.chooser.refreshView(...where));
  }

  /** The counts follow, since the war's record is as old as the list that it came from. */
  private takePreview({ atkCamp, defCamp }: MultiBattlePreview): void {
    const { war } = this;
    this.attackers = atkCamp.battleMembers;
    this.defenders = defCamp.battleMembers;
    // Only joinMemberNum and troops are overwritten; the side's names and badge stay as they were.
    Object.assign(isLegionWar(war) ? war.atkWarMember : war.atkMemberInfo, musterOf(this.attackers));
    Object.assign(isLegionWar(war) ? war.defWarMember : war.defMemberInfo, musterOf(this.defenders));
    this.refresh();
  }

  private takeWar(pushed: SentLegionWar): void {
    // Pushes can concern other legion wars, so one with a different id is dropped.
    if (!isLegionWar(this.war) || this.war.legionWarId !== pushed.legionWarId) return;
    // Copies only the fields that were sent, so a skill left out of the push keeps its present
    // value.
    Object.assign(this.war, pushed);
    this.refresh();
  }

  private takeRemoval(uid: number): void {
    // When the player himself is the one removed, there is nothing left to redraw.
    if (ModelMgr.PlayerModel.isMe(uid)) return this.close();
    // The uid is looked for on both sides, as the event does not say which one it belonged to.
    for (const side of [this.attackers, this.defenders]) removeFirst(side, (member) => member.uid === uid);
    this.refresh();
  }

  private takeSkill(answer: OutBattleSkillInfo): void {
    const { war } = this;
    const skill = ModelMgr.PlayerModel.getOutBattleSkillCfg(answer.skillId, answer.level);
    if (!skill) return;
    // The legion's skill and the player's own are stored apart, and the type in the skill's row
    // decides which of them the answer belongs to.
    const shown = skill.type === OutBattleSkillType.LEGION_WAR && isLegionWar(war) ? war.skillInfo : war.actorSkillInfo;
    // Must be compared before the assignment below, which overwrites the old level. Level 3
    // answered with 4 is a success; 3 answered with 3 is a failure.
    const hasRisen = shown.level !== answer.level;
    Object.assign(shown, answer);
    this.refresh();
    SoundManager.playEffectByID(hasRisen ? EffectType.success_tip : EffectType.fail_tip);
    showTip(hasRisen ? WarText.SkillRaised : WarText.SkillNotRaised);
  }
}
