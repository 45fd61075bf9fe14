import { BattleType, WinLevel } from '@/runtime/config/CommonEnum';
import { RESTRAINT } from '@content/crew/soldiers';
import { leave, low, lowOffCorner, onShow, press, tell, type Script } from './script';

/** What beating the other's kind adds to the damage, in percent. */
const EDGE = Math.round(100 * (RESTRAINT.beats - 1));

/** Read in the first half hour, each where it is first needed. */
export const SOON: Script = {
  // The first officer after the one who was chosen.
  113: [
    onShow('ArmyPanel', tell('卡上的字母是品质：C、B、A、S。|\n越往后，长得越快。', 'ArmyPanel/ArmyItem'), 1),
    press('ArmyPanel/ArmyItem', '点开，看看这位会什么。'),
    onShow('HeroDetailPanel', tell('装备不会自己穿上，到这一页来挑。', 'HeroDetailPanel/TabEquip')),
    tell('兵种决定克谁、怕谁。|技能到时候自己会放。', 'HeroDetailPanel/BtnType'),
  ],
  104: [
    onShow('RecruitPanel', tell('旧舰队的人还睡在休眠舱里。')),
    tell('醒来的是谁，连我也说不准。'),
    press('RecruitPanel/BtnOnce', '第一次唤醒不收蓝晶。'),
  ],
  // The first piece of equipment.
  103: [
    onShow('MainUI', press('MainUI/BtnTroops', '装备有人穿着才管用。|\n去部队，看看大家都配齐了没有。'), 1),
    onShow('ArmyPanel', press('ArmyPanel/ArmyItem')),
    onShow('HeroDetailPanel', press('HeroDetailPanel/TabEquip', '武器、防御、工程，每人各带一件。')),
    tell('点开闲着的一件，就能换上。|\n带问号的，先鉴定。', 'HeroDetailPanel/Spares/*'),
    // The piece's card opens where she would speak.
    leave(),
  ],
  119: [
    onShow('StartFightPanel', press('StartFightPanel/BtnFormation', '这回来了三种虫子。|先看看谁对上谁。'), {
      participation: 0,
      dungeonId: 105,
    }),
    onShow(
      'LineUpPanel',
      lowOffCorner(
        leave(`绿箭头是你克它，多打 ${EDGE}%；红的相反。|\n把人拖到别的行，箭头就会变。`, 'LineUpPanel/Field'),
      ),
    ),
  ],
  118: [
    onShow('SettlePanel', low(tell('断桅拿下了，地图上多出一处限时的战场。')), {
      battleType: BattleType.DONGEON,
      dungeonId: 105,
      result: WinLevel.LEFT_VICTORY,
    }),
    low(tell('那是我们自己投下的补给。|\n八小时后，连箱子都不剩。')),
    low(press('SettlePanel/BtnBack', '趁早去。')),
  ],
};
