/*
 * Defines all equipment in the game and gives each piece its id. Three hand-written tables hold
 * weapons, defences and engines as short tuples; ofKind turns them into named records, and ARMOURY
 * joins the results and numbers them in order. An id is thus nothing but a position, and the order
 * of the tables is part of the data. Other content looks pieces up by name through equipIdOf or
 * filters ARMOURY by tier and quality, as the fortress prizes do. PROP_SCALES lists the properties
 * that a piece may have as its main one.
 */
import { EquipType, ItemQuality, PropType } from '@/runtime/config/CommonEnum';

/**
 * One-letter names keep a design on a single line: C is NORMAL, B is RARE, A is EPIC and S is
 * LEGEND. The fortress prizes are drawn from EPIC upwards, which in these tables means A and S.
 */
const { NORMAL: C, RARE: B, EPIC: A, LEGEND: S } = ItemQuality;
/**
 * These ten names serve both as keys of PROP_SCALES and as entries in the design tables. The
 * spellings DEFENSE and DEFENCE both come from the enum, so copy them as they are.
 */
const { KINETIC_ATTACK, ENERGY_ATTACK, PSIONIC_ATTACK, KINETIC_DEFENSE, ENERGY_DEFENCE, TROOPS_MAX } = PropType;
const { KINETIC_HIT, KINETIC_DODGE, KINETIC_CRIT, PSIONIC_DEFENCE_RATIO } = PropType;

/** What each property of a piece is worth, measured in points of attack. */
export const PROP_SCALES = {
  [KINETIC_ATTACK]: 1,
  [ENERGY_ATTACK]: 1,
  [PSIONIC_ATTACK]: 1,
  [KINETIC_DEFENSE]: 1,
  [ENERGY_DEFENCE]: 1,
  [TROOPS_MAX]: 1.5,
  [KINETIC_HIT]: 15,
  [KINETIC_DODGE]: 12,
  [KINETIC_CRIT]: 20,
  [PSIONIC_DEFENCE_RATIO]: 15,
};

/**
 * Derived from the scales, so a design cannot take a main property that has none. To introduce a
 * new property, give it a scale first.
 */
export type GearProp = keyof typeof PROP_SCALES;

/** Five generations of equipment, for heroes of ever higher level. */
export type Tier = 1 | 2 | 3 | 4 | 5;

/**
 * `picture` counts within its own kind: 1 is one image among weapons and another among defences.
 * Designs may share it, as the three light lances of tier 4 share picture 5, so it does not
 * identify a piece. The name does, because equipIdOf searches by it; keep names unique across all
 * three tables. Tiers rise down each table, yet a new row must not be slotted in where it would
 * fit, since that moves the ids of everything after it.
 */
type Design = readonly [Tier, ItemQuality, picture: number, GearProp, name: string, describe: string];

