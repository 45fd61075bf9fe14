import { Help } from '@content/help/Help';
import { entry, link, percent, strong } from '@content/help/notation';
import { MAX_ROUNDS } from '@server/battle/Battle';
import { ARMOR_FACTOR, CRIT_FACTOR, LOSS_GAIN_PER_ROUND } from '@server/battle/blows';
import { MAX_STARS } from '@server/battle/generateBattle';
import { LEAST_PART } from '@server/features/crew/might';
import { STREAK_CAP } from './effects';

export default [
  entry(
    Help.Battle,
    '战斗与胜负',
    `战斗是自动进行的，胜负取决于你的${link(Help.Lineup, '布阵')}。消灭全部敌人就是胜利；${strong(MAX_ROUNDS)} 回合后双方都还有部队，算作平局，没有奖励。`,
    `每过一回合，双方的伤害都再增加首回合的 ${percent(LOSS_GAIN_PER_ROUND)}。获胜时剩余的兵力越多，评价越高，最高 ${strong(MAX_STARS)} 星。`,
  ),
  entry(
    Help.Targets,
    '出手顺序与目标',
    '每回合每支部队行动一次：从前排到后排，每排从上到下。双方站在相同格子的部队，随机决定先后。',
    '部队攻击同一行最靠前的敌人；这一行空了，就打最近的一行。医疗蜂群和抢修工程车先救治兵力比例最低的友军。',
  ),
  entry(
    Help.Damage,
    '伤害类型',
    `${strong('动能')}：可能被闪避。目标的装甲等级高于你的穿甲等级时，伤害降低 ${percent(1 - ARMOR_FACTOR)}。`,
    `${strong('能量')}：不会落空，也不怕装甲。`,
    `${strong('灵能')}：比拼双方的灵能强度，可能被完全抵抗。`,
    `三种伤害都受${link(Help.Restraint, '兵种克制')}影响，也都可能暴击，造成 ${percent(CRIT_FACTOR)} 的伤害。`,
  ),
  entry(Help.Watching, '加速与跳过', '结果在开战时就已经确定。点右上角的按钮加速或跳过，都不会影响胜负和奖励。'),
  entry(
    Help.TeamBattle,
    '团队战',
    '双方的指挥官各排成一队，依次登上两条战线，一对一交战。你的名牌是金色的。',
    `胜者带着剩下的兵力留在战线上，迎战下一位对手；连胜 ${strong(STREAK_CAP)} 场后功成身退，不再上场。打成平手，双方都退场。`,
    '哪一方先派不出人，哪一方就输了。',
    `派出的船员满编时不到最强阵容实力的 ${percent(LEAST_PART)}，就只算旁观，没有经验和缴获。`,
  ),
].flat();
