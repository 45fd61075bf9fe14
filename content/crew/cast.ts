/*
 * Lists the heroes with what sets each apart: name, post, quality, the soldiers they lead and
 * their bent. The table rows, texts and sciences are derived from this list elsewhere, so a hero
 * is added or changed here first. What follows from the soldier model is looked up rather than
 * repeated.
 */
import { HeroQuality } from '@/runtime/config/CommonEnum';
import { SOLDIERS, type SoldierModel } from './soldiers';

const { NORMAL, RARE, EPIC, LEGEND } = HeroQuality;

/** Where a hero grows fastest: in his own kind of attack, in the other sciences, or in command. */
export type Bent = 'bold' | 'steady' | 'leader';

/**
 * Soldier id and attack type are copied from the model's entry in SOLDIERS, so a hero cannot
 * disagree with the troops he leads. Giving him another model changes both, and with them the
 * science that counts as his main one.
 */
const hero = (heroId: number, name: string, post: string, quality: HeroQuality, model: SoldierModel, bent: Bent) => ({
  heroId,
  name,
  post,
  quality,
  model,
  bent,
  soldierId: SOLDIERS[model].soldierId,
  atkType: SOLDIERS[model].atkType,
});

/**
 * Inferred from the function, so a property added there reaches the type without a second edit.
 */
export type CastMember = ReturnType<typeof hero>;

/**
 * Reserves ten numbers for a hero: 1005 has 10050 for the attack, then 10051 and 10052 for the
 * skills. Heroes with different ids can therefore never share a skill id. The hero table refers to
 * these as rows of the skill table, so the skills must exist under the same numbers.
 */
export const skillIdsOf = (heroId: number) => ({
  atkSkillId: heroId * 10,
  skillId1: heroId * 10 + 1,
  skillId2: heroId * 10 + 2,
});

/**
 * Ids run from 1001 to 1055 without a gap and must be unique, since skill and text ids are
 * computed from them. Names must be unique too, because the sort order is looked up by name. A new
 * hero also needs a profile under the same id, or building the texts throws. Quality sets the base
 * and growth of the sciences, and the bent shifts them between the main science, the others and
 * command.
 */