// prettier-ignore
const WEAPONS: Design[] = [
  [1, C, 1, KINETIC_ATTACK, '制式手枪', '每位船员成年时都会领到一把，多数人希望永远用不上。'],
  [1, B, 1, KINETIC_ATTACK, '军官配枪', '握把被三任主人磨得发亮，准星一次也没偏过。'],
  [1, C, 2, ENERGY_ATTACK, '脉冲冲锋枪', '舱内巡逻用的短枪，打不穿船壳，打得穿虫壳。'],
  [1, B, 2, ENERGY_ATTACK, '“急雨”冲锋枪', '拆掉了限流阀。军械处对此不予置评。'],
  [1, C, 19, PSIONIC_ATTACK, '练习飞刃', '灵能学员的第一课：先让它飞起来，再让它别飞回来。'],
  [1, B, 19, PSIONIC_ATTACK, '“燕返”飞刃', '薄得能随念头转弯，出手之后总会回到掌心。'],
  [1, B, 3, KINETIC_ATTACK, '登陆卡宾枪', '为登陆日封存了十一年，枪油还是地球的味道。'],
  [2, C, 4, KINETIC_ATTACK, '清舱霰弹枪', '走廊里用不着瞄准。'],
  [2, B, 4, KINETIC_ATTACK, '“逐客令”霰弹枪', '接舷队的最爱，一枪就能让门口重新空出来。'],
  [2, C, 6, ENERGY_ATTACK, '切割喷枪', '本是船坞的工具，工人们发现它对甲壳同样好用。'],
  [2, A, 6, ENERGY_ATTACK, '“新年”喷火器', '雅拉亲手调校，火焰有七种颜色，每一种都很烫。'],
  [2, B, 15, PSIONIC_ATTACK, '神经震荡弹', '炸开时没有声音，虫群却会一齐缩起触角。'],
  [2, A, 15, PSIONIC_ATTACK, '“噤声”震荡弹', '让方圆百米的虫子暂时听不见母巢。'],
  [2, A, 14, KINETIC_ATTACK, '破障链锯', '锯齿取自虫颚。以彼之牙，还施彼身。'],
  [3, B, 8, KINETIC_ATTACK, '破甲榴弹筒', '先钻进去，再爆炸。顺序很重要。'],
  [3, A, 8, KINETIC_ATTACK, '“开罐器”榴弹筒', '专为盾甲虫设计，名字是炊事班起的。'],
  [3, B, 7, ENERGY_ATTACK, '电弧枪', '电流会自己寻找下一个目标，使用时请穿胶靴。'],
  [3, A, 7, ENERGY_ATTACK, '“惊蛰”电弧枪', '一声雷响，地下的虫子全都翻了上来。'],
  [3, B, 13, PSIONIC_ATTACK, '谐振战刀', '刀身随持有者的心跳震动，越冷静越锋利。'],
  [3, A, 13, PSIONIC_ATTACK, '雾岛流胁差', '从灰烬带打捞回来的短刀，刀铭只剩一个“归”字。'],
  [3, B, 16, ENERGY_ATTACK, '哨戒光炮', '不睡觉，不抱怨，不放过任何会动的东西。'],
  [4, B, 9, KINETIC_ATTACK, '转轮机炮', '六根炮管轮流休息，敌人没有这个待遇。'],
  [4, A, 9, KINETIC_ATTACK, '“铁砧”转轮炮', '矿站沦陷前的最后一批货，每根炮管都有工人的签名。'],
  [4, S, 18, KINETIC_ATTACK, '“九分钟”弹鼓炮', '哈达德订制的加大弹鼓，恰好能多撑九分钟。'],
  [4, B, 5, ENERGY_ATTACK, '聚焦光矛', '把一整块电池的能量收进针尖大的一点。'],
  [4, A, 5, ENERGY_ATTACK, '“晨星”光矛', '夜战时亮得像金星，老兵看了会想家。'],
  [4, S, 5, ENERGY_ATTACK, '“灯塔”光矛', '透镜取自晚潮的灯塔。它依然在为人指路。'],
  [4, A, 10, PSIONIC_ATTACK, '梦魇投射器', '把一段噩梦抛进敌阵。虫子原来也会做梦。'],
  [4, S, 10, PSIONIC_ATTACK, '“摇篮曲”投射器', '模仿女王的低语，让整支虫群放下戒备。'],
  [5, A, 11, KINETIC_ATTACK, '磁轨步枪', '目标倒下之后，枪声才赶到。'],
  [5, S, 17, KINETIC_ATTACK, '“一息”狙击枪', '枪上没有弹匣。造它的人认为第二发是多余的。'],
  [5, A, 12, ENERGY_ATTACK, '舰用副炮', '从长夜号左舷拆下，加了个把手就算单兵武器。'],
  [5, S, 12, ENERGY_ATTACK, '“破晓”重炮', '与主炮同源。开火的一瞬，长夜里会有影子。'],
  [5, A, 20, PSIONIC_ATTACK, '虚空长刃', '刃口并不存在，只是持有者坚信它在那里。'],
  [5, S, 20, PSIONIC_ATTACK, '“三百”长刃', '三百柄断刀熔成一柄，挥动时像有许多人一同发力。'],
];

