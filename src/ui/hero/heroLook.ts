import { ResTableNames } from '@/runtime/config/ResTableNames';
import { getHeroNameColor, getHeroQualityResName2, getHeroQualityResName9 } from '@/runtime/looks';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { frames } from '@/ui/tools/frames';
import { UIEffect } from '@/ui/UIEffect';
import { troopSignOf } from './troopLook';

/** By quality; normal heroes have none. */
const CARD_EFFECTS = [null, UIEffect.CardRare, UIEffect.CardEpic, UIEffect.CardLegend];

/** The rows of a hero and of the soldiers he leads. */
export function heroRows(heroId: number) {
  const hero = ResTableMgr.row(ResTableNames.heroCfg, heroId);
  return { hero, soldier: ResTableMgr.row(ResTableNames.soldiersCfg, hero?.soldierId) };
}

/** What tells a hero's quality and troops, wherever he is shown. */
export function heroLook(heroId: number) {
  const { hero, soldier } = heroRows(heroId);
  const quality = hero?.quality ?? 0;
  return {
    quality,
    name: caption(hero?.name),
    nameColor: getHeroNameColor(quality),
    letter: frames.getSpriteFrameOfCommonUIAtlas(getHeroQualityResName2(quality)),
    bigLetter: frames.getSpriteFrameOfCommonUIAtlas(getHeroQualityResName9(quality)),
    troopSign: troopSignOf(soldier),
    headGround: frames.getSpriteFrameOfHeroHeadBg(quality),
    headFrame: `Kit/head-${quality}`,
    cardGround: frames.getSpriteFrameOfHeroHalfBodyBg(quality),
    cardFrame: `Kit/card-${quality}`,
    cardEffect: CARD_EFFECTS[quality - 1] ?? null,
  };
}
