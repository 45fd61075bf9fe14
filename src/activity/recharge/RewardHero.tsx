/*
 * Shows a hero's figure beside some rewards, with a box that tells the name, the troop and a
 * skill. A caller passes the hero's id to show, or none, in which case a fixed figure appears
 * without the box. The looks come from heroLook, while the troop's name and the skill are taken
 * from the table rows.
 */
import { Component, element, prefab, Sprite, type Label, type Node } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { HeroFigureView, type HeroFigure } from '@/ui/hero/HeroFigure';
import { heroLook, heroRows } from '@/ui/hero/heroLook';
import { Caption, HeroName, Paragraph, Plate, Row } from '@/ui/kit';

/**
 * Used for the figure alone; the box stays hidden, so the name and skill of this hero are not
 * shown.
 */
const QUARTERMASTER = 1003;

/** The officer among some rewards. Where there is none, the quartermaster hands them out. */
export class RewardHero extends Component {
  figure!: HeroFigure;
  box!: Node;
  letter!: Sprite;
  nameLabel!: Label;
  troopSign!: Sprite;
  troopName!: Label;
  skill!: Label;

  show(heroId?: number): void {
    this.figure.show(heroId ?? QUARTERMASTER);
    // Set in both cases, so that a view used again after a call without a hero gets its box back.
    this.box.active = heroId !== undefined;
    // The labels keep what they last said, which is not seen while the box is hidden.
    if (heroId === undefined) return;
    const { hero, soldier } = heroRows(heroId);
    const { name, nameColor, letter, troopSign } = heroLook(heroId);
    this.letter.frame = letter;
    this.nameLabel.text = name;
    this.nameLabel.color = nameColor;
    this.troopSign.frame = troopSign;
    this.troopName.text = caption(soldier?.name);
    // Of the hero's skills only the one under skillId2 is described. The optional chain lets a
    // hero without a row through to the lookup with an undefined id.
    this.skill.text = caption(ResTableMgr.row(ResTableNames.skillCfg, hero?.skillId2)?.desc);
  }
}

export const RewardHeroView = element(
  prefab(RewardHero, (view) => (
    <node>
      <HeroFigureView ref={(figure) => (view.figure = figure)} fill />
      <Plate ref={(box) => (view.box = box.node)} name="HeroBox" left={0} right={0} bottom={0} height={176}>
        <Row left={20} top={14} height={48} gap={12}>
          <Sprite ref={(letter) => (view.letter = letter)} width={36} height={36} fit="contain" />
          <HeroName ref={(label) => (view.nameLabel = label)} size={34} />
          <node width={4} />
          <Sprite ref={(sign) => (view.troopSign = sign)} width={28} height={28} fit="contain" />
          <Caption ref={(label) => (view.troopName = label)} tone="soft" />
        </Row>
        <Paragraph ref={(label) => (view.skill = label)} size={20} left={20} right={20} top={66} />
      </Plate>
    </node>
  )),
);
