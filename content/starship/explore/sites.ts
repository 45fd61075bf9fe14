import { alloy, blueGems, energy, material, particles, troops, type Triple } from '@content/goods/notation';

/** A kind of place, in the order of the pictures in the atlas `Explore`. */
export interface Site {
  /** Five tasks, from the safest to the most dangerous. */
  names: string[];
  /** What is found there, for a task of this worth. */
  yields(worth: number): Triple;
  /** Why nothing was found. */
  mishap: string;
}

const [GENE_MAP, MEMORY_CHIP] = [101, 114];

const ore = (worth: number) => alloy(2000 * worth);
const fuel = (worth: number) => energy(1500 * worth);
const sparks = (worth: number) => particles(4 * worth);
const gems = (worth: number) => blueGems(5 * worth);
const survivors = (worth: number) => troops(300 * worth);
const samples = (worth: number) => material(GENE_MAP, 2 * worth);
const records = (worth: number) => material(MEMORY_CHIP, Math.ceil(worth / 3));

const site = (yields: Site['yields'], mishap: string, names: string): Site => ({
  names: names.split(' '),
  yields,
  mishap,
});

// prettier-ignore
export const SITES: readonly Site[] = [
  site(gems, '石门在无人机身后合上了', '沙下的台阶 没有门的塔 朝向地球的祭坛 每晚长高的金字塔 比虫群更老的陵墓'),
  site(records, '数据在传回的路上化成了杂音', '山顶的圆屋 还在转动的望远镜 最后一页观测日志 盯着我们的天文台 多出一颗星的星图'),
  site(sparks, '晶体的闪光烧坏了镜头', '会唱歌的石英 一夜长成的晶簇 蓝色的盐湖 封着闪电的矿脉 有心跳的水晶'),
  site(ore, '洞顶塌了下来', '吹出暖风的洞口 矿工留下的灯 没有回声的溶洞 墙上的爪痕 地图之外的第九层'),
  site(records, '信号突然中断，再也没有响起', '重复的求救信号 倒下的中继塔 用旧口令的呼叫 来自明天的广播 呼唤舰长名字的电波'),
  site(samples, '虫卵提前孵化了', '空了的卵壳 河滩上的黏液 无人看守的孵化场 正在变暖的虫卵 女王的育婴室'),
  site(survivors, '残骸滑进了深水', '搁浅的登陆艇 漂来的救生舱 敲击船壳的声音 第一舰队的旗舰 与我们同名的沉船'),
  site(fuel, '火山灰堵住了旋翼', '冒泡的温泉 黑色的雪 准点喷发的火山 岩浆里的影子 地心传来的钟声'),
  site(ore, '废墟里的炮塔还醒着', '拓荒者的菜园 摆好晚饭的空屋 只亮一盏灯的小镇 从里面锁上的避难所 一夜消失的城市'),
  site(samples, '藤蔓缠住了无人机', '发光的苔藓 排成直线的树 会挪地方的森林 学人说话的花 母树的一粒种子'),
  site(fuel, '暴风雪吞没了航线', '雪地上的脚印 山口的旧油库 冰层下的灯光 从不结冰的湖 会呼吸的山'),
  site(sparks, '碎石带打乱了编队', '坠落的气象卫星 星环上的反光 逆行的小卫星 月背的停机坪 跟了我们十一年的东西'),
];
