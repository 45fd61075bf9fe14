import { Help } from '@content/help/Help';
import { entry, link } from '@content/help/notation';

export default entry(
  Help.Guide,
  '新手引导',
  '诺拉-Ⅳ会在你第一次用到一个界面时说明它。亮框围着的地方可以点；没有亮框，就点任意处继续。',
  '不想听，点“跳过引导”。奖励和功能都不会少，只是这一段不再出现。',
  `之后该做什么，看主界面左下角的${link(Help.Plans, '主线计划')}；界面怎么用，点标题旁的问号。`,
);
