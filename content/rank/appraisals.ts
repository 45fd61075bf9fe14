import type { AppraiseRow } from '@/rank/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { CAST } from '@content/crew/cast';
import { keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';

const [QUARTERMASTER, DRILLMASTER, MARSHAL, CHIEF_OF_STAFF, GUARD_COMMANDER, ADMIRAL] = [
  1003, 1010, 1011, 1021, 1023, 1051,
];

/** From the driest to the warmest. */
const GROUPS: [heroId: number, remark: string][][] = [
  [
    [DRILLMASTER, '我见过更差的指挥官。一时想不起是谁，但肯定见过。'],
    [CHIEF_OF_STAFF, '你的作战报告我读了。字写得不错。'],
    [GUARD_COMMANDER, '活着回来了。目前，我对你只有这一条要求。'],
    [QUARTERMASTER, '按你消耗的弹药算，虫子应该已经灭绝两回了。'],
    [ADMIRAL, '我像你这么大的时候，也分不清勇敢和迷路。'],
    [DRILLMASTER, '队形总算像个队形了。别笑，我还没夸你。'],
    [MARSHAL, '你学会了前进。下一课是回头看看，人都跟上没有。'],
    [CHIEF_OF_STAFF, '赢一次是运气。你的运气，已经好得有些可疑了。'],
    [QUARTERMASTER, '这个月你退回来半箱没用上的绷带。继续保持。'],
    [GUARD_COMMANDER, '我记住你的名字了。不必高兴，我记性很好。'],
  ],
  [
    [DRILLMASTER, '我拿你的战例给新兵上课了。这回是当正面教材。'],
    [ADMIRAL, '这一仗换了我，也就比你快十分钟。好吧，五分钟。'],
    [CHIEF_OF_STAFF, '你的方案，我本想补充一句。想了一夜，算了。'],
    [MARSHAL, '士兵们开始打听怎么调到你手下。我没有拦。'],
    [QUARTERMASTER, '你的申请单我不再逐行核对了。隔行。'],
    [GUARD_COMMANDER, '近卫军可以守你的侧翼。这话我不常说。'],
    [DRILLMASTER, '今天没什么可骂的。你让我很不习惯。'],
    [CHIEF_OF_STAFF, '虫群改了行军路线。看来它们也读你的战报。'],
    [ADMIRAL, '我的退役报告又写好了。这一次，也许真能交上去。'],
    [MARSHAL, '你带出去多少人，就想带回来多少人。别改。'],
  ],
  [
    [GUARD_COMMANDER, '十一年前要是有你在，我也许不必下那道命令。'],
    [QUARTERMASTER, '最后一瓶地球的酒，在第三货舱。我给你留着呢。'],
    [CHIEF_OF_STAFF, '你开会的时候，我不打盹了。'],
    [DRILLMASTER, '我跟谁都说你是我带出来的。你最好别否认。'],
    [MARSHAL, '我总让别人站到我身后。这一次，我站在你身后。'],
    [ADMIRAL, '军校要重写教材。我建议直接装订你的航行日志。'],
    [QUARTERMASTER, '孩子们玩打仗，都抢着演你。没人肯演虫子了。'],
    [CHIEF_OF_STAFF, '都说完了？那么，我没有要补充的。'],
    [GUARD_COMMANDER, '近卫军全体在此。请下令，长官。'],
    [ADMIRAL, '这一夜很长。多亏是你在值更。'],
  ],
];

const headId = (heroId: number) => 9760000 + heroId;
const textId = (appraiseId: number) => 9761000 + appraiseId;

const remarks = GROUPS.flatMap((group, tier) =>
  group.map(([heroId, text], index) => ({ appraiseId: (tier + 1) * 100 + index + 1, heroId, text })),
);
const appraisers = CAST.filter((hero) => remarks.some(({ heroId }) => heroId === hero.heroId));
const signatures = new Map(appraisers.map(({ heroId, name, post }) => [heroId, `${post} ${name}`]));

export const APPRAISALS = remarks.map(({ appraiseId, heroId }): AppraiseRow => ({
  appraiseId,
  head: headId(heroId),
  text: textId(appraiseId),
}));

export default [
  keyed(ResTableNames.appraiseCfg, 'appraiseId', APPRAISALS),
  ...remarks.map(({ appraiseId, heroId, text }) =>
    texts({ [textId(appraiseId)]: { title: signatures.get(heroId) ?? '', text } }),
  ),
  ...appraisers.map(({ heroId }) => pictures({ [headId(heroId)]: `hero_${heroId}` })),
  references(ResTableNames.appraiseCfg, { head: to.pictureOf(to.frame('Atlas/HeroHead')), text: to.text }),
];
