import { WorkText } from '@/legion/work/WorkText';
import { Help } from '@content/help/Help';
import { strong, told } from '@content/help/notation';
import { LEGION_REWARD, MOST_POINTS, STAGES } from './tasks';

export default [
  told(
    Help.LegionTasks,
    WorkText.AboutTasks,
    '军团任务',
    `征兵、狩猎、采集和出击都能得分，每类每天最多 ${strong(MOST_POINTS)} 分。每得 1 分，你也得到 1 点军团贡献。`,
    `全团的积分每填满一个阶段，军团获得 ${strong(LEGION_REWARD.fund)} 资金和 ${strong(LEGION_REWARD.exp)} 经验，当天得过分的成员各得一份奖励；不在线的人会收到邮件。`,
    `共 ${strong(STAGES.length)} 个阶段，每天重新开始。同一阶段的奖励每人每天只有一份，换了军团也一样。`,
  ),
  told(
    Help.LegionTechnology,
    WorkText.AboutTechnology,
    '军团科技',
    '军团科技对每一位成员生效，离开军团就会失去。',
    '由军团长花费军团资金升级，立即完成，还能带来军团经验。军团等级越高，能研究的越多。',
    '资金来自军团任务和领地。',
  ),
  told(
    Help.LegionStore,
    WorkText.AboutStore,
    '军团商店',
    '用军团贡献兑换物资。贡献靠军团任务积累，属于你自己，换了军团也不会丢。',
    '限购数量每周一补满。军团升级后，会有新的货物上架。',
  ),
  told(
    Help.LegionTerritory,
    WorkText.AboutTerritory,
    '军团领地',
    '军团占领的要塞和矿脉，每分钟都为军团带来资金和经验。',
    '矿脉只能开采一段时间，到期就要重新争夺；要塞则一直属于军团，直到核心被别人攻破。',
    '点一处领地，就能在世界地图上找到它。',
  ),
].flat();
