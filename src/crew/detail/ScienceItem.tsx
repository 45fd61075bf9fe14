/*
 * Draws one science as a pressable tile with its name, value and gene bonus. `setData` fills the
 * labels and keeps the id of the explanation, which a later tap opens as a tip.
 */
import { Component, prefab, trustMarkup, type Label, type RichText } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption, colored } from '@/runtime/text';
import { Caption, palette, Pressable, RichBody } from '@/ui/kit';
import { showTipAt } from '@/ui/tips/showTipAt';
import type { Science } from './sciences';

/**
 * Only a plus must be added, as a negative number brings its own sign: 5 gives (+5), -3 gives
 * (-3), and 0 gives no text.
 */
const bonusText = (bonus: number) => (bonus === 0 ? '' : `(${bonus > 0 ? '+' : ''}${bonus})`);

/** A science with its gene bonus. A tap says what it is good for. */
class ScienceItem extends Component {
  nameLabel!: Label;
  valueText!: RichText;
  private about = 0;

  setData({ name, about, value, bonus }: Science): void {
    this.about = about;
    this.nameLabel.text = caption(name);
    this.valueText.text = trustMarkup(`<size=32><b>${value}</b></size>${colored(bonusText(bonus), palette.good)}`);
  }

  onclickBtnAbilityMain(): void {
    showTipAt(this.about, this.node.toWorld({ x: this.node.width / 2, y: 0 }));
  }
}

export const scienceItemPrefab = prefab(ScienceItem, (item) => (
  <Pressable width={140} height={68} sound={EffectType.None} onClick={() => item.onclickBtnAbilityMain()}>
    <Caption ref={(label) => (item.nameLabel = label)} left={0} top={0} />
    <RichBody ref={(text) => (item.valueText = text)} left={0} bottom={0} />
  </Pressable>
));
