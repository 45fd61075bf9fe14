import { CAST, type CastMember } from '@content/crew/cast';
import { SOLDIERS, type SoldierModel } from '@content/crew/soldiers';
import { texts } from '@content/define';
import { HurtType } from '@/runtime/config/CommonEnum';
import { Effect } from './effects';
import { skillRows, skillsOf, type Repertoire, type Weapon } from './skills';
import type { SoundName } from './sound';

const WEAPONS: Record<SoldierModel, Weapon> = {
  shieldTrooper: { hit: Effect.Bullets, fire: 'fire_1' },
  ironclad: { hit: Effect.Bullets, fire: 'fire_2' },
  walkerTank: { hit: Effect.Shell, fire: 'fire_7' },
  bladeDrone: { hit: Effect.MindBolts, fire: 'fire_16' },
  jumpTrooper: { hit: Effect.Bolts, fire: 'fire_12' },
  hound: { hit: Effect.Blades, fire: 'fire_4' },
  gunner: { hit: Effect.Lasers, fire: 'fire_10' },
  rocketeer: { hit: Effect.Rockets, fire: 'fire_9' },
  artilleryWalker: { hit: Effect.Plasma, fire: 'fire_14' },
  engineer: { hit: Effect.MindLance, fire: 'fire_17' },
  medicDrone: { hit: Effect.Bullets, fire: 'fire_16', heal: Effect.Mend },
  repairRig: { hit: Effect.Bullets, fire: 'fire_16', heal: Effect.Repair },
};

const CAST_SOUNDS: Record<HurtType, SoundName> = {
  [HurtType.KINETIC]: 'cast_1',
  [HurtType.ENERGY]: 'cast_2',
  [HurtType.PSIONIC]: 'cast_3',
  [HurtType.ASSIST]: 'cast_2',
};

