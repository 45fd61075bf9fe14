import { CAST } from '@content/crew/cast';
import { keyed, listed, texts } from '@content/define';
import { Property } from '@content/player/properties';
import { references, to } from '@content/references';
import { EquipType, IntegralType, ItemQuality, ItemType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { sumOf } from '@/runtime/rules/lists';
import { ARMOURY, equipIdOf, type Piece } from './armoury';
import {
  balance,
  boost,
  box,
  choiceBox,
  luckyBox,
  pack,
  repairKit,
  stock,
  type Item,
  type Label,
  type Lot,
} from './itemKinds';
import {
  alloy,
  blueGems,
  energy,
  exploit,
  hero,
  item,
  material,
  orders,
  particles,
  piece,
  redGems,
  stamina,
  troops,
  type Triple,
} from './notation';

const { NORMAL: C, RARE: B, EPIC: A, LEGEND: S } = ItemQuality;

const ODDS: Record<ItemQuality, number> = { [C]: 50, [B]: 30, [A]: 10, [S]: 3 };
const LETTERS: Record<ItemQuality, string> = { [C]: 'C', [B]: 'B', [A]: 'A', [S]: 'S' };

const resource = (...label: Label) => balance(ItemType.RESOURCE, label);
const named = (...names: string[]) => names.map((name) => piece(equipIdOf(name)));
const anyPiece = (fits: (candidate: Piece) => boolean) =>
  ARMOURY.filter(fits).map(({ equipId, quality }): [Triple, number] => [piece(equipId), ODDS[quality]]);
const earlyPiece = (kind: EquipType) => anyPiece(({ equipType, tier }) => equipType === kind && tier <= 2);

// prettier-ignore
const BALANCES = [
  resource(ResourceId.RED_GEM, S, 'Common_icon_ruby', '红晶', '从地球带出来的晶石，再也不会有新的了。可以兑换蓝晶。'),
  resource(ResourceId.BLUE_GEM, A, 'Common_icon_sapphire', '蓝晶', '舰队的通用货币，用于招募船员、加快工程和购买补给。'),
  resource(ResourceId.TROOPS, B, 'Common_icon_bingli', '预备队', '在军营待命的士兵，随时补上部队在战斗中的阵亡。'),
  resource(ResourceId.MILITARY_ORDERS, B, 'Common_icon_junling', '军令', '在星球表面调动部队的授权，会随时间恢复。'),
  resource(ResourceId.ENERGY, C, 'Common_icon_nengli', '能源', '反应堆的产出。研究、建造和鉴定装备都离不开它。'),
  resource(ResourceId.ALLOY, C, 'Common_icon_hejing', '合金', '舰上一切东西的原料，用于升级设施和强化装备。'),
  resource(ResourceId.PARTICLE, B, 'Common_icon_lizi', '粒子', '约束在磁瓶里的高能粒子，能让工程立即完成。'),
  resource(ResourceId.ENGINE_LOAD, C, 'Common_icon_yinqing', '引擎负载', '连续出击会让引擎过热，满载后须等它冷却。'),
  resource(ResourceId.DRONE, B, 'Common_icon_wurenji', '无人机', '替你去看看地平线那边有什么。它不回来，消息会。'),
  resource(ResourceId.EXPLOIT, B, 'Common_icon_gongxun', '功勋', '舰队记得你打过的每一仗。'),
  resource(ResourceId.ACTOR_CONTRIBUTION, B, 'Common_icon_gongxian', '军团贡献', '为军团出力的凭证，可在军团商店换取物资。'),
  resource(ResourceId.PHYSICAL, B, 'Common_icon_tili_1', '体力', '在作战室出击、发起战役时消耗，会随时间恢复。指挥官也得睡觉。'),
  balance(ItemType.INTEGRAL, [IntegralType.TOURNAMENT, A, 'item_icon_jifen', '争霸积分', '在个人争霸赛中赢得，可兑换赛事奖品。']),
  balance(ItemType.LEGION_EXP, [20003, B, 'item_legion_exp', '军团经验', '每位成员的战绩，都会让军团更加壮大。']),
  balance(ItemType.LEGION_FUND, [20002, B, 'item_legion_fund', '军团资金', '军团的公款，用于研究科技和发起要塞战。']),
];

// prettier-ignore
const MATERIALS = [
  stock([101, B, 'item_slate_gene', '基因图谱', '用来优化船员的基因，重新分配四门学科的加成。'], { recycles: energy(200) }),
  stock([102, C, 'item_gene_01', '基础基因液', '供C级船员突破等级上限。味道像放凉的米汤。'], { recycles: energy(100) }),
  stock([103, B, 'item_gene_02', '活性基因液', '供B级船员突破等级上限。注射后会饿上三天。'], { recycles: energy(300) }),
  stock([104, A, 'item_gene_03', '精纯基因液', '供A级船员突破等级上限。一整舱培养槽只出这一管。'], { recycles: energy(900) }),
  stock([105, S, 'item_gene_04', '始源基因液', '供S级船员突破等级上限。取自方舟基因库的最里层。'], { recycles: energy(2700) }),
  stock([114, A, 'item_chip_memory', '记忆芯片', '一位老兵自愿留下的战斗记忆。用于特训，让船员获得更多经验。'], { recycles: energy(1000) }),
  stock([1009, A, 'item_guard_02', '强化稳定剂', '强化装备时使用，即使失败也不会降级。'], { recycles: alloy(1500) }),
  stock([1101, C, 'item_husk_jaw', '虫颚', '离开主人三天后仍会咬人。富含金属，可回收为合金。'], { recycles: alloy(120) }),
  stock([1102, C, 'item_husk_wing', '虫翼', '天然的集光薄膜，孩子们拿它糊风筝。可回收为能源。'], { recycles: energy(80) }),
  stock([1103, B, 'item_husk_claw', '掘地巨爪', '比舰上最好的钻头还硬。可回收为合金。'], { recycles: alloy(500) }),
  stock([1104, B, 'item_venom', '酸囊原液', '极好的电解液，只是不能用手拿。可回收为能源。'], { recycles: energy(350) }),
  stock([1105, B, 'item_husk_sting', '带电尾刺', '尖端总悬着一点蓝光。可回收为粒子。'], { recycles: particles(2) }),
  stock([1106, A, 'item_husk_shell', '盾甲虫背壳', '上面嵌着十七发没能打穿的子弹。可回收为大量合金。'], { recycles: alloy(3000) }),
  stock([1107, A, 'item_husk_egg', '休眠虫卵', '研究室高价收购，并请你千万不要捂热它。可回收为蓝晶。'], { recycles: blueGems(10) }),
  stock([1108, A, 'item_husk_skull', '禁卫头骨', '它到死都面朝着巢外。上交舰队可换取功勋。'], { recycles: exploit(100) }),
  stock([1109, S, 'item_amber', '王浆琥珀', '里面封着一朵花，而这颗星球上并没有花。可回收为蓝晶。'], { recycles: blueGems(80) }),
];

// prettier-ignore
const SUPPLIES = [
  repairKit([115, C, 'item_repair_01', '应急补漏包', '胶带，很多胶带。'], 10, { recycles: alloy(200) }),
  repairKit([116, B, 'item_repair_02', '船壳修理箱', '损管队的标准装备。'], 20, { recycles: alloy(400) }),
  repairKit([117, A, 'item_repair_03', '纳米修复剂', '倒在裂口上，看它自己长好。'], 30, { recycles: alloy(600) }),
  pack([121, C, 'item_alloy_01', '回炉合金', '旧床架和旧餐盘熔成的。'], alloy(1000)),
  pack([122, B, 'item_alloy_02', '标准合金锭', '盖着铁砧矿站的钢印。'], alloy(5000)),
  pack([123, A, 'item_alloy_03', '舰用装甲板', '从残骸上整块切下。'], alloy(20000), { useLevel: 10 }),
  pack([124, S, 'item_alloy_04', '龙骨铸件', '本该属于一艘新船。'], alloy(100000), { useLevel: 20 }),
  pack([125, C, 'item_fuel_01', '藻油桶', '农业舱的副产品，闻着像海。'], energy(1000)),
  pack([126, B, 'item_fuel_02', '重氢罐', '采冰队从彗星里榨出来的。'], energy(5000)),
  pack([127, A, 'item_fuel_03', '跃迁燃料', '我们不再逃了，它可以另作他用。'], energy(20000), { useLevel: 10 }),
  pack([128, S, 'item_fuel_04', '反物质封罐', '请轻拿，并且不要放。'], energy(100000), { useLevel: 20 }),
  pack([129, B, 'item_core_02', '粒子磁瓶', '摇一摇会发光，但请别摇。'], particles(10)),
  pack([130, A, 'item_box_particle', '粒子储运箱', '加速器一整周的收成。'], particles(50)),
  pack([131, C, 'item_card_conscript', '志愿兵名册', '每个名字旁边都按了手印，怕人不信。'], troops(200)),
  pack([132, B, 'item_box_troops', '休眠舱唤醒令', '他们睡下时，还在地球轨道上。'], troops(1000)),
  pack([133, C, 'item_coffee', '合成咖啡', '除了提神，哪一点都不像咖啡。'], stamina(3)),
  pack([134, B, 'item_box_supply', '热饭盒', '巴尔比尔的大锅里盛出来的。'], stamina(10)),
  pack([135, B, 'item_slate_order', '空白手令', '章已经盖好了，内容请自己填。'], orders(5)),
  pack([136, B, 'item_crystal_02', '蓝晶原石', '切开之前，谁都以为是块冰。'], blueGems(20)),
  pack([137, A, 'item_box_sapphire', '蓝晶保险箱', '密码写在箱底。'], blueGems(200)),
  pack([138, S, 'item_box_ruby', '传家红晶', '某户人家带上船的唯一行李。'], redGems(30)),
  pack([139, B, 'item_medal_bronze', '登陆纪念章', '颁给每一个踏上地面的人。'], exploit(50)),
  pack([140, A, 'item_medal_hunter', '猎巢勋章', '背面刻着同去的人的名字。'], exploit(300)),
];

// prettier-ignore
const BOOSTS = [
  boost([151, B, 'item_card_collect_double', '熔炉增压许可', '轮机长皱着眉签的字。'], Property.AlloySpeed, 8, { recycles: alloy(500) }),
  boost([152, B, 'item_stim_speed', '反应堆催化剂', '让“老姑娘”年轻一个晚上。'], Property.EnergySpeed, 8, { recycles: energy(500) }),
  boost([153, A, 'item_card_build', '全舰动员令', '连厨师都下了车间。'], Property.AllOutput, 24),
  boost([154, B, 'item_card_month', '轮休排班表', '终于有人替你值夜班了。'], Property.MoreStamina, 24),
  boost([155, A, 'item_card_legion', '战时授权书', '先打，报告以后再补。'], Property.MoreOrders, 24, { useLevel: 5 }),
];

// prettier-ignore
const BOXES = [
  box([201, S, 'item_box_season', '争霸赛奖箱', '箱盖上留着刻名字的地方。'], [blueGems(300), material(105, 5), material(1009, 5)]),
  box([202, C, 'item_box_01', '日常补给箱', '陈小满打包的，系了三个结。'], [alloy(800), energy(500)]),
  box([203, B, 'item_box_02', '前线补给箱', '空投时摔瘪了一角。'], [alloy(3000), energy(2000), item(133)]),
  box([204, A, 'item_box_03', '远征补给箱', '够一支连队过冬。'], [alloy(12000), energy(8000), item(134), material(114)], { useLevel: 10 }),
  box([205, S, 'item_box_04', '军需总监的私藏', '“我给你留着呢。”'], [blueGems(200), item(124), item(128), material(1009, 3)], { useLevel: 20 }),
  box([206, S, 'item_ticket_gift', '就任贺礼', '全舰凑出来的，贺卡上签满了名字。'], [...named('军官配枪', '老兵的背心', '航海陀螺'), blueGems(100)]),
  luckyBox([207, B, 'item_box_weapon', '武器箱', '标签早已磨掉。随机获得一件1级或10级的武器模组。'], earlyPiece(EquipType.WEAPON_MODULE), { recycles: alloy(300) }),
  luckyBox([208, B, 'item_box_armour', '护甲箱', '尺码不保证合身。随机获得一件1级或10级的防御模组。'], earlyPiece(EquipType.DEFENSE_MODULE), { recycles: alloy(300) }),
  luckyBox([209, B, 'item_box_module', '零件箱', '晃起来叮当作响。随机获得一件1级或10级的工程模组。'], earlyPiece(EquipType.ENGINEERING_MODULE), { recycles: alloy(300) }),
  luckyBox([210, A, 'item_box_06', '精锐军械柜', '只发给回来过的人。随机获得一件20级或30级的装备。'], anyPiece(({ tier }) => tier === 3 || tier === 4), { useLevel: 15 }),
  luckyBox([211, S, 'item_box_08', '第一舰队军械库', '在灰烬带漂了十一年。随机获得一件40级的装备。'], anyPiece(({ tier }) => tier === 5), { useLevel: 30 }),
  luckyBox([212, B, 'item_box_surprise', '打捞货柜', '蒂亚戈也不知道里面是什么。随机获得一份物资，偶尔是虫巢里的珍品。'], [[alloy(1500), 30], [energy(1500), 30], [item(134), 15], [item(136), 15], [material(1107), 8], [material(1109), 2]]),
  luckyBox([213, B, 'item_box_05', '低温样本柜', '柜门结着霜。随机获得一批基因液或基因图谱。'], [[material(102, 5), 35], [material(103, 3), 30], [material(101, 5), 20], [material(104, 2), 12], [material(105), 3]]),
  choiceBox([214, B, 'item_ticket_support', '配给券', '凭券任选一份合金、能源、预备队或体力。'], [alloy(5000), energy(5000), troops(800), stamina(10)]),
  choiceBox([215, A, 'item_box_07', '基因库提取单', '任选一种基因液。越稀有的，给得越少。'], [material(102, 20), material(103, 10), material(104, 5), material(105, 2)]),
  choiceBox([216, A, 'item_box_choice', '军械长的推荐', '任选一件A级武器：动能、能量或灵能。10级可用。'], named('破障链锯', '“新年”喷火器', '“噤声”震荡弹')),
  choiceBox([217, A, 'item_key_03', '装备室钥匙', '任选一件A级防具，20级可用。拿完请锁门。'], named('甲虫王肩甲', '“极光”力场', '近卫军头盔'), { useLevel: 15 }),
  choiceBox([218, S, 'item_key_04', '老舰长的钥匙', '他留给继任者的柜子。任选一件S级武器，40级可用。'], named('“一息”狙击枪', '“破晓”重炮', '“三百”长刃'), { useLevel: 30 }),
  choiceBox([219, B, 'item_slate_tactic', '值勤调度单', '任选一件：熔炉增压许可、反应堆催化剂或轮休排班表。'], [item(151), item(152), item(154)]),
  box([220, B, 'item_card_train', '学院教材包', '页边写满了前几届的批注。'], [material(114, 2), material(101, 10)]),
  box([221, A, 'item_slate_weapon', '强化工具组', '军械长的全套家伙。'], [material(1009, 2), alloy(6000), energy(3000)]),
  box([230, A, 'item_card_recruit', '调任令', '后勤处终于批了他的第八次申请。'], [hero(1002), alloy(2000), energy(2000)]),
];

// prettier-ignore
const FROM_THE_LEGION = [
  pack([225, B, 'item_box_alloy', '军团合金配给', '各舰匀出来的，箱子上什么编号都有。'], alloy(15000)),
  pack([226, B, 'item_box_energy', '军团能源配给', '从自家矿脉一路押运回来。'], energy(15000)),
  luckyBox([227, B, 'item_box_legion', '军团互助箱', '谁有富余就往里放。随机获得体力、预备队、粒子或基因图谱。'], [[stamina(5), 25], [troops(1000), 30], [particles(5), 20], [material(101, 10), 25]]),
  choiceBox([228, A, 'item_slate_report', '军团基因配额', '团长签过字了。任选一种高等基因液。'], [material(103, 15), material(104, 6), material(105, 2)]),
  choiceBox([229, S, 'item_medal_gold', '教官的考核礼', '“你合格了。”任选一份稀有的培养物资。'], [material(105, 6), material(104, 18), material(114, 8)]),
  boost([231, A, 'item_medal_guard', '军团嘉奖令', '贴在食堂门口，人人干劲十足。'], Property.CrewExp, 72),
  choiceBox([232, S, 'item_ticket_tournament', '擂台边的补给', '赢家先挑。任选一份补给。'], [stamina(120), orders(15), particles(60)]),
  pack([301, A, 'item_ticket_campaign', '军团调兵令', '拿着它，哪座要塞都得给你让路。'], orders(5)),
  luckyBox([302, S, 'item_box_module', '军团珍藏军械', '退役的前辈留下的。随机获得一件A级或S级装备，30级或40级可用。'], anyPiece(({ tier, quality }) => (tier === 4 || tier === 5) && quality >= A), { useLevel: 20 }),
];

const ITEMS = [...BALANCES, ...MATERIALS, ...SUPPLIES, ...BOOSTS, ...BOXES, ...FROM_THE_LEGION];

const NAMES = new Map([
  ...ITEMS.map(({ row, name }) => [`item ${row.itemId}`, name] as const),
  ...ARMOURY.map(({ equipId, name }) => [`piece ${equipId}`, name] as const),
  ...CAST.map(({ heroId, name }) => [`hero ${heroId}`, `船员${name}`] as const),
]);

const GRADES = new Map(ARMOURY.map(({ equipId, quality }) => [equipId, `${LETTERS[quality]}级装备`]));

function goodsWords([type, id, num]: Triple) {
  if (type === RewardType.HERO) return NAMES.get(`hero ${id}`);
  return type === RewardType.EQUIP ? NAMES.get(`piece ${id}`) : `${NAMES.get(`item ${id}`)} ×${num}`;
}

/** What a lucky box may hold, with the chance of each; equipment by its quality. */
function oddsOf(lots: readonly Lot[]): string {
  const total = sumOf(lots, ([, weight]) => weight);
  const shares = new Map<string | undefined, number>();
  for (const [prize, weight] of lots) {
    const words = prize[0] === RewardType.EQUIP ? GRADES.get(prize[1]) : goodsWords(prize);
    shares.set(words, (shares.get(words) ?? 0) + weight / total);
  }
  return [...shares].map(([words, share]) => `${words}　${Math.round(1000 * share) / 10}%`).join('\n');
}

/** The detail pane lists no gains, so the description does. */
function describe({ desc, contents = [], lots }: Item): string {
  if (lots) return `${desc}\n获得概率：\n${oddsOf(lots)}`;
  const gains = contents.map(goodsWords);
  return gains.length === 0 ? desc : `${desc}\n${['使用后获得：', ...gains].join(gains.length > 1 ? '\n' : '')}`;
}

export default [
  keyed(
    ResTableNames.itemCfg,
    'itemId',
    ITEMS.map(({ row }) => row),
  ),
  ...ITEMS.map((one) => texts({ [one.row.name]: one.name, [one.row.desc]: describe(one) })),
  listed(
    ResTableNames.dropCfg,
    ITEMS.flatMap(({ drops = [] }) => drops),
  ),
  references(ResTableNames.itemCfg, {
    name: to.text,
    desc: to.text,
    icon: to.frame('Atlas/Goods'),
    recoveryRewards: to.goods,
  }),
];
