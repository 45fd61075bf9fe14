import type { LegionBadgeRow } from '@/legion/tables';
import { MapAffiliationType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';

const EMBLEMS: [frame: string, slogan: string][] = [
  ['01', '长夜再长，总有人守到天亮。'],
  ['19', '一艘船是靶子，一支舰队是墙。'],
  ['23', '我们不丢下任何一艘船。'],
  ['21', '先开火，再写报告。'],
  ['32', '星图上的空白，由我们来填。'],
  ['human', '身后就是家，一步也不退。'],
  ['02', '哪里有虫群，哪里就有我们。'],
  ['28', '有矿同挖，有仗同打。'],
  ['30', '灯还亮着，就还没有输。'],
  ['05', '所到之处，皆为疆土。'],
];

const badge = (badgeId: number, type: MapAffiliationType, icon: number, slogan: number): LegionBadgeRow => ({
  badgeId,
  icon: String(2000 + icon),
  manifesto: 500000 + slogan,
  type,
});

export default [
  keyed(ResTableNames.legionBadgeCfg, 'badgeId', [
    ...EMBLEMS.map((_, index) => badge(index + 1, MapAffiliationType.HUMEN_ACTOR, index + 1, index + 1)),
    badge(11, MapAffiliationType.MONSTER, 11, 10),
    badge(12, MapAffiliationType.HUMEN_NPC, 6, 6),
    badge(13, MapAffiliationType.MONSTER, 13, 7),
  ]),
  ...EMBLEMS.flatMap(([frame, slogan], index) => [
    texts({ [500001 + index]: slogan }),
    pictures({ [2001 + index]: `LegionBadge_${frame}` }),
  ]),
  pictures({ 2011: 'LegionBadge_zerg01', 2013: 'LegionBadge_zerg02' }),
  references(ResTableNames.legionBadgeCfg, { icon: to.pictureOf(to.frame('Atlas/LegionBadge')), manifesto: to.text }),
];
