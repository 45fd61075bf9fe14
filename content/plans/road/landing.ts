import { equipIdOf } from '@content/goods/armoury';
import { blueGems, hero, particles, piece, troops } from '@content/goods/notation';
import { FacilityType as F } from '@/runtime/config/CommonEnum';
import { armourBox, coffee, partsBox, weaponBox } from '@content/plans/goods';
import { built, won } from '@content/plans/notation';
import type { Chapter } from './Chapter';

const [KOFI, GRETA] = [1008, 1006];

// prettier-ignore
export const LANDING: Chapter[] = [
  {
    title: '落地',
    ship: 1,
    prize: [piece(equipIdOf('登陆卡宾枪')), blueGems(50)],
    plans: [
      ['清出落脚点', won(101), '登陆舱摔偏了，虫群正在围拢。先把它们赶开，隔壁舱里还有人等着开门。', coffee()],
      ['点火', built(F.HIGH_PRESSURE_SMELTING), '沙漠里到处是残骸，熔了就是合金。炉子一开，你不在舰上它也照样干活。', weaponBox()],
    ],
  },
  {
    title: '第一夜',
    ship: 1,
    prize: [blueGems(100), coffee(2)],
    plans: [
      ['装填手归队', { kind: 'fielded', of: KOFI, count: 1 }, '科菲砸开了舱门，他的火箭筒还能响。把他拖进阵型，下一仗他就跟你走。', coffee()],
      ['守住信标', won(102), '卓娅一个人守着信标。没有它，后面的登陆舱只能靠运气落地。', blueGems(20)],
      ['叫醒睡着的人', { kind: 'crew', count: 4 }, '休眠舱里睡着旧舰队的精锐，第一次唤醒不收蓝晶。阵型还有空位，别让它空着。', armourBox()],
      ['别穿便服上阵', { kind: 'worn', count: 3 }, '每人可以带武器、防御、工程模组各一件，属性直接加在他身上。稀有的要先在背包里鉴定。', partsBox()],
      ['塔是谁咬断的', won(105), '通信塔的断口太整齐了。去看看，顺便把挡路的清掉：这里开始，兵种选对比人多管用。', particles(5)],
    ],
  },
  {
    title: '沙暴将至',
    ship: 2,
    prize: [hero(GRETA), blueGems(50)],
    plans: [
      ['清点人手', built(F.BARRACKS), '有了军营才能征兵。阵亡的空缺由预备队补上，别等人不够了才想起来。', troops(300)],
      ['腾一间实验室', built(F.SCIENTIFIC_RESEARCH_CENTER), '科研中心一开门，科技树就亮了。研究和建造各排各的队，互不耽误。', particles(5)],
      ['第一份论文', { kind: 'technologies', count: 1 }, '科技研究完成后永久生效，船员和产线都沾光。先挑顶端的，一分多钟就有结果。', coffee()],
      ['抢在沙暴前面', won(112), '沙暴一到，舰炮就成了瞎子。趁还看得见，把路打通。', blueGems(20)],
      ['她也该长大了', built(F.STAR_SHIP, 2), '星舰的等级是所有设施的上限。到了2级，世界地图也会打开。', particles(10)],
      ['谁在求救', won(117), '信号源就在沙丘后面，生命探测仪上却没有一个人。带齐人手再过去。', armourBox()],
    ],
  },
];
