import { MailTemplateId } from '@/runtime/config/CommonEnum';
import { constants } from '@content/define';
import { alloy, blueGems, energy, goodsText, item } from '@content/goods/notation';
import { letter, lit } from './notation';

const COFFEE = 133;

export default [
  constants({ WelcomeGift: goodsText(blueGems(100), alloy(5000), energy(3000), item(COFFEE, 2)) }),
  letter(
    MailTemplateId.GREEN_HANDS,
    '欢迎登舰',
    `${lit('{0}')} 指挥官：`,
    '从今天起，这艘星舰和舰上的每一个人都交给你了。后勤处备了一份薄礼，请在下方领取。',
    '往后的战报、奖励和朋友的来信都会送到这里。长夜漫漫，愿舰桥的灯一直亮着。',
  ),
];
