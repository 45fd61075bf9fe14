/*
 * Draws a plate with icon, name, kind and description, for either a leader's skill or his
 * soldiers. `showSkill` and `showTroops` each fill the upper part their own way and leave the text
 * to `describe`, which finds the skill's row by its id. The element at the end builds the nodes
 * and assigns them to the plate's fields, which must be there before either method runs.
 */
import { Component, element, prefab, Sprite, type Label, type RichText } from '@/engine';
import type { TroopRow } from '@/crew/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { getSoldierAtkTypeText } from '@/runtime/looks';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, richCaption } from '@/runtime/text';
import { attackSignOf, HeroText } from '@/ui/hero';
import { Caption, Name, RichParagraph, Row, Well } from '@/ui/kit';
import { DetailText } from './DetailText';

const TEXT_LEFT = 104;

const skillOf = (skillId: number) => ResTableMgr.row(ResTableNames.skillCfg, skillId);

/** What a leader casts, or how his troops fight. */
export class SkillPlate extends Component {
  icon!: Sprite;
  nameLabel!: Label;
  kindLabel!: Label;
  attackIcon!: Sprite;
  attackLabel!: Label;
  description!: RichText;

  /**
   * Leaves the attack sign and its label alone, so a plate should serve one of the two uses
   * throughout.
   */
  showSkill(skillId: number): void {
    const skill = skillOf(skillId);
    this.icon.frame = skill ? `Skill/${skill.icon}` : '';
    this.nameLabel.text = caption(skill?.name);
    this.kindLabel.text = caption(DetailText.Skill);
    this.describe(skillId);
  }

  /** The troops have no words of their own: they are described by the leader's second skill. */
  showTroops(troops: TroopRow, frame: string, skillId: number): void {
    // The caller picks the frame, since own soldiers and monsters have their pictures in different
    // folders.
    this.icon.frame = frame;
    this.nameLabel.text = caption(troops.name);
    this.kindLabel.text = caption(HeroText.SoldierType);
    this.attackIcon.frame = attackSignOf(troops);
    this.attackLabel.text = caption(getSoldierAtkTypeText(troops.atkType));
    this.describe(skillId);
  }

  /**
   * An id without a row hides the description; its old text stays in the hidden node until a skill
   * with a row replaces it.
   */
  private describe(skillId: number): void {
    const skill = skillOf(skillId);
    this.description.node.active = skill !== undefined;
    if (skill) this.description.text = richCaption(skill.desc);
  }
}

export const SkillPlateView = element(
  prefab(SkillPlate, (plate) => (
    <Well height={136}>
      <Sprite ref={(icon) => (plate.icon = icon)} width={72} height={72} left={16} top={16} fit="contain" />
      <Row left={TEXT_LEFT} top={12} gap={16}>
        <Name ref={(label) => (plate.nameLabel = label)} bold />
        <Caption ref={(label) => (plate.kindLabel = label)} />
      </Row>
      <Row right={16} top={14} gap={6}>
        <Sprite ref={(icon) => (plate.attackIcon = icon)} width={26} height={26} fit="contain" />
        <Caption ref={(label) => (plate.attackLabel = label)} tone="soft" />
      </Row>
      <RichParagraph
        ref={(text) => (plate.description = text)}
        size={20}
        lineHeight={1.35}
        left={TEXT_LEFT}
        right={16}
        top={47}
      />
    </Well>
  )),
);
