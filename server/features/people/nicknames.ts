import { pickOne } from '@/runtime/rules/lists';

const words = (text: string) => text.trim().split(/\s+/);

const MOODS = words('熬夜 摸鱼 迷路 失眠 追光 逆风 退役 路过 发呆 掉线 晕船 早起 佛系 倔强 沉默 加班 看海 等风');
const BEINGS = words('企鹅 水母 柴犬 橘猫 领航员 炮手 轮机长 鲸鱼 刺猬 信使 厨子 学徒 海獭 老兵 乌鸦 仓鼠');
const PLACES = words('猎户座 半人马 土星环 火星 月背 北落 柯伊伯 天狼 银河 木卫二 深空 曲率 奥尔特 南十字');
const TRADES = words('快递员 钉子户 拾荒者 摆渡人 修理工 观光客 老司机 守夜人 气象员 包租婆 邮差 渔夫');
const DEEDS = words('一炮 一口 半夜 单手 闭眼 提灯 踏月 乘风 煮酒 横刀');
const AIMS = words('摘星辰 过银河 打虫子 开星舰 等天亮 看极光 渡长夜 数流星 守孤城 追彗星');
const FIRST_HALVES = words('青 墨 白 南 北 凌 孤 晚 浅 苍 初 半 听 拾 临 寒');
const SECOND_HALVES = words('川 舟 屿 鸢 辰 野 澜 歌 枫 砚 弦 霜 鹿 桥 渊 禾');
const SMALL = words('阿 小 老 大');
const FAMILIAR = words('陈 周 许 赵 橙子 土豆 汤圆 石头 年糕 核桃 团子 胡椒');
const CALLSIGNS = words('Nova Echo Vesper Kiwi Orion Mako Luna Zero Atlas Pixel Rook Juno');
const TAILS = words('07 42 77 233 404 996 _X _CN 酱 同学');

/** The ways in which people name themselves: one word from each list. */
const PATTERNS = [
  [MOODS, ['的'], BEINGS],
  [PLACES, TRADES],
  [DEEDS, AIMS],
  [FIRST_HALVES, SECOND_HALVES],
  [SMALL, FAMILIAR, words('不加糖 在巡航 别开炮 来了 本尊 很忙')],
  [CALLSIGNS, TAILS],
];

export const drawNickname = (random: () => number): string =>
  pickOne(PATTERNS, random)
    .map((choices) => pickOne(choices, random))
    .join('');
