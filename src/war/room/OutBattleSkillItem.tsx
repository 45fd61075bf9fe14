/*
 * Shows one skill slot and decides what a tap on it does. init is called on each refresh of the
 * room; it looks up the next level, redraws the slot and replaces the tap's action. A tap then
 * asks to raise the skill, tells that the top is reached, or opens the chooser.
 */
import { Component, element, prefab, Sprite, type Label, type Node, type Point } from '@/engine';
import type { OutBattleSkillRow } from '@/player/tables';
import { OutBattleSkillType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, levelText, showTip } from '@/runtime/text';
import { Amount, HEAVY_OUTLINE, Pressable, Sign } from '@/ui/kit';
import { WarText } from '@/war/WarText';
import { askToRaise } from './askToRaise';

type OpenChooser = (warId: number, type: OutBattleSkillType, at: Point) => void;

/** A slot for a skill: empty it offers a choice, filled the next level. */
export class OutBattleSkillItem extends Component {
  skillIcon!: Sprite;
  noSkillFlag!: Node;
  skillName!: Label;
  levelUpTip!: Node;
  owner!: Label;
  private next: Readonly<OutBattleSkillRow> | null = null;
  private onTap: (() => void) | null = null;

  init(warId: number, type: OutBattleSkillType, skill: Readonly<OutBattleSkillRow> | null, choose: OpenChooser): void {
    // Stays null for an empty slot and also when the table has no row for the next level. A skill
    // at level 3 looks for the row of level 4.
    this.next = skill && ModelMgr.PlayerModel.getOutBattleSkillCfg(skill.id, skill.level + 1);
    this.owner.text = caption(type === OutBattleSkillType.LEGION_WAR ? WarText.LegionSkill : WarText.PersonalSkill);
    this.skillIcon.frame = skill ? `Skill/${skill.icon}` : '';
    this.noSkillFlag.active = skill === null;
    this.skillName.text = skill ? levelText(skill.level) : caption(WarText.NoSkill);
    // The arrow shows only when there is a level to rise to, so not on an empty slot.
    this.levelUpTip.active = this.next !== null;
    this.onTap = () => {
      // The function reads the field when it is called, not when the dialog opens. If init has
      // moved on to another level meanwhile, askToRaise notices the different row and asks again.
      if (this.next) askToRaise(warId, () => this.next);
      else if (skill) showTip(WarText.SkillAtTop);
      else choose(warId, type, this.node.toWorld());
    };
  }

  onClickItem(): void {
    this.onTap?.();
  }
}

export const SkillSlotView = element(
  prefab(OutBattleSkillItem, (slot) => (
    <Pressable width={96} height={96} onClick={() => slot.onClickItem()}>
      <Sprite frame="Kit/cell-empty" fill />
      <Sign ref={(sign) => (slot.noSkillFlag = sign.node)} sign="add" size={40} tone="warm" y={10} />
      <Sprite ref={(sprite) => (slot.skillIcon = sprite)} width={84} height={84} />
      <Sprite
        ref={(sprite) => (slot.levelUpTip = sprite.node)}
        frame="Common/Common_icon_tishi_jiantou01"
        right={0}
        top={0}
      />
      <Amount ref={(label) => (slot.skillName = label)} bottom={4} />
      <Amount ref={(label) => (slot.owner = label)} outline={HEAVY_OUTLINE} top={-30} />
    </Pressable>
  )),
);
