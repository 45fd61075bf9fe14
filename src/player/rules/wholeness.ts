/*
 * Completes the records that a server sends, so that the rest of the code can read their fields
 * without checking for gaps. `wholeState` builds the full player state and hands heroes,
 * resources, fortress and basic info to the smaller functions. These spread the sent record over
 * the defaults, so a sent value wins and a missing one falls back. The hero's default troop limit
 * also needs the tables.
 */
import { troopsMaxOf } from '@/crew/rules/heroProps';
import type {
  ActorFortressInfo,
  BasicInfo,
  BattleIdInfo,
  BuffInfo,
  HeroGene,
  HeroInfo,
  PlayerData,
  PlayerState,
  ResourceInfo,
  SentBasicInfo,
  SentBuff,
  SentFortressInfo,
  SentHero,
  SentHeroGene,
  SentResource,
} from '@/player/messages';
import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import { LegionPositionType, ResourceId } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { enumValues } from '@/runtime/rules/enums';
import { constantOf } from '@/runtime/rules/lookUps';

// What a server leaves out of the player's records.

type Tables = Pick<AllTables, 'heroCfg' | 'constValueCfg'>;

/**
 * Used for a player whose basic info was not sent, and by `getPlayerLevel` before the login.
 */
export const LEVEL_WITHOUT_BASIC_INFO = 10;

export const NO_LEGION = { legionId: 0, legionName: '', legionCodeName: '', legionPosition: LegionPositionType.NONE };

/**
 * One shared object, which is why `wholeState` puts a copy of it into the state.
 */
export const NO_WARS: Readonly<BattleIdInfo> = {
  legionWarId: 0,
  legionWarCountDownTime: 0,
  campWarId: 0,
  campWarCountDownTime: 0,
  campWarLigaturesId: 0,
};

/**
 * Leaves out `collectRecords`, since a shared array would be common to all states built from it.
 */
const OUTSIDE_FORTRESSES: Readonly<Omit<ActorFortressInfo, 'collectRecords'>> = {
  fortressId: 0,
  areaPage: 0,
  transferEndTime: 0,
  collectStrengthen: 0,
  alloyAreaIndex: 0,
  energyAreaIndex: 0,
  alloyResId: 0,
  energyResId: 0,
  alloyCollectEndTime: 0,
  energyCollectEndTime: 0,
};

/**
 * The default applies when no info is sent; the record list is made anew on each call.
 */
export const wholeFortress = (info: SentFortressInfo = OUTSIDE_FORTRESSES): ActorFortressInfo => ({
  collectRecords: [],
  ...info,
});

export const wholeBasicInfo = (info: SentBasicInfo): BasicInfo => ({
  legionName: '',
  legionCodeName: '',
  passLevel: PassCheckLevel.None,
  passExp: 0,
  ...info,
});

/**
 * The minimum that `wholeBasicInfo` needs when only the uid is known: no name, no legion and the
 * fallback level.
 */
const unnamed = (uid: number): SentBasicInfo => ({
  uid,
  name: '',
  level: LEVEL_WITHOUT_BASIC_INFO,
  headId: 0,
  militaryRank: 0,
  ...NO_LEGION,
});

export const wholeResource = (resource: SentResource): ResourceInfo => ({ lock: false, recoveryTime: 0, ...resource });

/**
 * Stands in for a resource that was not sent; `wholeResource` then adds the lock and the recovery
 * time.
 */
const NONE_HELD: SentResource = { cur: 0, max: 0 };

export const wholeBuff = (buff: SentBuff): BuffInfo => ({ endTime: 0, ...buff });

/**
 * The three groups are new objects on each call, so heroes share none of them.
 */
export const wholeGene = (gene: SentHeroGene): HeroGene => ({
  curGroup: {},
  reservedGroup: {},
  historyGroup: {},
  ...gene,
});

/** What is missing is that of a hero just recruited, who has no troops yet. */
export function wholeHero(tables: Tables, { heroGene, ...hero }: SentHero): HeroInfo {
  // A hero without a row in `heroCfg` counts with a command of 0 instead of failing.
  const { command = 0 } = tables.heroCfg[hero.heroId] ?? {};
  // The order matters: sent fields replace the defaults above them, a sent `troopsMax` included,
  // and the completed gene is set last. A hero sent without a gene gets an empty one that carries
  // his id.
  return {
    level: 1,
    exp: 0,
    new: false,
    geneLevel: 1,
    troops: 0,
    troopsMax: troopsMaxOf(command, constantOf(tables, 'CommandConversionArmy')),
    equips: {},
    ...hero,
    heroGene: wholeGene(heroGene ?? { heroId: hero.heroId }),
  };
}

/**
 * The state gets an entry for each `ResourceId`, sent or not, so a look-up by a known id finds a
 * record. A resource left out reads as 0 of 0. Heroes are keyed by their own `heroId`, whatever
 * key they were sent under.
 */
export function wholeState(tables: Tables, data: PlayerData): PlayerState {
  const heroes = Object.values(data.heroInfos ?? {}).map((hero) => wholeHero(tables, hero));
  return {
    uid: data.uid,
    basicInfo: wholeBasicInfo(data.basicInfo ?? unnamed(data.uid)),
    statics: data.statics ?? {},
    guides: data.guides ?? [],
    battleIdInfo: data.battleIdInfo ?? { ...NO_WARS },
    fortressInfo: wholeFortress(data.fortressInfo),
    resources: Object.assign(
      {},
      ...enumValues(ResourceId).map((id) => ({ [id]: wholeResource(data.resources?.[id] ?? NONE_HELD) })),
    ),
    integrals: data.integrals ?? {},
    props: data.props ?? {},
    actorCountInfos: data.actorCountInfos ?? {},
    actorCdInfos: data.actorCdInfos ?? {},
    heroInfos: Object.fromEntries(heroes.map((hero) => [hero.heroId, hero])),
    lineupInfos: data.lineupInfos ?? {},
    exchange: data.exchange ?? false,
    takeOff: data.takeOff ?? false,
  };
}
