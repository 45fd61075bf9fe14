import { HomeText } from '@/player/home/HomeText';
import { texts } from '@content/define';

export default [
  texts({
    [HomeText.Bridge]: '舰桥',
    [HomeText.NoPlan]: '暂无计划',
    [HomeText.GiftCode]: '礼品码',
    [HomeText.Settings]: '设置',
    [HomeText.WarRoom]: '作战室',
    [HomeText.Tasks]: '任务',
    [HomeText.Recruit]: '招募',
    [HomeText.MilitaryStore]: '补给',
    [HomeText.More]: '更多',
    [HomeText.BackToShip]: '返回星舰',
    [HomeText.LegionWar]: '军团战',
    [HomeText.PostWar]: '阵营战',
    [HomeText.Level]: 'Lv.{0}',
    [HomeText.Unlocked]: '{0}已解锁',
    [HomeText.TouchToGoOn]: '点击任意处继续',
    [HomeText.CardTitle]: '指挥官资料',
    [HomeText.CardName]: '指挥官',
    [HomeText.CardLevel]: '等级',
    [HomeText.CardId]: '(id:{0})',
    [HomeText.NoLegion]: '暂无',
    [HomeText.Copy]: '复制',
    [HomeText.Copied]: '复制成功',
    [HomeText.CopyFailed]: '复制失败，请手动记下编号',
    [HomeText.TeamWaiting]: '组队中',
    [HomeText.ToTeam]: '队伍',
    [HomeText.ToWar]: '战场',
    [HomeText.InPostWar]: '已参战',
  }),
];