// prettier-ignore
const DEFENCES: Design[] = [
  [1, C, 2, KINETIC_DEFENSE, '防刺背心', '挡得住幼虫的牙，口袋里还能放两块口粮。'],
  [1, B, 2, KINETIC_DEFENSE, '老兵的背心', '补丁摞着补丁，每一块都是一条经验。'],
  [1, C, 3, ENERGY_DEFENCE, '滤光面罩', '焊工的面罩，对酸液的闪光同样有效。'],
  [1, B, 3, ENERGY_DEFENCE, '镜面面罩', '能把一部分光束弹回去，也方便整理仪容。'],
  [1, C, 6, TROOPS_MAX, '行军护胫', '少一个崴脚的，就多一个能打的。'],
  [1, B, 6, TROOPS_MAX, '空降护胫', '落地之后还能站起来的人，明显变多了。'],
  [2, C, 1, KINETIC_DEFENSE, '合金胸甲', '用退役舱壁冲压而成，背面还印着“小心台阶”。'],
  [2, B, 1, KINETIC_DEFENSE, '复合胸甲', '两层合金夹一层虫胶，比看上去结实得多。'],
  [2, A, 1, KINETIC_DEFENSE, '“教官”胸甲', '每颗铆钉都被人半夜偷偷紧过一遍。'],
  [2, C, 9, ENERGY_DEFENCE, '护盾背包', '嗡嗡响就是正常。不响了请立即卧倒。'],
  [2, B, 9, ENERGY_DEFENCE, '双芯护盾背包', '一块电芯过载时，另一块正好冷却完毕。'],
  [2, B, 15, TROOPS_MAX, '孢子滤罩', '在雨林里，呼吸也会造成减员。'],
  [2, A, 15, TROOPS_MAX, '全封闭滤罩', '玛尔戈医生设计，附赠一页措辞严厉的说明书。'],
  [3, B, 8, KINETIC_DEFENSE, '棘刺肩甲', '让扑上来的虫子后悔自己的冲劲。'],
  [3, A, 8, KINETIC_DEFENSE, '甲虫王肩甲', '整块盾甲虫背壳打磨而成，原主人用它挡过炮弹。'],
  [3, B, 11, ENERGY_DEFENCE, '蜂巢力场', '碎掉一格，其余的格子会挤过来补上。'],
  [3, A, 11, ENERGY_DEFENCE, '“极光”力场', '受击时泛起绿色光幕，好看得让人忘了躲。'],
  [3, B, 13, TROOPS_MAX, '指挥头盔', '每个士兵的心跳都显示在眼前，一个也不会被落下。'],
  [3, A, 13, TROOPS_MAX, '近卫军头盔', '第一舰队的遗物。看见它，散兵会自己聚拢过来。'],
  [4, B, 7, KINETIC_DEFENSE, '动力臂铠', '可以徒手掰开虫颚，前提是你敢把手伸进去。'],
  [4, A, 12, KINETIC_DEFENSE, '隔舱门盾', '曾是一扇门。它依然只对自己人敞开。'],
  [4, S, 12, KINETIC_DEFENSE, '“登舰桥”大盾', '寂静星港的三百面盾之一，六小时只退过一步。'],
  [4, A, 14, ENERGY_DEFENCE, '相位假面', '让佩戴者与光束错开半拍。'],
  [4, S, 14, ENERGY_DEFENCE, '“无名”假面', '连光都认不出戴着它的人。'],
  [4, B, 10, TROOPS_MAX, '负重外骨骼', '每人多背一份补给，队伍就能多带一个人。'],
  [4, A, 10, TROOPS_MAX, '救援外骨骼', '设计载重是两名伤员。实测纪录是五名。'],
  [5, A, 5, KINETIC_DEFENSE, '龙骨战甲', '材料取自战舰龙骨，本该用来承受跃迁。'],
  [5, S, 5, KINETIC_DEFENSE, '“二一六”战甲', '内壁刻着二百一十六个舰名。它们再一次为你断后。'],
  [5, A, 4, ENERGY_DEFENCE, '偏转神盾', '缩小到一人高的舰用护盾。'],
  [5, S, 4, ENERGY_DEFENCE, '“日冕”神盾', '为贴着恒星逃亡而造，此后再没遇到算得上热的东西。'],
  [5, S, 16, TROOPS_MAX, '“长夜”旗盾', '盾面是舰徽。它立在哪里，哪里就是人类的国土。'],
];

