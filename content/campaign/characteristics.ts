/*
 * Defines the special traits that campaign units can have, and writes a config row, texts and an
 * icon for each. CHARACTERISTICS holds one number per trait, which goes both into the row and into
 * the sentence made by says, so the rule and its wording stay in step. characteristicId derives
 * the row's id, and is exported so that others can refer to a trait by its type.
 */
import { RAID } from '@/campaign/rules/field';
import type { CharacteristicRow } from '@/campaign/tables';
import { SpecialType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { twoDigits } from '@/runtime/rules/time';
import { keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';

/**
 * The type is added to each of the three bases. The two text ranges lie 200 apart, so a type of
 * 200 or more would mix descriptions with buff texts.
 */
const TEXTS = 9831000;
const BUFF_TEXTS = 9831200;
const ICONS = 9830000;

interface Spec {
  name: string;
  /**
   * A percentage, a number of rounds or extra actions, depending on the trait.
   */
  icon: number;
  parameter: number;
  says(parameter: number): string;
  /** What the player is told among his buffs while it weighs on him. */
  buff?: string;
}

// prettier-ignore
export const CHARACTERISTICS: Record<SpecialType, Spec> = {
  [SpecialType.STRONG]: { name: '护巢', icon: 2, parameter: 35,
    says: (percent) => `只要它活着，相邻虫群出战时兵力增加 ${percent}%。` },
  [SpecialType.LATER_BORN]: { name: '孵化', icon: 9, parameter: 3,
    says: (rounds) => `每 ${rounds} 回合在相邻的空地块上孵出一支幼虫。` },
  [SpecialType.LATER_REBIRTH]: { name: '假死', icon: 11, parameter: 3,
    says: (rounds) => `战败后缩进硬壳，${rounds} 回合后复活一次。在此之前肃清战场，它便不再醒来。` },
  [SpecialType.CLEAN_TACTIC]: { name: '干扰', icon: 8, parameter: 2,
    says: (rounds) => `每 ${rounds} 回合毁掉你最早得到的一项战术，并中止生效中的战术。` },
  [SpecialType.EXPENSIVE]: { name: '泥沼', icon: 1, parameter: 1,
    says: (more) => `只要它活着，进攻相邻地块要多花 ${more} 次行动。`,
    buff: '黏液漫过了道路：进攻泥沼虫旁边的地块要多花行动。' },
  [SpecialType.BOMB]: { name: '殉爆', icon: 12, parameter: 50,
    says: (percent) => `死亡时爆炸，相邻虫群各损失 ${percent}% 的兵力，炸死的无法复活。` },
  [SpecialType.REBIRTH]: { name: '再生', icon: 7, parameter: 60,
    says: (percent) => `第一次战败后，立即以 ${percent}% 的兵力复活。` },
  [SpecialType.MEMORY]: { name: '学习', icon: 6, parameter: 6,
    says: (percent) => `它在暗处观战：每过一回合，出战时的兵力增加 ${percent}%。` },
  [SpecialType.RAGE]: { name: '狂暴', icon: 3, parameter: 3,
    // The parameter gives only the rounds of waiting. The share of troops lost comes from RAID in
    // the campaign rules, so both texts follow when that rule changes.
    says: (rounds) => `蓄势 ${rounds} 回合后发狂，此后每回合袭营，夺走你 ${RAID}% 的兵力。`,
    buff: `营地正遭袭击：每支发狂的虫群每回合夺走你 ${RAID}% 的兵力。` },
};

/**
 * Type 4 with parameter 35 would give 4035. Tuning a parameter therefore changes the id, so get it
 * from here and never write it out. Parameters must stay below 1000 to keep types apart.
 */
export const characteristicId = (type: SpecialType): number => type * 1000 + CHARACTERISTICS[type].parameter;

export default [
  ...Object.entries(CHARACTERISTICS).flatMap(([key, { name, icon, parameter, says, buff }]) => {
    const type: SpecialType = Number(key);
    // buffText is 0 for traits that tell the player nothing among his buffs; the matching texts
    // call then gets an empty object.
    const row: CharacteristicRow = {
      id: characteristicId(type),
      characteristicText: TEXTS + type,
      characteristicIcon: ICONS + type,
      characteristicType: type,
      characteristicParameter: parameter,
      buffText: buff ? BUFF_TEXTS + type : 0,
    };
    // The icon's number in the table comes from the type, but the frame it shows comes from the
    // icon field, so the two need not match.
    return [
      keyed(ResTableNames.campaignCharacteristicCfg, 'id', [row]),
      texts({ [row.characteristicText]: { title: name, text: says(parameter) } }),
      texts(buff ? { [row.buffText]: { title: name, text: buff } } : {}),
      pictures({ [row.characteristicIcon]: `CharacteristicIcon_${twoDigits(icon)}` }),
    ];
  }),
  references(ResTableNames.campaignCharacteristicCfg, {
    characteristicText: to.text,
    characteristicIcon: to.pictureOf(to.frame('Atlas/Campaign')),
    buffText: to.text,
  }),
];
