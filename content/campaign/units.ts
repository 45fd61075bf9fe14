/*
 * Makes the table rows for the units of a campaign, one call for each letter, and for the corpse
 * that goes with them. A letter selects a kind, the campaign's level selects a war room army, and
 * the kind's share scales that army's troops. The unit row, its army and its name are returned
 * together because the row points at the other two by id.
 */
import { FULL } from '@/campaign/rules/field';
import type { CampaignUnitRow } from '@/campaign/tables';
import { WHOLE } from '@/crew/rules/heroProps';
import { CroplandType, PropType, SpecialType, SpecialUnitsType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, texts, type Rows } from '@content/define';
import { armyOf } from '@content/warroom/armies';
import { shipLevel } from '@content/warroom/curves';
import { STOPS, type Rank } from '@content/warroom/stops';
import { characteristicId } from './characteristics';

/** Of the units' names and armies. */
const IDS = 9834000;
const EXP_PER_LEVEL = 4;

interface Kind {
  name: string;
  picture: number;
  rank: Rank;
  /** Its troops against those of a war room's army, which is a match for the crew. */
  share: number;
  trait?: SpecialType;
  /**
   * Troops that the unit starts with; a kind that leaves this out starts with FULL.
   */
  troop?: number;
}

/**
 * Kinds with a characteristic differ from each other just in name, picture and trait; rank and
 * share are common to them.
 */
const peculiar = (name: string, picture: number, trait: SpecialType): Kind => ({
  name,
  picture,
  rank: 'elite',
  share: 0.56,
  trait,
});

/** By the letter that stands for it in a field. */
export const KINDS = {
  l: { name: '幼虫', picture: 1, rank: 'normal', share: 0.5, troop: 50 },
  w: { name: '工虫', picture: 2, rank: 'normal', share: 0.5 },
  s: { name: '兵虫', picture: 3, rank: 'elite', share: 0.64 },
  G: peculiar('护巢虫', 3, SpecialType.STRONG),
  H: peculiar('孵化虫', 4, SpecialType.LATER_BORN),
  F: peculiar('假死虫', 2, SpecialType.LATER_REBIRTH),
  J: peculiar('干扰虫', 2, SpecialType.CLEAN_TACTIC),
  M: peculiar('泥沼虫', 1, SpecialType.EXPENSIVE),
  B: peculiar('爆囊虫', 1, SpecialType.BOMB),
  R: peculiar('再生虫', 3, SpecialType.REBIRTH),
  L: peculiar('窥伺虫', 2, SpecialType.MEMORY),
  A: peculiar('狂暴虫', 3, SpecialType.RAGE),
  Q: { name: '', picture: 4, rank: 'boss', share: 0.72 },
} satisfies Record<string, Kind>;

export type Letter = keyof typeof KINDS;

/** Where a campaign's units live. */
interface Habitat {
  id: number;
  level: number;
  scene: string;
  leader: Pick<Kind, 'name' | 'trait'>;
}

/**
 * The position in KINDS gives the last two digits: in campaign 1, l is 101 and Q is 113. A letter
 * inserted before others renumbers them. The count starts at 1 because 00 belongs to the corpse.
 */
export const unitId = (campaignId: number, letter: Letter): number =>
  campaignId * 100 + 1 + Object.keys(KINDS).indexOf(letter);

export const corpseId = (campaignId: number): number => campaignId * 100;

/** The war room's armies for a ship of this level; those of neighbouring steps differ in their troops. */
function stopFor(level: number, variant: number) {
  const road = STOPS.filter(({ kind }) => kind === 'main');
  // Finds the last main stop whose ship level does not exceed the given one, then goes back 0, 1
  // or 2 stops by the variant. The variant is the unit id, so in campaign 1 the letters l, w and s
  // (101, 102, 103) go back 2, 0 and 1. A level too low for that lands before the start of the
  // road and throws.
  const stop = road[road.findLastIndex(({ mile }) => shipLevel(mile) <= level) - (variant % 3)];
  if (!stop) throw new Error(`The road has no stop for level ${level}`);
  return stop;
}

export function unitRows({ id: campaignId, level, scene, leader }: Habitat, letter: Letter): Rows[] {
  const id = unitId(campaignId, letter);
  // The boss letter has an empty name in KINDS, and the campaign's leader fills in name and trait.
  // Other letters spread false, which changes nothing.
  const kind: Kind = { ...KINDS[letter], ...(letter === 'Q' && leader) };
  const army = armyOf({ ...stopFor(level, id), rank: kind.rank, dungeonId: IDS + id }, IDS + id);
  // The bonus counts from WHOLE, so the share has to be applied to the sum and WHOLE taken off
  // again afterwards. If WHOLE were 100 and the bonus 20, a share of 0.5 would leave 60, stored as
  // a bonus of -40.
  const troops = (WHOLE + (army.bonuses?.[PropType.MAX_TROOPS_PER] ?? 0)) * kind.share;
  const bonuses = { ...army.bonuses, [PropType.MAX_TROOPS_PER]: Math.round(troops - WHOLE) };
  const row: CampaignUnitRow = {
    id,
    type: CroplandType.MONSTER,
    name: army.name,
    monsterArmyId: army.monsterArmyId,
    // What hatches again and again must teach nothing.
    heroExp: letter === 'l' ? 0 : EXP_PER_LEVEL * level,
    scene,
    specialUnitType: 0,
    isShowHpPart: 1,
    unitCharacteristic: kind.trait ? characteristicId(kind.trait) : 0,
    picture: `Fortress_icon_chongzu0${kind.picture}`,
    initialTroop: kind.troop ?? FULL,
  };
  return [
    keyed(ResTableNames.campaignUnitCfg, 'id', [row]),
    keyed(ResTableNames.monsterArmyCfg, 'monsterArmyId', [{ ...army, bonuses }]),
    texts({ [row.name]: kind.name }),
  ];
}

export function corpseRows({ id: campaignId, scene }: Habitat): Rows[] {
  // Ends in 00, which unitId never gives out, so the corpse can share the table and the range of
  // text ids with the units.
  const id = corpseId(campaignId);
  const row: CampaignUnitRow = {
    id,
    type: CroplandType.CORPSE,
    name: IDS + id,
    monsterArmyId: 0,
    heroExp: 0,
    scene,
    specialUnitType: SpecialUnitsType.STRONG,
    isShowHpPart: 0,
    unitCharacteristic: characteristicId(SpecialType.LATER_REBIRTH),
    picture: 'Fortress_icon_chongzu01',
    initialTroop: 0,
  };
  return [keyed(ResTableNames.campaignUnitCfg, 'id', [row]), texts({ [row.name]: '休眠硬壳' })];
}
