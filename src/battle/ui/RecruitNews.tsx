/*
 * Announces a newly won officer next to the rest of a battle result. The prefab is built inactive
 * and fully transparent, and show fills picture, headline and advice before it switches the node
 * on and starts two tweens side by side: the whole node fades in while the picture slides.
 */
import { BattleText } from '@/battle/BattleText';
import { Component, delay, ease, element, fadeIn, moveBy, prefab, Sprite, tween, type Label } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { heroLook, heroPicture, heroRows } from '@/ui/hero';
import { Body, Column, DialogTitle, grid } from '@/ui/kit';

export const RECRUIT_PICTURE = { width: 324, height: 432 };
/**
 * Times are in seconds. After the wait of 0.3 the entrance runs for 0.4, so the news stands still
 * 0.7 seconds after show.
 */
const ENTRANCE = { wait: 0.3, seconds: 0.4, way: 48 };

/** The officer whom a victory has brought aboard: his picture, and what the player can do with him. */
export class RecruitNews extends Component {
  picture!: Sprite;
  headline!: Label;
  advice!: Label;

  show(heroId: number): void {
    const { hero } = heroRows(heroId);
    const { name, nameColor } = heroLook(heroId);
    // An id without a hero row leaves the picture empty, while name and colour still come from
    // heroLook.
    this.picture.picture = hero ? heroPicture(hero) : '';
    this.headline.text = caption(BattleText.HeroJoined, name);
    this.headline.color = nameColor;
    this.advice.text = caption(ModelMgr.PlayerModel.canLineupHero() ? BattleText.FieldHim : BattleText.LineupFull);

    const { wait, seconds, way } = ENTRANCE;
    this.node.active = true;
    // moveBy is relative, so the start decides the end: from -48 a way of 48 brings the picture to
    // 0.
    this.picture.node.x = -way;
    tween(this.node, delay(wait), fadeIn(seconds));
    tween(this.picture.node, delay(wait), moveBy(seconds, { x: way, y: 0 }, ease.cubicOut));
  }
}

export const RecruitNewsView = element(
  prefab(RecruitNews, (news) => (
    <node {...RECRUIT_PICTURE} active={false} opacity={0}>
      <Sprite name="Recruit" ref={(sprite) => (news.picture = sprite)} {...RECRUIT_PICTURE} />
      <Column left={RECRUIT_PICTURE.width + grid.gap} bottom={40} align="start" gap={4}>
        <DialogTitle ref={(label) => (news.headline = label)} />
        <Body ref={(label) => (news.advice = label)} tone="soft" />
      </Column>
    </node>
  )),
);