const REPERTOIRES: Record<number, Repertoire> = {
  1001: {
    cast: ['寸步不让', 'shield_08', {}, ['self', 'shield']],
    opening: ['船壳焊甲', 'shield_01', ['self', 'defenceUp']],
  },
  1002: {
    cast: ['补给到了', 'heal_06', {}, ['healed', 'attackUp']],
    opening: ['多领一份', 'heal_03', ['self', 'shield']],
  },
  1003: {
    cast: ['一个都不能少', 'heal_04', { reach: 'camp' }, ['healed', 'shield']],
    opening: ['未雨绸缪', 'shield_05', ['allies', 'defenceUp']],
  },
  1004: {
    cast: ['校射完毕', 'attack_15', { hit: Effect.Missile, fire: 'fire_8' }, ['struck', 'defenceDown']],
    opening: ['弹道诸元', 'attack_02', ['self', 'attackUp']],
  },
  1005: {
    cast: ['将军！', 'psionic_07', { hit: Effect.MindLance }, ['struck', 'confuse'], ['allies', 'attackUp']],
    opening: ['先算十步', 'command_08', ['column', 'charge']],
  },
  1006: {
    cast: ['堆芯全开', 'heal_07', {}, ['healed', 'charge']],
    opening: ['冗余回路', 'shield_04', ['column', 'defenceUp']],
  },
  1007: {
    cast: ['燕返', 'attack_11', {}, ['self', 'again']],
    opening: ['先手', 'command_03', ['self', 'charge']],
  },
  1008: { cast: ['再来一发', 'attack_09', { blows: 2 }], opening: ['满仓弹药', 'attack_04', ['self', 'attackUp']] },
  1009: {
    cast: ['接舷处决', 'attack_01', { hit: Effect.Beam }, ['struck', 'dispel'], ['struck', 'defenceDown']],
    opening: ['冷血礼仪', 'attack_15', ['self', 'attackUp']],
  },
  1010: {
    cast: ['都给我站直', 'command_02', {}, ['column', 'defenceUp']],
    opening: ['魔鬼操典', 'command_01', ['column', 'attackUp']],
  },
  1011: {
    cast: ['不落之墙', 'shield_08', {}, ['allies', 'shield']],
    opening: ['盾阵', 'shield_05', ['self', 'immune'], ['column', 'defenceUp']],
  },
  1012: {
    cast: ['胶带万能', 'heal_07', {}, ['healed', 'shield']],
    opening: ['废料装甲', 'shield_09', ['self', 'defenceUp']],
  },
  1013: {
    cast: ['一息一枪', 'energy_01', { hit: Effect.Beam, fire: 'fire_3' }, ['self', 'attackUp']],
    opening: ['屏息', 'attack_02', ['self', 'attackUp']],
  },
  1014: {
    cast: ['全炮齐射', 'energy_05', { reach: 'column' }, ['struck', 'defenceDown']],
    opening: ['弹无虚发', 'attack_09', ['column', 'attackUp']],
  },
  1015: {
    cast: ['禁止通行', 'psionic_02', {}, ['struck', 'attackDown'], ['struck', 'isolate']],
    opening: ['优先泊位', 'command_07', ['self', 'charge']],
  },
  1016: {
    cast: ['血债血偿', 'attack_11', { blows: 2 }, ['struck', 'defenceDown']],
    opening: ['不眠者', 'attack_12', ['self', 'attackUp']],
  },
  1017: {
    cast: ['巢心杂音', 'psionic_01', { reach: 'column', hit: Effect.MindBlow }, ['struck', 'drain']],
    opening: ['解剖笔记', 'weaken_01', ['enemies', 'defenceDown']],
  },
  1018: {
    cast: ['随我破晓', 'energy_02', { blows: 2 }, ['allies', 'attackUp']],
    opening: ['身先士卒', 'command_02', ['self', 'charge'], ['self', 'shield']],
  },
  1019: {
    cast: ['为了回家', 'attack_09', {}, ['self', 'defenceUp']],
    opening: ['家书', 'shield_01', ['self', 'shield']],
  },
  1020: {
    cast: ['烈焰狂欢', 'fire_02', { reach: 'row', hit: Effect.Plasma, fire: 'fire_15' }, ['struck', 'burn']],
    opening: ['预热喷口', 'fire_01', ['self', 'attackUp']],
  },
  1021: {
    cast: ['一子定局', 'psionic_04', { reach: 'camp', hit: Effect.MindBlow }, ['struck', 'attackDown']],
    opening: ['运筹帷幄', 'command_06', ['allies', 'attackUp']],
  },
  1022: {
    cast: ['高歌猛进', 'energy_03', {}, ['self', 'attackUp']],
    opening: ['抢跑', 'command_03', ['self', 'charge']],
  },
  1023: {
    cast: ['近卫军不退', 'summon_04', { hit: Effect.Missile }, ['struck', 'attackDown'], ['column', 'shield']],
    opening: ['旧日旗舰', 'shield_08', ['self', 'immune'], ['self', 'defenceUp']],
  },
  1024: {
    cast: ['全频干扰', 'psionic_02', {}, ['struck', 'drain'], ['struck', 'dispel']],
    opening: ['监听', 'command_06', ['enemies', 'attackDown']],
  },
  1025: {
    cast: ['铁蹄践踏', 'attack_12', { hit: Effect.GreatBlast }, ['struck', 'stun']],
    opening: ['油门到底', 'summon_07', ['self', 'attackUp']],
  },
  1026: { cast: ['看好了', 'energy_02', { blows: 3 }], opening: ['手感火热', 'attack_15', ['self', 'attackUp']] },
  1027: {
    cast: ['妙手回春', 'heal_01', {}, ['healed', 'cleanse'], ['healed', 'defenceUp']],
    opening: ['战前体检', 'heal_03', ['column', 'shield']],
  },
  1028: {
    cast: ['沙暴突袭', 'command_05', { reach: 'column' }, ['struck', 'attackDown']],
    opening: ['借风而行', 'command_03', ['self', 'charge']],
  },
  1029: {
    cast: ['一骑当先', 'attack_13', { blows: 3 }, ['struck', 'defenceDown'], ['self', 'shield']],
    opening: ['先锋之誓', 'command_03', ['self', 'charge'], ['self', 'attackUp']],
  },
  1030: {
    cast: ['蜂群出动', 'summon_01', { reach: 'column' }, ['healed', 'defenceUp']],
    opening: ['伴飞护航', 'shield_02', ['row', 'shield']],
  },
  1031: {
    cast: ['叹息之炮', 'energy_09', { hit: Effect.OrbitalStrike }, ['struck', 'dispel'], ['struck', 'burn']],
    opening: ['攻城测绘', 'attack_02', ['self', 'attackUp']],
  },
  1032: {
    cast: ['盾墙', 'shield_06', {}, ['column', 'shield']],
    opening: ['沉默如铁', 'shield_01', ['self', 'defenceUp']],
  },
  1033: {
    cast: ['星图坍缩', 'psionic_03', { reach: 'row', hit: Effect.MindBlow }, ['struck', 'defenceDown']],
    opening: ['最优航线', 'command_06', ['row', 'attackUp']],
  },
  1034: {
    cast: [
      '雷霆盛宴',
      'attack_14',
      { reach: 'camp', prelude: Effect.Bombardment, hit: Effect.Blast },
      ['struck', 'burn'],
    ],
    opening: ['军械库', 'attack_04', ['allies', 'attackUp']],
  },
  1035: {
    cast: ['夜幕降临', 'weaken_03', {}, ['struck', 'attackDown']],
    opening: ['夜色掩护', 'shield_10', ['self', 'shield']],
  },
  1036: {
    cast: ['破冰重锤', 'weaken_09', { hit: Effect.Missile }, ['struck', 'attackDown']],
    opening: ['万年冻土', 'shield_09', ['self', 'defenceUp']],
  },
  1037: {
    cast: ['开仓放粮', 'heal_04', { reach: 'camp' }, ['healed', 'attackUp']],
    opening: ['粮草先行', 'heal_03', ['allies', 'shield']],
  },
  1038: {
    cast: ['烟花时间', 'attack_04', { reach: 'column' }, ['struck', 'burn']],
    opening: ['加量装药', 'attack_06', ['self', 'attackUp']],
  },
  1039: {
    cast: ['军令如山', 'attack_10', { blows: 3, fire: 'fire_5' }, ['allies', 'defenceUp']],
    opening: ['铁律', 'command_01', ['self', 'attackUp'], ['self', 'defenceUp']],
  },
  1040: {
    cast: ['敲门', 'attack_12', { hit: Effect.Arc, fire: 'fire_13' }, ['struck', 'stun']],
    opening: ['破门盾', 'shield_07', ['self', 'shield']],
  },
  1041: {
    cast: ['黑旗掠袭', 'weaken_07', {}, ['struck', 'dispel'], ['struck', 'drain'], ['self', 'attackUp']],
    opening: ['私掠许可', 'command_02', ['row', 'attackUp']],
  },
  1042: {
    cast: ['循迹猎杀', 'attack_16', {}, ['struck', 'defenceDown']],
    opening: ['直觉', 'psionic_07', ['self', 'defenceUp']],
  },
  1043: {
    cast: ['封舱', 'shield_05', {}, ['row', 'shield'], ['self', 'cleanse']],
    opening: ['隔舱壁', 'shield_08', ['row', 'defenceUp']],
  },
  1044: {
    cast: ['天罗地网', 'energy_07', { reach: 'camp', hit: Effect.Arc, fire: 'fire_13' }, ['struck', 'attackDown']],
    opening: ['防空警报', 'energy_04', ['column', 'defenceUp']],
  },
  1045: {
    cast: ['失礼了', 'psionic_05', {}, ['struck', 'sleep']],
    opening: ['无迹可寻', 'shield_10', ['self', 'immune']],
  },
  1046: {
    cast: ['千刃归一', 'psionic_04', { blows: 3 }, ['struck', 'dispel'], ['self', 'attackUp']],
    opening: ['明镜止水', 'psionic_03', ['self', 'immune'], ['self', 'attackUp']],
  },
  1047: {
    cast: ['钢铁洪流', 'summon_07', { reach: 'row', hit: Effect.Missile }, ['allies', 'attackUp']],
    opening: ['连队楔形阵', 'shield_04', ['column', 'defenceUp']],
  },
  1048: {
    cast: ['弱点已标记', 'psionic_07', { hit: Effect.Beam }, ['struck', 'defenceDown'], ['self', 'attackUp']],
    opening: ['通宵演算', 'command_06', ['enemies', 'defenceDown']],
  },
  1049: {
    cast: ['紧急撤运', 'heal_02', { reach: 'row' }, ['healed', 'cleanse']],
    opening: ['引擎常热', 'command_07', ['self', 'charge']],
  },
  1050: {
    cast: ['定海之锚', 'shield_03', {}, ['struck', 'attackDown'], ['self', 'shield']],
    opening: ['防线在此', 'shield_09', ['column', 'shield']],
  },
  1051: {
    cast: ['活着回来', 'heal_05', { reach: 'column' }, ['healed', 'defenceUp']],
    opening: ['老兵不死', 'command_08', ['allies', 'defenceUp']],
  },
  1052: {
    cast: [
      '主炮，开火',
      'energy_09',
      { reach: 'row', hit: Effect.Beam, fire: 'fire_14' },
      ['struck', 'defenceDown'],
      ['struck', 'burn'],
    ],
    opening: ['女王的耐心', 'energy_08', ['self', 'attackUp'], ['self', 'shield']],
  },
  1053: {
    cast: ['命中注定', 'attack_06', { hit: Effect.GreatBlast, fire: 'fire_6' }, ['struck', 'stun']],
    opening: ['雷区', 'attack_03', ['enemies', 'burn']],
  },
  1054: {
    cast: ['闪电编队', 'energy_06', { reach: 'row', hit: Effect.Arc, fire: 'fire_13' }, ['column', 'attackUp']],
    opening: ['紧急升空', 'command_03', ['row', 'charge']],
  },
  1055: {
    cast: ['起死回生', 'heal_09', {}, ['healed', 'cleanse'], ['healed', 'shield']],
    opening: ['捡来的好货', 'shield_02', ['row', 'shield']],
  },
};

/** The heroes who greet a new player: the captions of their opening skill and of their cast. */
const GREETINGS: Record<number, [opening: number, cast: number]> = {
  1005: [9301, 9401],
  1023: [9302, 9402],
  1018: [9303, 9403],
};

function rowsOf({ heroId, quality, atkType, model }: CastMember) {
  const repertoire = REPERTOIRES[heroId];
  if (!repertoire) throw new Error(`Hero ${heroId} has no skills`);
  const { trait } = SOLDIERS[model];
  const skills = skillsOf(
    { heroId, quality, atkType, trait, weapon: WEAPONS[model], castSound: CAST_SOUNDS[atkType] },
    repertoire,
  );
  const greeting = GREETINGS[heroId];
  const captions = greeting && { [greeting[0]]: skills.opening.description, [greeting[1]]: skills.cast.description };
  return [...skillRows(skills), texts(captions ?? {})];
}

export default CAST.flatMap(rowsOf);
