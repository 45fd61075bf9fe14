/*
 * Supplies the Chinese captions of the lineup screens as one set of text rows, keyed by the ids in
 * LineupText. Some captions are templates whose numbered slots are filled when they are shown.
 */
import { LineupText } from '@/crew/lineup/LineupText';
import { texts } from '@content/define';

/**
 * The slots {0} and {1} survive the template literal because they lack a dollar sign. count('兵力')
 * gives the label, then {0} highlighted, a slash and {1}.
 */
const count = (name: string) => `<color=#a3bfc2>${name}</c> <b><color=#17d7f4>{0}</c>/{1}</b>`;

export default [
  texts({
    [LineupText.ArenaTitle]: '竞技场布阵',
    [LineupText.TournamentTitle]: '争霸赛布阵',
    [LineupText.CrewCount]: count('上阵'),
    [LineupText.TroopCount]: count('兵力'),
    [LineupText.EnemyLineup]: '敌方阵容',
    [LineupText.OwnSide]: '我方',
    [LineupText.EnemySide]: '敌方',
    [LineupText.Restrains]: '克制',
    [LineupText.IsRestrained]: '被克制',
    [LineupText.AutoExchange]: '自动交换装备',
    [LineupText.AutoTakeOff]: '自动卸下装备',
    [LineupText.Edit]: '编辑',
    [LineupText.ViewFormation]: '查看对阵',
    [LineupText.OpenChart]: '克制关系',
    [LineupText.ChartTitle]: '部队克制关系',
    [LineupText.NoRestraint]: '未克制',
    [LineupText.ChartRule]: '部队先攻击同一行最靠前的敌人。\n克制对方时伤害更高，被克制时伤害更低。',
    [LineupText.FrontColumn]: '前排',
    [LineupText.MiddleColumn]: '中排',
    [LineupText.BackColumn]: '后排',
    [LineupText.HowToEdit]: '拖入格子上阵，拖出格子下阵',
    [LineupText.HowToField]: '还有船员没上阵，点“编辑”安排',
    [LineupText.HowToRead]: '拖动部队换位，克制同一行最靠前的敌人',
  }),
];
