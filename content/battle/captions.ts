import { texts } from '@content/define';
import { BattleText, lossTextOf } from '@/battle/BattleText';
import { BattleType } from '@/runtime/config/CommonEnum';
import { LEAST_PART } from '@server/features/crew/might';

export default [
  texts({
    [BattleText.Round]: '回合',
    [BattleText.Rewards]: '战利品',
    [BattleText.ToEquipmentRoom]: '装备强化',
    [BattleText.ToTraining]: '船员培养',
    [BattleText.GrowStronger]: '在“布阵”里换人换位，对上自己克制的兵种；或让船员变强：升级、换装备、优化基因',
    [BattleText.BreachFirst]: '船员已到等级上限，要在“船员培养”里基因突破；也可以换人换位，对上自己克制的兵种',
    [BattleText.CallUpTroops]: '预备队已经空了，部队没有满编。先去“征兵”补足兵力，再来一战',
    [BattleText.FieldTheBench]: '还有船员没上阵！在“布阵”里把他们拖进格子，再来一战',
    [BattleText.HeroJoined]: '新船员{0}登舰！',
    [BattleText.Ended]: '上一场战斗以{0}告终',
    [BattleText.EndedWithRecruit]: '上一场战斗以{0}告终，新船员{1}登舰！',
    [BattleText.FieldHim]: '阵中还有空位，出战前可在“布阵”里安排上阵',
    [BattleText.LineupFull]: '上阵人数已满，可在“布阵”里替换一名船员',
    [BattleText.Speed]: '{0}倍速',
    [BattleText.Experience]: '船员经验',
    [BattleText.Fighters]: '参战船员',
    [BattleText.Streak]: '连胜×',
    [BattleText.Members]: '参战 ',
    [BattleText.Loss]: '战损',
    [BattleText.Wins]: '胜场',
    [BattleText.NamePlate]: 'Lv.{0}\n{1}',
    [BattleText.Member]: '指挥官',
    [BattleText.NoRewards]: '这一战没有缴获',
    [BattleText.OnlyWatched]: `派出的船员不到最强阵容\n实力的 ${100 * LEAST_PART}%，这一战只算旁观`,
    [lossTextOf(BattleType.LEGION)]: '军团阵亡',
    [lossTextOf(BattleType.FORTRESS_TEAM_MONSTER)]: '讨伐队阵亡',
    [lossTextOf(BattleType.DUNGEON_TEAM)]: '小队阵亡',
    [lossTextOf(BattleType.LEGION_LODE)]: '夺矿部队阵亡',
    [lossTextOf(BattleType.CAMP_WAR_LIGATURES)]: '联军阵亡',
    [lossTextOf(BattleType.FORTRESS_KERNEL)]: '参战部队阵亡',
  }),
];
