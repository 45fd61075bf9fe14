import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';

const NAME_TEXTS = 9690000;
const TAG_TEXTS = 9695000;

/** A subclass's name; after a blank, more words by which a search finds its entries. */
type Subclass = string;

// prettier-ignore
const CLASSES: [name: string, ...Subclass[]][] = [
  ['星舰', '星舰与舰桥 主界面 地图', '资源 产量 货币 钻石 晶石', '设施与队列 建造 升级 加速 控制台', '引擎 过热'],
  ['科技', '科研中心', '军事科技', '生产科技', '研究加速'],
  ['船员与部队', '船员与阵容 英雄 图鉴 品质 编队 阵型 上阵 升级', '兵种与兵力 士兵 部队 预备队', '军事学院', '装备 武器 属性'],
  ['作战', '竞技场', '作战室 关卡 副本 章节', '战斗规则 输赢 胜利 失败 回合 暴击', '组队', '要塞', '采集', '战役'],
  ['社交', '聊天', '邮件', '军团与好友', '排行榜'],
  ['星球', '战略', '拍卖', '探索'],
  ['活动', '日常活动', '限时活动', '个人争霸', '军团战', '遗迹探险'],
  ['指挥官手册', '军务', '招募', '军衔', '指挥官 头像 名字', '体力与军令 恢复 购买', '增益 加成 状态', '功能开放 解锁',
    '入门 新手 帮助', '背包 道具 物品 材料', '设置 音乐 音效 音量', '账号 登录 服务器 iPhone iphone 苹果 主屏幕', '礼品码', '充值'],
];

const UNTAGGED = [812, 813];

const majors = CLASSES.map(([name], index) => ({ id: index + 1, name }));
const subclasses = CLASSES.flatMap(([, ...list], major) =>
  list.map((words, index) => ({
    id: (major + 1) * 100 + index + 1,
    MajorClassId: major + 1,
    name: words.replace(/ .*/, ''),
    words,
  })),
);
const tags = subclasses.filter(({ id }) => !UNTAGGED.includes(id));

export default [
  keyed(
    ResTableNames.helpMajorClassCfg,
    'id',
    majors.map(({ id }) => ({ id, text: NAME_TEXTS + id })),
  ),
  keyed(
    ResTableNames.helpSubclassCfg,
    'id',
    subclasses.map(({ id, MajorClassId }) => ({ id, MajorClassId, text: NAME_TEXTS + id })),
  ),
  keyed(
    ResTableNames.helpEntryTagCfg,
    'id',
    tags.map(({ id }) => ({ id, text: TAG_TEXTS + id })),
  ),
  texts(Object.fromEntries([...majors, ...subclasses].map(({ id, name }) => [NAME_TEXTS + id, name]))),
  texts(Object.fromEntries(tags.map(({ id, words }) => [TAG_TEXTS + id, words]))),
  references(ResTableNames.helpMajorClassCfg, { text: to.text }),
  references(ResTableNames.helpSubclassCfg, { MajorClassId: to.row(ResTableNames.helpMajorClassCfg), text: to.text }),
  references(ResTableNames.helpEntryTagCfg, { text: to.text }),
  references(ResTableNames.helpEntryCfg, {
    subclassId: to.row(ResTableNames.helpSubclassCfg),
    text: to.text,
    tag: to.row(ResTableNames.helpEntryTagCfg),
  }),
  references(ResTableNames.helpJumpCfg, { entry: to.row(ResTableNames.helpEntryCfg) }),
];
