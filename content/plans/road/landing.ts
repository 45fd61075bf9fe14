import { equipIdOf } from '@content/goods/armoury';
import { blueGems, hero, orders, particles, piece, troops } from '@content/goods/notation';
import { armourBox, coffee, geneMaps, hotMeal, memoryChips, partsBox, salvage, weaponBox } from '@content/plans/goods';
import { built, won } from '@content/plans/notation';
import { FacilityType as F } from '@/runtime/config/CommonEnum';
import type { Chapter } from './Chapter';

const GRETA = 1006;

// prettier-ignore
export const LANDING: Chapter[] = [
  {
    title: '落地',
    ship: 1,
    prize: [piece(equipIdOf('登陆卡宾枪')), blueGems(50)],
    plans: [
      ['清出落脚点', won(101), '落点偏了三百公里，脚下倒是实地。先清出一块能站人的地方，隔壁舱里还有人等着出来。', coffee()],
      ['点火', built(F.HIGH_PRESSURE_SMELTING), '沙漠里到处是残骸，熔了就是合金。炉子一开，你不在舰上也照样干活。', weaponBox()],
    ],
  },
  {
    title: '第一夜',
    ship: 1,
    prize: [blueGems(100), hotMeal()],
    plans: [
      ['装填手归队', { kind: 'lineup', count: 2 }, '科菲砸开了舱门，他的火箭筒还能响。把他拖进空格子，下一仗你们一起去。', coffee()],
      ['守住信标', won(102), '卓娅一个人守着信标。帮她一把，她说打完就搬上舰来。', blueGems(20)],
      ['叫醒睡着的人', { kind: 'crew', count: 4 }, '休眠舱里睡着旧舰队的精锐，第一次唤醒不收蓝晶。阵容还有空位，别让它空着。', armourBox()],
      ['别穿便服上阵', { kind: 'worn', count: 3 }, '每人能带武器、防御、工程模组各一件，属性直接加在他身上。带问号的要先鉴定。', partsBox()],
      ['塔是谁咬断的', won(105), '通信塔的断口太整齐了，得去看看。出战前留意克制标记，选对兵种比多带人管用。', particles(5)],
    ],
  },
  {
    title: '沙暴将至',
    ship: 2,
    prize: [hero(GRETA), blueGems(50)],
    plans: [
      ['清点人手', built(F.BARRACKS), '有了军营才能征兵。阵亡的空缺由预备队补上，别等人不够了才想起来。', troops(300)],
      ['腾一间实验室', built(F.SCIENTIFIC_RESEARCH_CENTER), '科研中心一开门，科技树就亮了。研究和建造各排各的队，互不耽误。', particles(5)],
      ['第一份论文', { kind: 'technologies', count: 1 }, '科技永久生效，船员和产线都沾光。先挑顶端的，一分多钟就有结果。', coffee()],
      ['抢在沙暴前面', won(112), '气象台只给了两个小时。趁看得见，占住高处，至少知道它从哪边来。', blueGems(20)],
      ['她也该长大了', built(F.STAR_SHIP, 2), '星舰的等级是所有设施的上限。到了2级，世界地图也会打开。', particles(10)],
      ['谁在求救', won(117), '定位说求救的人就在沙丘后面，医务室把担架都备好了。首领也在那里，带齐人手再去。', armourBox()],
    ],
  },
  {
    title: '空城',
    ship: 3,
    prize: [piece(equipIdOf('“教官”胸甲')), blueGems(50)],
    plans: [
      ['学院开课', built(F.MILITARY_ACADEMY), '在军事学院，船员不出战也能长本事。总教官说，第一堂课不许迟到。', memoryChips(2)],
      ['派人去听讲', { kind: 'pupils', count: 1 }, '一堂课两小时，受训的人照常上阵。席位空着，就是白白浪费一堂课。', coffee()],
      ['明天去看大树', won(205), '空无一人的教室里，黑板上留着一行字。三十万人的去向，也许就从这里问起。', particles(10)],
      ['货舱满了', built(F.RESOURCE_STORE, 2), '仓库一满，产线就停。星舰以后每升一级，也都要先等仓库跟上。', salvage()],
      ['下矿许可', built(F.STAR_SHIP, 3), '星舰到了3级，要塞就准你去它的矿点。缺哪项设施，点“前往”就到。', orders(5)],
      ['南门外', won(217), '三十万人的脚印都出了南门。想跟上去，先得说服守在门口的大家伙。', weaponBox()],
    ],
  },
  {
    title: '会说话的雨林',
    ship: 4,
    prize: [geneMaps(20), blueGems(60)],
    plans: [
      ['第一铲矿', { kind: 'collecting', count: 1 }, '打赢守着矿点的虫群，就能派队开采。四小时后收成自动入库，记得再派一趟。', orders(5)],
      ['军械长要一间屋', built(F.DEPOT), '装备舱建成，就能把武器和防具越敲越硬。军械长已经把锤子带来了。', partsBox()],
      ['第一锤', { kind: 'strengthenedTo', of: 1, count: 1 }, '强化提高装备的主属性。第一级必定成功，往后就要看手气了。', coffee()],
      ['热带的棉衣', won(305), '有人在树上留了记号，是一件小棉衣。顺着它往里走，沿途的虫群也该清一清了。', particles(10)],
      ['每天的活', built(F.STAR_SHIP, 4), '到了4级，每日军务就会送上舰桥。活不大，报酬实在，每天都换新的。', hotMeal()],
      ['谁给它戴的项圈', won(317), '守在巢口的虫子，身上嵌着一圈人类工厂造的金属。先过了它，再去问是谁干的。', armourBox()],
    ],
  },
];
