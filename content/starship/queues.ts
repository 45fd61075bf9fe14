/*
 * Builds the queue table and a table of costs by time bracket. The brackets come from one list of
 * ends, so they join without gaps or overlaps, and the last entry marks costGems as goods.
 */
import { QueueType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { DAY, HOUR } from '@/runtime/rules/time';
import { keyed } from '@content/define';
import { blueGems, goodsText, troops } from '@content/goods/notation';
import { references, to } from '@content/references';

/**
 * Has to ascend, since each bracket starts where the one before it ends and the first at 0: id 2
 * runs from HOUR to 3 * HOUR.
 */
const BRACKET_ENDS = [HOUR, 3 * HOUR, 8 * HOUR, DAY, 2 * DAY];
/**
 * Each later bracket costs one less: 20, 19, 18, 17, 16.
 */
const FIRST_HOUR_GEMS = 20;

// prettier-ignore
export default [
  keyed(ResTableNames.queueCfg, 'queueType', [
    { queueType: QueueType.FACILITY_QUEUE, initQueueSize: 1, costQueueSize: 2, costGems: goodsText(blueGems(300), blueGems(800)) },
    { queueType: QueueType.TECHNOLOGY_QUEUE, initQueueSize: 1, costQueueSize: 0, costGems: goodsText(blueGems(10), troops(10)) },
    { queueType: QueueType.TROOPS_RECRUIT, initQueueSize: 1, costQueueSize: 0, costGems: '' },
    { queueType: QueueType.HERO_TRAINING, initQueueSize: 3, costQueueSize: 0, costGems: '' },
  ]),
  keyed(ResTableNames.facilityAccelerateCfg, 'id', BRACKET_ENDS.map((timeUpper, index) => (
    { id: index + 1, timeLower: BRACKET_ENDS[index - 1] ?? 0, timeUpper, cost: FIRST_HOUR_GEMS - index }
  ))),
  references(ResTableNames.queueCfg, { costGems: to.goods }),
];
