/*
 * Draws one row of the skill chooser from an offer, which pairs a skill's table row with a
 * callback. setData fills the icon, the name with its level and the description, and keeps the
 * offer for the tap. The tap only runs the callback, so what choosing leads to is decided by
 * whoever built the offer.
 */
import { Component, prefab, Sprite, type Label } from '@/engine';
import type { OutBattleSkillRow } from '@/player/tables';
import { caption, levelText } from '@/runtime/text';
import { Caption, ListRow, Name, Pressable } from '@/ui/kit';

export interface SkillOffer {
  skill: Readonly<OutBattleSkillRow>;
  onChosen(): void;
}

class ChooseOutBattleSkillItem extends Component {
  ground!: ListRow;
  skillIcon!: Sprite;
  skillName!: Label;
  skillDesc!: Label;
  private offer: SkillOffer | null = null;

  setData(offer: SkillOffer, index: number): void {
    const { icon, name, level, desc } = offer.skill;
    this.offer = offer;
    this.ground.draw(index);
    this.skillIcon.frame = `Skill/${icon}`;
    this.skillName.text = `${caption(name)} ${levelText(level)}`;
    this.skillDesc.text = caption(desc);
  }

  onClickItem(): void {
    // A tap before the first setData finds null and does nothing.
    this.offer?.onChosen();
  }
}

export const chooseOutBattleSkillItemPrefab = prefab(ChooseOutBattleSkillItem, (item) => (
  <Pressable width={520} height={88} onClick={() => item.onClickItem()}>
    <ListRow ref={(ground) => (item.ground = ground)} fill height={88} />
    <Sprite ref={(sprite) => (item.skillIcon = sprite)} width={72} height={72} left={8} />
    <Name ref={(label) => (item.skillName = label)} left={92} top={12} bold />
    <Caption
      ref={(label) => (item.skillDesc = label)}
      tone="soft"
      left={92}
      bottom={12}
      maxWidth={420}
      overflow="shrink"
    />
  </Pressable>
));
