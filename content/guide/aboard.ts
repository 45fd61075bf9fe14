import { BattleType, WinLevel } from '@/runtime/config/CommonEnum';
import { abovePlan, aside, drag, leave, low, onShow, press, tell, type Script } from './script';

const KOFI = 1008;
const [LANDING, BEACON] = [101, 102];
const [SMELTER, REACTOR] = [102, 103];

const plan = (planId: number) => `TaskPanel/MainTaskItem#${planId}`;

/** The first quarter of an hour aboard. It follows the first main plans, which lead on wherever it is cut off. */
export const ABOARD: Script = {
  // The first dungeon, alone.
  11: [
    onShow('MainUI', tell('指挥官到位。|\n全舰凑了一份贺礼，就在背包里。'), 1),
    press('MainUI/BtnBag'),
    press('BackpackPanel/BtnUse', '贺卡上签满了名字。|打开吧。'),
    onShow('RewardInfoPanel', press('RewardInfoPanel/BtnDone')),
    press('BackpackPanel/BtnBack'),
    onShow('MainUI', abovePlan('下面这一行，随时写着下一步该做什么。', 'MainUI/mainPlanPart'), 1),
    press('MainUI/BtnDungeonPanel', '第一批登陆舱刚落地就被围了。|去作战室。'),
    onShow('WarRoomPanel', tell('每个标记都是一场仗。|\n打赢了，才看得见后面的路。')),
    tell('别的指挥官打到哪儿了，看这里。', 'WarRoomPanel/Ticker'),
    press(`WarRoomPanel/WarRoomMapItem#${LANDING}`, '先解这里的围。'),
    onShow(
      'StartFightPanel',
      press('StartFightPanel/BtnFight', '双方轮流出手，先打同一行最靠前的。|\n这一仗，一个人就够。'),
      {
        participation: 0,
        dungeonId: LANDING,
      },
    ),
    leave(),
  ],
  // Its result brings an officer.
  12: [
    onShow('SettlePanel', low(tell('赢了。|兵力剩得越多，得的星越多。', 'SettlePanel/Stars')), {
      battleType: BattleType.DONGEON,
      dungeonId: LANDING,
      result: WinLevel.LEFT_VICTORY,
    }),
    aside(tell('科菲自己砸开了隔壁的舱门，来报到了。', 'SettlePanel/Recruit')),
    press('SettlePanel/BtnBack'),
    onShow('WarRoomPanel', tell('下一处亮了。|不急，先回舰上领赏。')),
    press('WarRoomPanel/BtnBack'),
    onShow('MainUI', press('MainUI/mainPlanPart', '这一行变成琥珀色，就是有奖励等着你。|\n点它领走。'), 1),
  ],
  // The reward of the first plan, and the way to all others.
  13: [
    abovePlan('奖励到手。'),
    abovePlan('下面这一行，已经换成了下一项。', 'MainUI/mainPlanPart'),
    press('MainUI/BtnTask', '想看全部计划，就到这里。'),
    onShow('TaskPanel', tell('一个阶段的事全办完，另有一份大的。', 'TaskPanel/Chapter')),
    press(plan(10102), '第二件：点火。'),
    tell('炉子都凉着。|\n没有合金和能源，什么也造不出来。'),
    tell('办成了，这些归你。', 'TaskPanel/Rewards'),
    press('TaskPanel/BtnGoto', '点“前往”，直接带你过去。'),
  ],
  // The first facilities.
  14: [
    onShow('ConsolePanel', low(tell('全舰的设施，都从这座控制台上建。'))),
    tell('高压熔炉：残骸进去，合金出来。', `ConsolePanel/Facility#${SMELTER}`),
    low(press('ConsolePanel/BtnLevelup', '第一级不用等，点下去就建好。')),
    tell('炉子点着了。|你不在舰上，它也照样干活。', `ConsolePanel/Facility#${SMELTER}`),
    press(`ConsolePanel/Facility#${REACTOR}`, '能源也得自己烧。|选上反应堆。'),
    press('ConsolePanel/BtnLevelup'),
    tell('星舰的等级，就是所有设施的上限。', 'ConsolePanel/ShipTile'),
    tell('攒够了合金，先升她。', 'ConsolePanel/ShipTile'),
    press('ConsolePanel/BtnBack'),
  ],
  // The next rewards.
  15: [
    onShow('TaskPanel', press('TaskPanel/BtnGet', '炉子点着了，来领赏。')),
    tell('落地这一阶段，两件全办完了。', 'TaskPanel/Chapter'),
    press('TaskPanel/BtnGetChapter', '大的那份归你。'),
    onShow('RewardInfoPanel', press('RewardInfoPanel/BtnDone')),
  ],
  // The new officer takes his place, and the second dungeon waits.
  16: [
    // It is chosen already.
    tell('新阶段的第一件：让科菲上阵。', plan(10201)),
    press('TaskPanel/BtnGoto'),
    onShow(
      'LineUpPanel',
      low(
        drag(
          `LineUpPanel/LineupItem#${KOFI}`,
          'LineUpPanel/Cell7',
          '火箭筒打得远，站后面就好。|\n按住科菲，往右拖进空格子。',
        ),
      ),
    ),
    low(tell('他就位了。|往后来了新人，也在这里排。')),
    press('LineUpPanel/BtnBack'),
    onShow('TaskPanel', press('TaskPanel/BtnGet')),
    press(plan(10202), '下一仗在信标：卓娅一个人守着它。'),
    tell('这回两个人去接她。'),
    press('TaskPanel/BtnGoto'),
    onShow(
      'StartFightPanel',
      tell('虫子来了两群，你也有两队人。|\n跳出“+50”是在蓄能，满一百就放技能。', 'StartFightPanel/Enemy'),
      {
        participation: 0,
        dungeonId: BEACON,
      },
    ),
    press('StartFightPanel/BtnFight', '“狂暴”打人更疼，有“护盾”先扣护盾。|\n去吧，往后跟着计划走。'),
  ],
};