export const CAST: readonly CastMember[] = [
  hero(1001, '卓娅', '船壳步兵', NORMAL, 'shieldTrooper', 'steady'),
  hero(1002, '陈小满', '补给文书', NORMAL, 'medicDrone', 'leader'),
  hero(1003, '特斯法耶', '舰队军需总监', LEGEND, 'repairRig', 'leader'),
  hero(1004, '考尔', '炮术军士', RARE, 'rocketeer', 'steady'),
  hero(1005, '韩知夏', '舰桥战术官', LEGEND, 'engineer', 'bold'),
  hero(1006, '格蕾塔', '反应堆工程师', RARE, 'repairRig', 'steady'),
  hero(1007, '黑泽隼', '王牌飞行员', EPIC, 'bladeDrone', 'bold'),
  hero(1008, '科菲', '装填手', NORMAL, 'rocketeer', 'leader'),
  hero(1009, '罗克珊', '接舷队长', EPIC, 'jumpTrooper', 'bold'),
  hero(1010, '奥布莱恩', '总教官', RARE, 'ironclad', 'leader'),
  hero(1011, '阿玛妮', '盾阵元帅', LEGEND, 'shieldTrooper', 'steady'),
  hero(1012, '帕科', '战地机修工', NORMAL, 'repairRig', 'bold'),
  hero(1013, '阮清荷', '神射手', RARE, 'gunner', 'bold'),
  hero(1014, '哈达德', '炮群指挥', EPIC, 'artilleryWalker', 'steady'),
  hero(1015, '芬珂', '泊位调度官', NORMAL, 'engineer', 'leader'),
  hero(1016, '尼科斯', '坑道兵', RARE, 'hound', 'bold'),
  hero(1017, '基莉亚', '异种生物学家', EPIC, 'engineer', 'steady'),
  hero(1018, '塞莱斯特', '大副', LEGEND, 'jumpTrooper', 'leader'),
  hero(1019, '埃里克', '列兵', NORMAL, 'ironclad', 'steady'),
  hero(1020, '雅拉', '喷火工兵', RARE, 'gunner', 'leader'),
  hero(1021, '朴松岩', '首席参谋', LEGEND, 'engineer', 'leader'),
  hero(1022, '艾拉', '破口侦察兵', NORMAL, 'jumpTrooper', 'bold'),
  hero(1023, '沃尔夫', '近卫军司令', LEGEND, 'walkerTank', 'steady'),
  hero(1024, '阿伦', '通信官', RARE, 'engineer', 'bold'),
  hero(1025, '萨仁', '机甲驾驶员', RARE, 'walkerTank', 'bold'),
  hero(1026, '德肖恩', '甲板炮手', NORMAL, 'gunner', 'bold'),
  hero(1027, '玛尔戈', '舰队外科医生', RARE, 'medicDrone', 'bold'),
  hero(1028, '伊迪尔', '沙漠袭击队长', RARE, 'hound', 'leader'),
  hero(1029, '姆本巴', '先锋队长', LEGEND, 'hound', 'bold'),
  hero(1030, '莉可', '无人机操作员', NORMAL, 'medicDrone', 'steady'),
  hero(1031, '列昂尼德', '攻城工程师', EPIC, 'artilleryWalker', 'bold'),
  hero(1032, '西格丽德', '持盾官', EPIC, 'shieldTrooper', 'steady'),
  hero(1033, '里顿', '领航员', RARE, 'engineer', 'steady'),
  hero(1034, '埃斯特班', '军械总长', LEGEND, 'rocketeer', 'leader'),
  hero(1035, '塔兹莉', '夜战步兵', RARE, 'bladeDrone', 'steady'),
  hero(1036, '纳努克', '重装步兵', NORMAL, 'walkerTank', 'steady'),
  hero(1037, '阿贝娜', '后勤部长', EPIC, 'medicDrone', 'leader'),
  hero(1038, '卡勒姆', '火箭专家', RARE, 'rocketeer', 'bold'),
  hero(1039, '霍青', '重装突击少校', EPIC, 'ironclad', 'bold'),
  hero(1040, '马纳亚', '破门组长', RARE, 'jumpTrooper', 'steady'),
  hero(1041, '罗德里戈', '私掠舰长', EPIC, 'hound', 'leader'),
  hero(1042, '琪拉', '探路兵', NORMAL, 'hound', 'steady'),
  hero(1043, '巴卡里', '隔舱守卫长', RARE, 'shieldTrooper', 'leader'),
  hero(1044, '塔莉亚', '防空指挥', RARE, 'gunner', 'steady'),
  hero(1045, '尹时雨', '渗透专员', EPIC, 'bladeDrone', 'steady'),
  hero(1046, '千代', '旧军团剑术师范', LEGEND, 'bladeDrone', 'bold'),
  hero(1047, '巴尔比尔', '机甲连长', EPIC, 'walkerTank', 'leader'),
  hero(1048, '梅芙', '目标分析师', EPIC, 'gunner', 'bold'),
  hero(1049, '萨米', '穿梭机驾驶员', NORMAL, 'medicDrone', 'bold'),
  hero(1050, '莱拉妮', '防线军士长', EPIC, 'ironclad', 'steady'),
  hero(1051, '范德梅尔', '复役上将', RARE, 'repairRig', 'leader'),
  hero(1052, '约瑟芬', '主炮长', LEGEND, 'artilleryWalker', 'bold'),
  hero(1053, '阿马鲁', '布雷官', EPIC, 'rocketeer', 'steady'),
  hero(1054, '普丽娅', '截击队长', EPIC, 'jumpTrooper', 'bold'),
  hero(1055, '蒂亚戈', '打捞队长', EPIC, 'repairRig', 'steady'),
];
