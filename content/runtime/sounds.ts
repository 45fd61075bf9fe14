import { ResTableNames } from '@/runtime/config/ResTableNames';
import { BGMType, EffectType, SceneMusicType, SoundKind } from '@/runtime/config/SoundEnum';
import type { BgmRow, SoundRow } from '@/runtime/config/Tables';
import { enumMembers } from '@/runtime/rules/enums';
import { keyed } from '@content/define';
import { references, to } from '@content/references';

const BRIDGE = [EffectType.collect_energy, EffectType.build_start, EffectType.launch, EffectType.explore_strat];
/** Nothing that also answers an order: nobody has given one. */
const HOME = [EffectType.collect_metal, EffectType.collect_energy, EffectType.map_desert_2, EffectType.map_snow_2];
const ROARS = [EffectType.zerg_roar1, EffectType.zerg_roar3, EffectType.zerg_roar5, EffectType.zerg_roar8];
const DEEP_ROARS = [EffectType.zerg_roar2, EffectType.zerg_roar4, EffectType.zerg_roar6, EffectType.zerg_roar10];
const WORKS = [EffectType.collect_metal, EffectType.collect_energy, EffectType.build_start, EffectType.launch];
const FOREST = [EffectType.map_forest_1, EffectType.map_forest_2, EffectType.zerg_roar7, EffectType.launch];
const DESERT = [EffectType.map_desert_1, EffectType.map_desert_2, EffectType.zerg_roar9, EffectType.launch];
const SNOW = [EffectType.map_snow_1, EffectType.map_snow_2, EffectType.zerg_roar2, EffectType.launch];
const NEST = [EffectType.map_nest_1, EffectType.map_nest_2, ...ROARS];

/** What the first screens play. */
const PRIORITY: number[] = [
  EffectType.open_1,
  EffectType.open_2,
  EffectType.close_1,
  EffectType.close_2,
  EffectType.click,
  EffectType.build_start,
  EffectType.auction_put,
  EffectType.launch,
  EffectType.collect_energy,
  BGMType.BGM_login,
  BGMType.BGM_main,
];

const sounds = (type: SoundKind, members: { name: string; value: number }[]): SoundRow[] =>
  members
    .filter(({ value }) => value > 0)
    .map(({ name, value }) => ({ id: value, sound: name, type, priorityLoading: Number(PRIORITY.includes(value)) }));

const TWICE = '[[10,15],[15,30]]';
const THRICE = '[[10,15],[15,30],[45,60]]';
const ONCE = '[[5,8]]';

const scene = (id: number, mainBgm: BGMType, ambience: EffectType[], midSoundTime = TWICE): BgmRow => ({
  id,
  mainBgm,
  midSound: ambience.map(String),
  midSoundTime,
  stopTime: 10,
  stopSound: ambience.map(String),
  stopSoundTime: '[[1,5],[3,8]]',
});

/** One track over several landscapes, with ids that count up from `firstId`. */
const landscapes = (firstId: number, track: BGMType, ambiences: EffectType[][], waits = ONCE) =>
  ambiences.map((ambience, index) => scene(firstId + index, track, ambience, waits));

export default [
  keyed(ResTableNames.soundCfg, 'id', [
    ...sounds(SoundKind.Effect, enumMembers(EffectType)),
    ...sounds(SoundKind.Music, enumMembers(BGMType)),
  ]),
  keyed(ResTableNames.bgmCfg, 'id', [
    scene(SceneMusicType.Login, BGMType.BGM_login, BRIDGE),
    scene(SceneMusicType.MainUI, BGMType.BGM_main, HOME, THRICE),
    scene(SceneMusicType.WorldPanel, BGMType.BGM_world, HOME, THRICE),
    scene(SceneMusicType.Dungeon, BGMType.BGM_battle, ROARS),
    scene(SceneMusicType.Collect, BGMType.BGM_battle, WORKS),
    scene(SceneMusicType.LegeinWar, BGMType.BGM_groupBattle, BRIDGE),
    scene(SceneMusicType.FortressMonsterTeam, BGMType.BGM_monster, DEEP_ROARS),
    scene(SceneMusicType.FortressLive, BGMType.BGM_battle, NEST),
    scene(SceneMusicType.DungeonTeam, BGMType.BGM_groupBattle, ROARS),
    scene(SceneMusicType.LodeWar, BGMType.BGM_groupBattle, WORKS),
    scene(SceneMusicType.Pvp, BGMType.BGM_battle, BRIDGE),
    scene(SceneMusicType.CampWar, BGMType.BGM_groupBattle, BRIDGE),
    scene(SceneMusicType.FortressMonsterSingle, BGMType.BGM_monster, DEEP_ROARS),
    ...landscapes(1001, BGMType.BGM_chapter, [FOREST, DESERT, SNOW, NEST], TWICE),
    ...landscapes(4001, BGMType.BGM_humanFortress, [FOREST, DESERT, SNOW]),
    ...landscapes(5001, BGMType.BGM_zergFortress, [FOREST, DESERT, SNOW, NEST]),
    ...landscapes(6001, BGMType.BGM_monster, [FOREST, DESERT, SNOW]),
    ...landscapes(7001, BGMType.BGM_resource, [FOREST, DESERT, SNOW]),
  ]),
  references(ResTableNames.soundCfg, { sound: to.asset('Sounds/BGM/', 'Sounds/effect/') }),
  references(ResTableNames.bgmCfg, { mainBgm: to.sound, midSound: to.sound, stopSound: to.sound }),
];
