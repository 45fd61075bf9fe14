import { LeftSystemMsgIDType as Side, MarqueeTemplateId as News } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, listed, texts } from '@content/define';
import { references, to } from '@content/references';
import { lit } from '@content/social/mail/notation';

const MARQUEE_TEXTS = 1300000;

const rare = (text: string) => `<color=#ffad4d>${text}</color>`;

const WHO = lit('{name}');

const MARQUEE: Record<News, string> = {
  [News.EXPLORE_TASK_COMPLETE]: `${WHO} 的无人机完成了极危探索${rare('“{task}”')}，大有收获！`,
  [News.MILITARY_RANK_UPGRADE]: `${WHO} 功勋卓著，晋升为${rare('{rank}')}，全舰队致敬！`,
  [News.RECRUIT_S_HERO]: `S级船员${rare('{hero}')}登上了 ${WHO} 的舰桥！`,
  [News.OPERATE]: `${rare('【司令部】')}{text}`,
  [News.TOURNAMENT_APPLY]: `${rare('个人争霸')}开始报名，舰队在等新的王者！`,
  [News.TOURNAMENT_AUDITION]: `${rare('个人争霸')}海选开战，各位指挥官请就位！`,
  [News.TOURNAMENT_SECOND]: `${rare('个人争霸')}复赛开战，留下的都不是等闲之辈！`,
  [News.TOURNAMENT_QFL]: `${rare('个人争霸')}八强已定，四分之一决赛开战！`,
  [News.TOURNAMENT_SFL]: `${rare('个人争霸')}半决赛开战，离王座只差两步！`,
  [News.TOURNAMENT_FNL]: `${rare('个人争霸')}决赛开战，冠军即将揭晓！`,
  [News.FORTRESS_GOT_CHERISH_EQUIP]: `${WHO} 在{place}缴获了${rare('{equip}')}！`,
  [News.DUNGEON_GOT_CHERISH_EQUIP]: `${WHO} 攻克“{place}”，从残骸里找到了${rare('{equip}')}！`,
  [News.FORTRESS_ABORIGINES_MONSTER_DEAD]: `${WHO} 击溃了盘踞在{place}的${rare('{monster}')}！`,
  [News.DOUBLE_COLLECT_BEFORE_START]: `${rare('双倍采集')}将在 {minutes} 分钟后开始，备好你的采集队！`,
  [News.DOUBLE_COLLECT_START]: `${rare('双倍采集')}开始了，头几趟采集不用军令，打赢矿点还能选一种增益！`,
};

// prettier-ignore
const SIDE_NOTICES: [type: Side, text: number, words: string][] = [
  [Side.FACILITY_COMPLETE, 1310001, `${lit('{0}')}完工，现为{1}级`],
  [Side.TECHNOLOGY_COMPLETE, 1310002, `${lit('{0}')}研究完成，现为{1}级`],
  [Side.COLLECT_COMPLETE, 1310004, `{1}级${lit('{0}')}采集完毕，运回{2} × {3}`],
  [Side.RECRUIT_COMPLETE, 1310006, `征兵完成，${lit('{0}')} 名新兵已入营`],
  [Side.BIDDING_PRICE_BEYOND, 540001, `有人为${lit('{0}')}出了更高的价，你的蓝晶已退回`],
  [Side.EXPLORE_COMPLETE, 1310016, '一项探索结束了，报告已送到邮件'],
  [Side.GET_PRECIOUS_ITEM, 1310017, '获得珍贵物资 {0} × {1}'],
  [Side.GET_EQUIP, 1310018, '获得装备 {0}'],
  [Side.FACILITY_COMPLETE, 1310028, `${lit('{0}')}改装完成，升至{1}级`],
  [Side.COLLECT_COMPLETE, 9772001, `{1}级${lit('{0}')}被人夺走，采到的{2} × {3}已运回`],
];

const templates = Object.entries(MARQUEE).map(([id, words]) => ({ id: Number(id), words }));

export default [
  keyed(
    ResTableNames.marqueeTemplateCfg,
    'id',
    templates.map(({ id }) => ({ id, textId: MARQUEE_TEXTS + id })),
  ),
  texts(Object.fromEntries(templates.map(({ id, words }) => [MARQUEE_TEXTS + id, words]))),
  listed(
    ResTableNames.leftSystemMsgCfg,
    SIDE_NOTICES.map(([type, text], index) => ({ id: index + 1, type, text })),
  ),
  texts(Object.fromEntries(SIDE_NOTICES.map(([, text, words]) => [text, words]))),
  references(ResTableNames.marqueeTemplateCfg, { textId: to.text }),
  references(ResTableNames.leftSystemMsgCfg, { text: to.text }),
];
