import { BgAnimationType, DialoguePositionType, DialogueType } from '@/login/guide/rules/guideEnums';
import { GuideText } from '@/login/guide/GuideText';
import type { GuideBgAnimationRow, GuideDialogueRow } from '@/login/guide/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';
import type { Step } from './script';

const [FIRST_SUBTITLE, FIRST_LINE] = [2330001, 2320001];
const FIRST_DIALOGUE = 103;

const OFFICER_OF_THE_WATCH = {
  name: GuideText.FirstSpeaker,
  draw: 12001,
  positionType: DialoguePositionType.Left,
};
const OLD_HELMSMAN = {
  name: GuideText.SecondSpeaker,
  draw: 12002,
  positionType: DialoguePositionType.Right,
};

/** The two take turns, the helmsman first. */
const CONVERSATION = [
  '灰烬带一战，二百一十六艘战舰留下断后。|\n突围的船在夜里走散了，长夜号是其中一艘。',
  '燃料够最后一次跃迁。领航员选了星图上最暗的那颗星，|\n说它看起来像在等人。',
  '还真有人在等。|那下面有一段求救信号，响了十二年。',
  '那下面也有虫群。|它们到得比我们早。',
  '早到的不一定能留下。|\n我们没有下一颗星可去了，这一颗得要回来。',
  '登陆舱都备好了，休眠舱也在一间间解冻。|\n就差一个下命令的人。',
  '老舰长走后，那把椅子空了三年。|\n天天有人擦，没有人坐。',
  '昨晚全舰投了票。|每一张上面，写的都是你。',
  '别问为什么是你。|\n夜这么长，总得有人醒着。',
  '舰桥还要核验一次身份，走个过场。|\n欢迎登舰，舰长。',
];

/** Steps of the first group. */
export const STORY: readonly Step[] = [
  { prologue: 101 },
  { prologue: 102 },
  ...CONVERSATION.map((_, index) => ({ dialogue: FIRST_DIALOGUE + index })),
  { prologue: 114 },
];

const step = (id: number, type: BgAnimationType, ...value: GuideBgAnimationRow['value']) => ({ id, type, value });

export default [
  keyed(ResTableNames.guideAnimationCfg, 'id', [
    { id: 101, bg: 11003, bgAnimation: ['101', '601', '401'], black: 1, subtitle: [10101], clickIncident: 0 },
    { id: 102, bg: 11002, bgAnimation: ['301', '601', '201'], black: 1, subtitle: [10201], clickIncident: 0 },
    { id: 114, bg: 11004, bgAnimation: ['102', '701', '202'], black: 1, subtitle: [], clickIncident: 0 },
  ]),
  keyed(ResTableNames.guideBgAnimationCfg, 'id', [
    step(101, BgAnimationType.FadeIn, 1),
    step(102, BgAnimationType.FadeIn, 1),
    step(201, BgAnimationType.FadeOut, 2),
    step(202, BgAnimationType.FadeOut, 2),
    step(301, BgAnimationType.Show),
    step(401, BgAnimationType.Hide),
    step(601, BgAnimationType.ScaleTo, '5', '1.05'),
    step(701, BgAnimationType.DelayTime, 2),
  ]),
  keyed(ResTableNames.guideSubtitleCfg, 'id', [
    { id: 10101, text: FIRST_SUBTITLE, delay: '1', residenceTime: '6' },
    { id: 10201, text: FIRST_SUBTITLE + 1, delay: '0', residenceTime: '5' },
  ]),
  keyed(
    ResTableNames.guideDialogue,
    'guideDialogueId',
    CONVERSATION.map((_, index): GuideDialogueRow => ({
      guideDialogueId: FIRST_DIALOGUE + index,
      type: DialogueType.Body,
      ...(index % 2 === 0 ? OLD_HELMSMAN : OFFICER_OF_THE_WATCH),
      position: ['0', '-215'],
      content: FIRST_LINE + index,
      subtitleSpeed: ['0.025', '1.1'],
    })),
  ),
  texts({
    [GuideText.ShipVoice]: '诺拉-Ⅳ',
    [GuideText.Skip]: '跳过引导',
    [GuideText.SkipQuestion]: { title: '跳过引导？', text: '跳过以后，这一段不会再出现。\n你不会错过任何奖励。' },
    [GuideText.FirstSpeaker]: '值更官 顾晚',
    [GuideText.SecondSpeaker]: '老舵手 安德斯',
    [FIRST_SUBTITLE]: '虫群吞掉母星，只用了十九天。',
    [FIRST_SUBTITLE + 1]: '能飞的船都走了。带着活下来的人，驶进长夜。',
    ...Object.fromEntries(CONVERSATION.map((line, index) => [FIRST_LINE + index, line])),
  }),
  references(ResTableNames.guideAnimationCfg, {
    bg: to.pictureOf(to.asset()),
    bgAnimation: to.row(ResTableNames.guideBgAnimationCfg),
    subtitle: to.row(ResTableNames.guideSubtitleCfg),
  }),
  references(ResTableNames.guideSubtitleCfg, { text: to.text }),
  references(ResTableNames.guideDialogue, { name: to.text, draw: to.pictureOf(to.asset()), content: to.text }),
];
