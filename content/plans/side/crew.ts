import { blueGems, particles } from '@content/goods/notation';
import {
  armourBox,
  coffee,
  geneMaps,
  hotMeal,
  memoryChips,
  serumOfChoice,
  stabilisers,
  weaponBox,
} from '@content/plans/goods';
import { HeroQuality } from '@/runtime/config/CommonEnum';
import { chain, type Chain } from './Chain';

const crew = (count: number, quality?: HeroQuality) => ({ kind: 'crew', count, of: quality }) as const;
const trained = (count: number, level: number) => ({ kind: 'crewAtLevel', count, of: level }) as const;
const hardened = (count: number, level: number) => ({ kind: 'strengthenedTo', count, of: level }) as const;
const dressed = (count: number) => ({ kind: 'worn', count }) as const;

// prettier-ignore
export const CREW: Chain[] = [
  chain(1, (n) => [coffee(), blueGems(10 + 5 * n)],
    ['够打一桌牌', crew(6)], ['食堂开始排队', crew(8)], ['两班轮休', crew(10)], ['名字要想一想', crew(12)],
    ['生日天天有', crew(15)], ['有人组了乐队', crew(20)], ['宿舍住不下', crew(25)], ['半艘旧舰队', crew(30)]),
  chain(1, (n) => [memoryChips(1 + Math.floor(n / 4)), hotMeal()],
    ['会瞄准了', trained(5, 10)], ['敢站前排了', trained(5, 15)], ['能带新人了', trained(5, 20)],
    ['教官点了头', trained(5, 25)], ['八个老兵', trained(8, 30)], ['闭眼拆枪', trained(8, 35)],
    ['虫子认得他们', trained(8, 40)], ['九张熟面孔', trained(9, 45)], ['话越来越少', trained(9, 50)],
    ['传说里的人', trained(9, 55)]),
  chain(1, (n) => [weaponBox(), armourBox(), particles(5 * n)],
    ['人手一件', dressed(6)], ['凑成三套', dressed(9)], ['四套正装', dressed(12)], ['五人全副武装', dressed(15)],
    ['更衣室扩建', dressed(18)], ['七套挂满一墙', dressed(21)], ['没人穿便服', dressed(27)]),
  chain(5, (n) => [stabilisers(n), geneMaps(5 * n)],
    ['趁热打铁', hardened(3, 2)], ['敲出火花', hardened(6, 3)], ['邻舱来投诉', hardened(6, 4)],
    ['军械长笑了', hardened(6, 5)], ['手感来了', hardened(3, 7)], ['一把好枪', hardened(1, 8)], ['锤下无废铁', hardened(1, 10)]),
  chain(8, (n) => [serumOfChoice(n), blueGems(50 * n)],
    ['两张王牌', crew(2, HeroQuality.LEGEND)], ['王牌凑满一桌', crew(4, HeroQuality.LEGEND)]),
];
