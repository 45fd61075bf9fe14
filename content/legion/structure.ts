import type { LegionLevelRow, LegionPositionRow } from '@/legion/tables';
import { LegionAuthType as Auth, LegionPositionType as Position } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { enumValues } from '@/runtime/rules/enums';
import { constants, keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';

/** In the order of their table, each with the lowest position that holds it. */
const AUTHORITIES: [Auth, caption: string, downTo: Position][] = [
  [Auth.EMAIL, '发送军团邮件', Position.ELITE],
  [Auth.JOB_DISTRIBUTION, '任命职位', Position.COMMANDER],
  [Auth.KICK, '移出成员', Position.COMMANDER],
  [Auth.LEVEL_UP, '升级军团', Position.DEPUTY],
  [Auth.DISTROY, '解散军团', Position.LEADER],
  [Auth.PROCESS_APPLY, '审核申请', Position.COMMANDER],
  [Auth.INVITE, '邀请玩家', Position.LEADER],
  [Auth.CHANGE_LEADER, '转让军团长', Position.LEADER],
  [Auth.LEGION_INFO_MODIFY, '修改军团设置', Position.DEPUTY],
  [Auth.NOTICE, '修改公告', Position.LEADER],
  [Auth.CREATE_LEGION_BATTLE, '发起军团战', Position.LEADER],
  [Auth.GIVE_UP_LODE, '放弃矿脉', Position.LEADER],
  [Auth.DECLARE_FORTRESS_WAR, '向要塞宣战', Position.LEADER],
  [Auth.LEGION_TECHNOLOGY_RESEARCH, '研究军团科技', Position.LEADER],
];

const TITLES: [Position, name: string, color: string, supportRate: number, supportTimes: number][] = [
  [Position.LEADER, '军团长', '#FBF046', 1500, 10],
  [Position.DEPUTY, '副军团长', '#8777FF', 1200, 8],
  [Position.COMMANDER, '分队长', '#B363F6', 900, 6],
  [Position.ELITE, '精英', '#91DFFF', 600, 4],
  [Position.MEMBER, '成员', '#A8FFC9', 0, 0],
];

export const POSITIONS = TITLES.map(([positionType, , color, supportSuccessRate, supportTimes]): LegionPositionRow => {
  const auths = AUTHORITIES.filter(([, , downTo]) => positionType <= downTo).map(([auth]) => auth);
  const lower = enumValues(Position).filter((other) => other > positionType);
  return {
    positionType,
    name: 510200 + positionType,
    color,
    icon: 2100 + positionType,
    appointableIds: auths.includes(Auth.JOB_DISTRIBUTION) ? lower : [],
    auths,
    supportSuccessRate,
    supportTimes,
  };
});

enum Note {
  Members = 510006,
  Officers = 510007,
  Elites = 510008,
  Work = 510009,
}

// prettier-ignore
const STEPS: [exp: number, members: number, officers: number, elites: number, countDown: number][] = [
  [163_000, 50, 1, 10, 300], [400_000, 75, 1, 11, 600], [983_000, 100, 2, 12, 900], [2_416_000, 120, 2, 13, 1200],
  [5_942_000, 140, 3, 14, 1200], [14_613_000, 160, 3, 15, 1500], [35_942_000, 170, 4, 16, 1500],
  [88_403_000, 180, 4, 17, 1500], [217_435_000, 190, 5, 18, 1800], [534_804_000, 200, 5, 20, 1800],
];

export const LEVELS = STEPS.map(([exp, memberNum, officers, eliteNum, countDown], index): LegionLevelRow => {
  const places = officers === STEPS[index - 1]?.[2] ? Note.Elites : Note.Officers;
  return {
    level: index + 1,
    exp,
    memberNum,
    deputyNum: officers,
    commanderNum: officers,
    eliteNum,
    countDown,
    upgradeNotes: index === 0 ? [] : [Note.Members, places, ...(index < 6 ? [Note.Work] : [])],
  };
});

export const FOUNDING = { level: 5, gems: 200 };

export default [
  constants({ CreateLegionStarshipLevel: String(FOUNDING.level), CreateLegion: `[[1,2,${FOUNDING.gems}]]` }),
  keyed(ResTableNames.legionPositionCfg, 'positionType', POSITIONS),
  ...TITLES.flatMap(([position, name]) => [
    texts({ [510200 + position]: name }),
    pictures({ [2100 + position]: `Common_icon_zhiwei0${position}` }),
  ]),
  keyed(
    ResTableNames.legionAuthsCfg,
    'authsId',
    AUTHORITIES.map(([authsId], index) => ({ authsId, index: index + 1, text: 511000 + authsId })),
  ),
  texts(Object.fromEntries(AUTHORITIES.map(([authsId, caption]) => [511000 + authsId, caption]))),
  keyed(ResTableNames.legionLevelCfg, 'level', LEVELS),
  // A note is filled from its level's row.
  texts({
    [Note.Members]: '成员上限提高到 {memberNum} 人',
    [Note.Officers]: '可任命副军团长 {deputyNum} 名、分队长 {commanderNum} 名、精英 {eliteNum} 名',
    [Note.Elites]: '可任命精英 {eliteNum} 名',
    [Note.Work]: '开放更多军团科技与商店物资',
  }),
  references(ResTableNames.legionPositionCfg, { name: to.text, icon: to.pictureOf(to.frame('Atlas/Common')) }),
  references(ResTableNames.legionAuthsCfg, { text: to.text }),
  references(ResTableNames.legionLevelCfg, { upgradeNotes: to.text }),
];
