import { FunctionUnlockType as F } from '@/runtime/config/CommonEnum';
import { StarshipText } from '@/starship/StarshipText';
import {
  at,
  beneathHead,
  high,
  leave,
  onClose,
  low,
  lowOffCorner,
  onShow,
  press,
  tell,
  type Script,
  type Step,
} from './script';

const onUnlock = (id: F, step: Step) => onClose('FunctionUnlockPanel', step, id);
const before = (dungeonId: number, step: Step) => onShow('StartFightPanel', step, { participation: 0, dungeonId });

const DISPATCH = 'DiscoveryPanel/BtnExplore';
/** Between the task of which it speaks and the keys that count the drones. */
const aboveHangar = (step: Step) => at(90, step);

/** Read once each, when a function opens, when its screen is first seen, or before a hard fight. */
export const LATER: Script = {
  106: [
    onShow('BarracksPanel', press('BarracksPanel/BtnTake', '打仗就有缺口。|\n志愿兵不要钱，先领一批补上。')),
    tell('以后不够用，就在这里征。|人越多，等得越久。', 'BarracksPanel/BtnConscript'),
  ],

  // Before dungeons.
  120: [
    before(107, tell('中继站里有一只躲在后排。|\n它不挨打，只管咬。')),
    press('StartFightPanel/BtnFormation', '看清它在哪一行，再决定派谁去。'),
  ],
  107: [
    before(112, tell('沙暴里有五群虫子，前后两层。|\n拼的是谁撑得久。')),
    press('StartFightPanel/BtnFormation'),
    onShow(
      'LineUpPanel',
      lowOffCorner(tell('部队先打同一行最靠前的敌人。|\n前排倒了，才轮到后排。', 'LineUpPanel/Field')),
    ),
    lowOffCorner(press('LineUpPanel/BtnEdit', '所以结实的站前面，脆的站后面。')),
    low(tell('想看清谁对上谁，就点这里。', 'LineUpPanel/BtnGo')),
    low(leave('换人在这一页：左边挑人，拖进格子。|\n箭头朝上的那一行，你占便宜。', 'LineUpPanel/LineupItem')),
  ],
  124: [
    before(117, tell('它会学人说话，别答应。')),
    tell('它站在最里面，前面四群都是替它挡枪的。', 'StartFightPanel/Enemy'),
    press('StartFightPanel/BtnFormation', '这一关装甲部队更抗打。|有就派上去。'),
  ],

  // New functions.
  112: [
    onUnlock(F.WORLD, press('MainUI/BtnWorld', '星图亮了。|出去看看我们落在了哪儿。')),
    onShow(
      'MainUI',
      tell('领航员画惯了星图，一座要塞画成一颗星。|\n插着旗的这颗，就是长夜号停靠的地方。', 'MainUI/MapItem101'),
      2,
    ),
    press('MainUI/MapItem201', '旁边的矿脉，谁的军团占着，谁多拿一份。|\n点开看看。'),
    press('MainUI/BtnCheck'),
    tell('它现在归谁、一小时出多少矿，都写在这里。', 'LodeDetailPanel/Facts'),
    press('LodeDetailPanel/BtnClose'),
    press('MainUI/MapItem101', '再回自己家看看。'),
    press('MainUI/BtnResidentialArea'),
    onShow('FortressPanel', low(press('FortressPanel/BtnBack', '停在这里的都是邻居。|认过门了，先回星图。')), 0),
    onClose('FortressPanel', press('MainUI/BtnStarship', '再从这里回到舰上。')),
  ],
  109: [
    onUnlock(F.RESOURCE_COLLECT, press('MainUI/FortressResBtn', '合金和能源可以派队去采。|\n你睡着的时候也算数。')),
    onShow(
      'FortressPanel',
      low(tell('空着的矿点有虫群守着，插旗的有人占着，都得打赢才能采。|先点开比比强弱。', 'FortressPanel/Resources/*')),
      1,
    ),
    low(press('FortressPanel/BtnResJump', '那边还有一片能源区。')),
    tell('合金、能源各有一队，互不耽误。', 'FortressPanel/CollectPart'),
    tell('采完会自动运回，收获记在“报告”里。', 'FortressPanel/BtnReport'),
  ],
  111: [
    onUnlock(F.LEGION, press('MainUI/BtnLegion', '一艘船守不住一片星域。|去找几个同路的。')),
    onShow('LegionPanel', tell('人多的未必热闹。|\n规矩合得来，才待得久。')),
    press('LegionPanel/LegionListItem/BtnDetail', '先看看这一家。'),
    tell('有什么要求、什么规矩，公告里写得明白。', 'LegionDetailPanel/Notice'),
    low(leave('点窗外回到列表，慢慢挑。|\n“加入”立刻就收，“申请”要等人点头。')),
  ],
  116: [
    onUnlock(F.HERO_TRAIN, press('MainUI/TrainingRoom', '学院开课了，门上写着“船员培养”。|\n不上战场，也能长经验。')),
    onShow('MilitaryCcollegePanel', press('MilitaryCcollegePanel/Seat1', '三个席位，可以同时练三个人。'), 1),
    onShow('ArmyPanel', press('ArmyPanel/ArmyItem', '先挑一个最要紧的。'), 4),
    press('ArmyPanel/BtnOK'),
    onShow('MilitaryCcollegePanel', press('MilitaryCcollegePanel/BtnSpecial', '特训靠记忆芯片。舰上还有，用一枚。'), 1),
    tell('两个小时的功课，一下子就学完了。', 'MilitaryCcollegePanel/Seat1'),
    high(tell('没有芯片，就花资源慢慢练。', 'MilitaryCcollegePanel/Price')),
    high(tell('蓝晶宽裕的时候选集训，经验翻倍。', 'MilitaryCcollegePanel/DoubleWay')),
    // It asks for no key: the one that starts has a price, and whoever only taps on pays nothing.
    high(tell('怎么练划算，你慢慢算。')),
  ],
  117: [
    onUnlock(
      F.EQUIP_STRENGTHEN,
      press('MainUI/EquipmentRoom', '装备舱开了，门上写着“装备强化”。|\n旧枪也能练成好枪。'),
    ),
    onShow(
      'EquipmentRoomPanel',
      tell('先挑穿在身上的。|\n哪件顺手，就多花点在它身上。', 'EquipmentRoomPanel/BackpackItem'),
    ),
  ],

  // First visits.
  110: [
    onShow('ArenaPanel', tell('对面是别的指挥官留下的阵容。|\n人不在，照样应战。')),
    press('ArenaPanel/BtnLineup', '竞技场用单独一套阵容。先排好，再挑战。'),
    onShow('LineUpPanel', low(leave('把人拖进格子。|\n别人来挑战你，打的也是这一套。'))),
  ],
  114: [
    onShow('CampaignPanel', tell('战役要一口气打到底，伤亡会越积越多。')),
    tell('补给只有几次，省着用。'),
    tell('打得越干净，星越多，拿得越多。'),
    press('CampaignPanel/BtnPreview', '每一档给什么，都列在这里。'),
  ],
  115: [
    onShow('CampaignInstancePanel', low(tell('行动次数用完，战役就到此为止。', 'CampaignInstancePanel/Standing'))),
    press('CampaignInstancePanel/Unit', '先看看挡路的是谁。'),
    low(tell('有特殊本事的，卡上会写明。')),
    low(press('CampaignMonsterDetailPanel/BtnClose', '兵力打一点少一点。|先找个弱的。')),
  ],
  122: [
    onShow('DiscoveryPanel', aboveHangar(press('DiscoveryPanel/BtnPlus', '无人机有去无回，机库每天补满。|先派一架。'))),
    aboveHangar(press(DISPATCH, '成功率涨了。|先去这一处。')),
    press('DiscoverySurePanel/BtnConfirm'),
    beneathHead(tell('还能再派一队。|有了结果，会有信来。', DISPATCH)),
    press('DiscoveryPanel/BtnBack'),
  ],
  123: [
    onShow('MilitaryCcollegePanel', tell('等级靠练，天赋靠改。'), 2),
    press('MilitaryCcollegePanel/LineupItem', '先选一个人。'),
    tell('斜线后面是上限。离得越远，越值得改。', 'MilitaryCcollegePanel/Values'),
    press('MilitaryCcollegePanel/BtnOptimize', '材料已经替你备好了。'),
    tell('右边是新的一组，绿的涨，红的跌。', 'MilitaryCcollegePanel/Values'),
    // Nobody who only taps on may change the genes.
    tell('看中了就换上，看不中就留着原来的。'),
    high(leave('你说了算。', 'MilitaryCcollegePanel/Decision')),
  ],
  125: [
    onShow('MilitaryRankPanel', tell('军衔看功勋。|功勋从虫子身上来。', 'MilitaryRankPanel/Progress')),
    press('MilitaryRankPanel/BtnBox', '每天有一份补给，今天的还没领。'),
    onShow('RewardInfoPanel', press('RewardInfoPanel/BtnDone')),
  ],

  // The ship has outgrown its dock.
  1001: [
    beneathHead(
      press(`CommonDialogBox#${StarshipText.MoveFortress}/BtnConfirm`, '长夜号长大了，船坞装不下她。|该搬家了。'),
    ),
    onShow('MainUI', press('MainUI/MapItem102', '就是这里，泊位更大。'), 2),
    press('MainUI/BtnResidentialArea'),
    onShow('FortressPanel', low(leave('点一个空泊位，再点“迁入”。')), 0),
  ],
};
