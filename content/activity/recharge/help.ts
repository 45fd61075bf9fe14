/*
 * Writes the help page on welfare: the free daily box, supply packs, funds and the rewards for
 * total spending.
 */
import { Help } from '@content/help/Help';
import { entry, link, strong } from '@content/help/notation';

export default entry(
  Help.Welfare,
  '福利',
  `点主界面的“福利”，每天可以免费领一个礼箱，还能购买补给包和基金。`,
  `补给包买下立得${link(Help.Gems, '蓝晶')}，接下来每天有一份物资送到${link(Help.Mail, '邮箱')}。每种每周可以购买 ${strong(1)} 次。`,
  '基金只需购买一次，之后每打通几章、星舰每升几级，就能再领一笔蓝晶。',
  `花费会累计，每达到一档都有${link(Help.Gems, '红晶')}和别的好礼。`,
);