// prettier-ignore
const ENGINES: Design[] = [
  [1, C, 12, KINETIC_HIT, '稳定陀螺', '手可以抖，枪口不会。'],
  [1, B, 12, KINETIC_HIT, '航海陀螺', '从领航室借来的，至今没人发现。'],
  [1, C, 3, KINETIC_DODGE, '姿态喷口', '猛地把你推开半米，通常是往对的方向。'],
  [1, B, 3, KINETIC_DODGE, '矢量喷口', '截击机的备件，装在人身上略显激动。'],
  [1, B, 14, ENERGY_DEFENCE, '备用电池组', '帕科改装。请勿询问咖啡味从何而来。'],
  [2, C, 11, KINETIC_CRIT, '弱点扫描仪', '把甲壳的接缝标成红色。'],
  [2, B, 11, KINETIC_CRIT, '解剖扫描仪', '录入了基莉亚博士的全部笔记，连涂鸦也在。'],
  [2, B, 2, PSIONIC_DEFENCE_RATIO, '消磁线圈', '脑子里的低语，会变成普通的耳鸣。'],
  [2, A, 6, KINETIC_ATTACK, '增压阀', '红线之后还有一格，格蕾塔用指甲划的。'],
  [3, B, 7, KINETIC_HIT, '火控雷达', '在沙暴里也数得清虫子有几条腿。'],
  [3, A, 7, KINETIC_HIT, '深空阵列', '原本用来寻找新家园，找一只虫子绰绰有余。'],
  [3, B, 8, KINETIC_DODGE, '诱饵蜘蛛', '跑在你前面，并且装得比你好吃。'],
  [3, A, 9, PSIONIC_DEFENCE_RATIO, '白噪发生器', '播放地球的雨声。虫群的意志穿不过一场雨。'],
  [4, B, 4, ENERGY_DEFENCE, '回热涡轮', '把挨打产生的热量存起来，稍后奉还。'],
  [4, A, 10, KINETIC_CRIT, '精密机械臂', '外科手术用的型号，同样擅长找到要害。'],
  [4, S, 1, KINETIC_DODGE, '“隼”式引擎', '十二架里唯一飞回来的那台。'],
  [4, A, 13, TROOPS_MAX, '纳米修复站', '小伤当场补好，不必再有人退下火线。'],
  [5, A, 2, PSIONIC_DEFENCE_RATIO, '心灵锚', '女王开口时，它会轻声重复你自己的名字。'],
  [5, A, 5, ENERGY_ATTACK, '微型聚变堆', '一颗装得进背包的太阳。'],
  [5, S, 5, TROOPS_MAX, '“老姑娘”之心', '长夜号换下的第一枚堆芯。超期服役，仍然滚烫。'],
  [5, S, 11, KINETIC_CRIT, '“十步”推演仪', '韩知夏的算法。它标出的不是敌人的弱点，而是下一个。'],
];

/**
 * The 35 weapons take 10001 to 10035, the 31 defences 10036 to 10066 and the 21 engines 10067 to
 * 10087. Even a weapon added at the end of WEAPONS would therefore shift all defences and engines.
 * New weapons or defences need a further ofKind call after the engines.
 */
const FIRST_EQUIP_ID = 10001;

/**
 * Stamps a whole table with its equipment type and swaps tuple positions for field names. It
 * leaves out equipId, because the number has to run on across the three tables and can be given
 * only once they are joined.
 */
const ofKind = (equipType: EquipType, pictures: string, designs: Design[]) =>
  designs.map(([tier, quality, picture, mainProp, name, describe]) => {
    // Picture numbers are padded to two digits to match the asset names: weapon picture 1 gives
    // equip_weapon_01 and picture 19 gives equip_weapon_19.
    const icon = `equip_${pictures}_${String(picture).padStart(2, '0')}`;
    return { equipType, tier, quality, icon, mainProp, name, describe };
  });

/** Every piece of equipment. Ids follow the order and players' bags hold them, so new pieces go at the very end. */
export const ARMOURY = [
  ...ofKind(EquipType.WEAPON_MODULE, 'weapon', WEAPONS),
  ...ofKind(EquipType.DEFENSE_MODULE, 'defence', DEFENCES),
  ...ofKind(EquipType.ENGINEERING_MODULE, 'engine', ENGINES),
].map((design, index) => ({ equipId: FIRST_EQUIP_ID + index, ...design }));

/**
 * Inferred from the list, so a field added in ofKind appears here by itself.
 */
export type Piece = (typeof ARMOURY)[number];

/**
 * Lets other content name a piece instead of copying its number. The match is exact and includes
 * the Chinese quotation marks that are part of some names, as in “急雨”冲锋枪. Renaming a piece
 * therefore means changing its callers as well.
 */
export function equipIdOf(name: string): number {
  // With two pieces of the same name, the earlier one would be returned and the later one could
  // not be reached by name.
  const piece = ARMOURY.find((candidate) => candidate.name === name);
  // Throwing makes a misspelt name fail at once, with the name in the message, rather than letting
  // an undefined id slip into a reward.
  if (!piece) throw new Error(`No equipment is called ${name}`);
  return piece.equipId;
}
