/*
 * Turns numeric keys from game data into frame names, colours and text ids. Most lookups are built
 * once, when the module loads, by a helper that closes over four values and a fallback, so calling
 * them only indexes an array. Keys outside 1 to 4 yield the fallback instead of throwing. Server
 * status goes through a record instead, as its keys are enum members.
 */
import { ServerStatusType } from '@/runtime/config/CommonEnum';
import { RuntimeText } from './RuntimeText';

// Qualities, damage kinds and troop kinds all count from 1 to 4.
const oneOfFour =
  <T>(values: readonly [T, T, T, T], otherwise: T) =>
  (key: number): T =>
    values[key - 1] ?? otherwise;

/**
 * Joins prefix and suffix as they stand, so the prefix must bring its own separator: key 2 with
 * 'Common_icon_pingzhi_' gives 'Common_icon_pingzhi_02', key 5 gives ''.
 */
const frames = (prefix: string, [a, b, c, d] = ['01', '02', '03', '04']) =>
  oneOfFour([prefix + a, prefix + b, prefix + c, prefix + d], '');

export const WHITE = '#FFFFFF';

export const getHeroQualityResName1 = frames('BigTexture_Common_bg_lihuikapai_');
export const getHeroQualityResName2 = frames('Common_icon_pingzhi_');
export const getHeroQualityResName4 = frames('Common_bg_touxiang_dikuang_');
export const getHeroQualityResName6 = frames('Common_bg_mingzi_di');
export const getHeroQualityResName7 = frames('HeroQualityBg_kapai_');
export const getHeroQualityResName8 = frames('HeroQualityBg_touxiang_');
export const getHeroQualityResName9 = frames('Common_icon_pingzhizi_');
/**
 * The suffixes follow the key, not the alphabet: 1 gives 'c' and 4 gives 's'.
 */
export const getHeroQualityResName10 = frames('BattleUI_txk_', ['c', 'b', 'a', 's']);
export const getSoldierCardFrameName = frames('HeroCard_Frame_Effect_');
export const getAttackTypeIcon = frames('Common_icon_', ['donglixue01', 'nenglixue01', 'linnengxue01', 'fuzhu01']);
export const getSoldierAttackTypeIcon = frames('Common_ui_bingzhong_', ['zhuangjia', 'tuji', 'huoli', 'fuzhu']);

/**
 * Unknown qualities stay readable in white.
 */
export const getChoosePanelHeroQualitStr = oneOfFour<string>(['#708C93', '#62A1D5', '#AC55CC', '#C1792B'], WHITE);
export const getHeroNameColor = oneOfFour<string>(['#F2FFFE', '#91DFFF', '#C481FD', '#FBF046'], WHITE);
export const getHeroNameColorStr = getHeroNameColor;
/**
 * Unlike the hero colours, an unknown quality gives '' here, not white.
 */
export const getItemOrEquipNameColor = oneOfFour<string>(['#d0eef3', '#58b0f6', '#c139f3', '#eaae3a'], '');

/**
 * Yields a text id, not the text; 0 stands for an unknown key.
 */
export const getHeroQualitText = oneOfFour<number>(
  [RuntimeText.QualityNormal, RuntimeText.QualityRare, RuntimeText.QualityEpic, RuntimeText.QualityLegend],
  0,
);
export const getSoldierAtkTypeText = oneOfFour<number>(
  [RuntimeText.HurtKinetic, RuntimeText.HurtEnergy, RuntimeText.HurtPsionic, RuntimeText.HurtAssist],
  0,
);
export const getSoldierTypeText = oneOfFour<number>(
  [RuntimeText.TroopsArmored, RuntimeText.TroopsAssault, RuntimeText.TroopsFirepower, RuntimeText.TroopsLogistic],
  0,
);
export const getSoldierDesText = oneOfFour<number>(
  [RuntimeText.AboutArmored, RuntimeText.AboutAssault, RuntimeText.AboutFirepower, RuntimeText.AboutLogistic],
  0,
);

/**
 * The `Record` type makes the compiler demand an icon for each status. Closed and unopened servers
 * share one.
 */
const SERVER_STATUS_ICONS: Record<ServerStatusType, string> = {
  [ServerStatusType.FULL]: 'denglu_ui_yongji_icon01',
  [ServerStatusType.BUSY]: 'denglu_ui_yongji_icon02',
  [ServerStatusType.FREE]: 'denglu_ui_yongji_icon03',
  [ServerStatusType.CLOSE]: 'denglu_ui_yongji_icon04',
  [ServerStatusType.NOT_OPEN]: 'denglu_ui_yongji_icon04',
};

/**
 * The fallback covers a number from outside the enum, which the type cannot rule out at run time.
 */
export const getServerStatusIcon = (status: ServerStatusType): string => SERVER_STATUS_ICONS[status] ?? '';
