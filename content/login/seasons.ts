import { LoginText } from '@/login/LoginText';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';

const ICON = 14001;

export default [
  keyed(ResTableNames.serverSeasonCfg, 'typeId', [{ typeId: 1, icon: ICON, describe: LoginText.FirstSeason }]),
  references(ResTableNames.serverSeasonCfg, { icon: to.pictureOf(to.frame('Atlas/denglu')), describe: to.text }),
  pictures({ [ICON]: 'denglu_icon_saiji' }),
  texts({ [LoginText.FirstSeason]: '第一赛季 · 长夜\n漂泊十一年，最后一支舰队终于收到了来自地面的信号。' }),
];
