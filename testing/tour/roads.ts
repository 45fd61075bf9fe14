/*
 * Holds the screens of the game as trees of stops, which the tests in this folder walk. A stop's
 * road is the list of moves that leads to it from the stop that it lies beyond, and the outermost
 * stops begin at the home screen. So the position in the tree matters: a stop moved to another
 * parent needs another road. A move is a text or pattern to tap, a list that narrows the search
 * from a panel to something inside it, or an object that tells what to do first until something
 * can be seen. The small helpers build the stops, and the two exported collections differ by the
 * player who walks them.
 */
import type { Target } from './look';
import type { Move, Stop } from './Tour';

/**
 * Whatever follows the road becomes the stops beyond, so nested calls draw the tree. For example,
 * at('PassCheckPanel', ['BtnPass'], at('PassCheckRewardPanel', ['BtnAward'])) has one stop beyond
 * it, and its reward panel is reached by BtnPass and then BtnAward. Without further arguments
 * beyond is an empty list and not undefined, so its length can be read unchecked. The stop has no
 * exit here; where leaving takes particular touches, aside states them. Lists such as those from
 * tabs must be spread into the call, because each argument has to be a single stop.
 */
const at = (name: string, road: Move[], ...beyond: Stop[]): Stop => ({ name, road, beyond });
/** It has a way back of its own. */
const aside = (name: string, road: Move[], exit: Target[], ...beyond: Stop[]): Stop => ({ name, road, beyond, exit });
/** Parts of a panel that stand for each other, named as their tabs are. */
const tabs = (panel: string, ...names: string[]): Stop[] =>
  names.map((name) => at(`${panel}-${name}`, [[panel, name]]));

/**
 * The player whom the roads in VETERANS_ROADS suit. The name is more than a label: the road to
 * FortressPlayerDetailPanel looks among the houses for /长庚/, so a new name here needs the same
 * change there. What he meets also differs from what a newcomer meets. BtnLegion brings him to
 * MyLegionPanel, while in NEWCOMERS_ROAD the same button leads to LegionPanel, so a road can't
 * simply be moved from one collection to the other.
 */
export const VETERAN = { name: '长庚', commands: ['veteran'] };

/**
 * Starts from the war room and not from the home screen, since both stops that use it lie beyond
 * WarRoomPanel. The order counts: the list of chapters has to be open before the chapter can be
 * picked, and the chapter comes before its team battle. One stop ends right here and leaves
 * through the BtnClose of StartFightPanel. The other spreads these three moves and adds BtnFight
 * as a fourth to arrive at TeamListPanel. A change here therefore moves both of them.
 */
const TO_TEAM_BATTLE: Move[] = ['BtnChapterList', '第12章 同室操戈', '组队'];
/**
 * Unlike the road above, this one begins at the home screen, so its first move opens the war room
 * itself. The last move names the panel as well as the button, which keeps the search inside
 * StartFightPanel. Two stops of the battle road use it: BattleUI is where these three moves end,
 * and SettlePanel takes a fourth, '跳过'. They stand side by side and not one beyond the other, so
 * the second road sets out from home again and goes through a fight of its own. The stop
 * WarRoomPanel-关卡 halts one move earlier, after '13-1', with the fight not yet begun.
 */
const FIGHT: Move[] = ['BtnDungeonPanel', '13-1', ['StartFightPanel', 'BtnFight']];

/** In the menu that unfolds beside it. */
const among = (key: string): Move[] => [{ toSee: key, first: '更多' }, key];

/** In the list of activities. */
const downTo = (name: string): Move[] => [{ toSee: name, first: { drag: '锻造', by: { x: 0, y: -0.5 } } }, name];

/** A veteran's, from the home screen and back. Each is a test of its own. */
export const VETERANS_ROADS: Record<string, Stop[]> = {
  ship: [
    at('MainUI', []),
    at('CommonItemTips', [['physical', 'BtnTip']]),
    at('CommonDialogBox', [['physical', 'BtnAdd']]),
    at('BuffDetailPanel', ['BuffPart']),
    at('PlayerInfoPanel', ['BtnHead']),
    at('PassCheckPanel', ['BtnPass'], at('PassCheckRewardPanel', ['BtnAward'])),
    at('ConsolePanel', ['舰桥'], ...tabs('ConsolePanel', '军事', '科研')),
    at('FacilityBuildQueuePanel', [['ConsoleStateBar', /\d\/\d/]]),
    at('TechnologyPanel', ['ResearchRoom']),
    at('BarracksPanel', ['Barracks']),
    at('MilitaryCcollegePanel', ['TrainingRoom'], ...tabs('MilitaryCcollegePanel', '基因优化', '基因突破')),
    at('EquipmentRoomPanel', ['EquipmentRoom'], ...tabs('EquipmentRoomPanel', '未装备')),
    at(
      'AuctionPanel',
      ['AuctionRoom'],
      at('AuctionDialogBox', ['BtnBid']),
      ...tabs('AuctionPanel', '我的竞拍', '出售', '记录'),
    ),
  ],
  desk: [
    at(
      'EmailPanel',
      ['BtnEmail'],
      ...tabs('EmailPanel', '报告', '系统', '收藏'),
      at(
        'WriteEmailPanel',
        ['写邮件'],
        at('EmailFriendPlayerPanel', [['WriteEmailPanel', '好友']]),
        at('EmailLegionPlayerPanel', [['WriteEmailPanel', '军团']]),
      ),
    ),
    at('FriendPanel', ['BtnFriend'], at('FriendAddPanel', ['添加好友']), at('FriendInvitePanel', ['BtnInvite'])),
    at(
      'BackpackPanel',
      ['BtnBag'],
      at('ItemUseOrRecoveyPanel', ['批量使用']),
      at('RewardInfoPanel', [
        ['Entries', '争霸赛奖箱'],
        ['BackpackPanelRightPart', '使用'],
      ]),
      at('ItemChoosePanel', [
        ['Entries', '老舰长的钥匙'],
        ['BackpackPanelRightPart', '使用'],
      ]),
      ...tabs('BackpackPanel', '材料'),
      at('BackpackPanel-装备', [['BackpackPanel', '装备']], at('ShareMessagePanel', ['BtnShare'])),
      aside('BackpackPanel-筛选', [['BackpackPanel', '装备'], '筛选'], [['FilterPopup', '确定']]),
    ),
    at(
      'RankPanel',
      ['BtnRankingList'],
      at('InteractivePanel', [['RankPanel', 'CommonHead']]),
      ...tabs('RankPanel', '军功榜', '军团榜'),
    ),
    at(
      'RecruitPanel',
      ['BtnRecruit'],
      at('RandomRecruitBrowsePanel', ['船员一览']),
      ...tabs('RecruitPanel', '军衔招募', '限时招募'),
    ),
    at('TaskPanel', ['BtnTask'], ...tabs('TaskPanel', '支线计划', '每日军务')),
    at('MilitaryStorePanel', ['BtnMilitaryStore'], at('ExchangePanel', [['MilitaryStorePanel', 'blueGems', 'BtnAdd']])),
    at('MainChatPanel', ['BtnChat'], ...tabs('MainChatPanel', '要塞', '军团', '队伍', '系统')),
  ],
  crew: [
    at(
      'ArmyPanel',
      ['BtnTroops'],
      at('ChooseArmyView', ['筛选']),
      at(
        'HeroDetailPanel',
        ['ArmyItem'],
        ...tabs('HeroDetailPanel', '档案'),
        at(
          'HeroDetailPanel-装备',
          [['HeroDetailPanel', '装备']],
          at('EquipExchangePanel', [['HeroEquipView', '交换']]),
        ),
      ),
      at('LineUpPanel', ['布阵']),
      at('ArmyPanel-图鉴', ['图鉴']),
    ),
    at(
      'MyLegionPanel',
      ['BtnLegion'],
      at('LegionLevelPanel', ['BtnLevel']),
      at('LegionWarPanel', ['战争']),
      at('LegionTechnologyPanel', [['MyLegionPanel', '科技']]),
      at('LegionTerritoryPanel', ['领地'], ...tabs('LegionTerritoryPanel', '要塞', '矿脉')),
      at('LegionStorePanel', [['MyLegionPanel', '商店']]),
      at('LegionTaskPanel', [['MyLegionPanel', '任务']], at('LegionTaskRewardPanel', ['BtnReward'])),
      at('MyLegionPanel-成员', ['TabMembers'], at('LegionAuthorityPanel', ['BtnAuthorities'])),
      at(
        'MyLegionPanel-管理',
        ['TabManage'],
        at('LegionCheckPanel', ['审核']),
        at('LegionInvitePanel', ['邀请好友']),
        at('LegionSettingPanel', ['军团设置']),
      ),
    ),
    at(
      'ArenaPanel',
      ['BtnArena'],
      at('ArenaRecordPanel', ['战报']),
      at('ArenaRewardPreview', ['奖励'], ...tabs('ArenaRewardPreview', '称号奖励')),
    ),
  ],
  more: [
    at('MainUI-更多', among('BtnSetting').slice(0, 1)),
    at(
      'SettingPanel',
      among('BtnSetting'),
      at('GameHelpPanel', ['帮助']),
      aside('SettingPanel-声音', ['声音'], [['SettingPanel', 'BtnBack']]),
      aside('SettingPanel-消费确认', ['消费确认'], [['SettingPanel', 'BtnBack']]),
    ),
    at('DiscoveryPanel', among('BtnExplore'), at('DiscoveryHelpPanel', ['选择'])),
    at(
      'CampaignPanel',
      among('BtnCampaign'),
      at('CampaignAwardPanel', ['各星级奖励']),
      at('CampaignRecordPanel', ['详情'], ...tabs('CampaignRecordPanel', '个人')),
      at('CampaignListPanel', ['全部战役']),
    ),
    at(
      'CampaignInstancePanel',
      [...among('BtnCampaign'), { toSee: '退出', first: '开始战役' }],
      at('CampaignMonsterDetailPanel', [['Block3', 'Unit']]),
    ),
    at('StrategyPanel', among('BtnStrategy'), at('StrategyPanel-深渊来信', ['深渊来信'])),
    aside('MilitaryRankLevelupPanel', among('BtnMilitaryRank'), ['确 定', ['MilitaryRankPanel', 'BtnBack']]),
    at(
      'MilitaryRankPanel',
      among('BtnMilitaryRank'),
      aside('RewardInfoPanel-军衔补给', ['BtnBox'], ['确 定']),
      at('MilitaryRankRewardDetailPanel', ['BtnBox']),
    ),
    at('GiftcodePanel', among('BtnGift')),
  ],
  activities: [
    at('CommonActivityPanel-启航福利', ['启航福利']),
    at(
      'CommonActivityPanel-福利',
      [['ActivityBar_normal', '福利']],
      at('CommonActivityPanel-补给包', ['补给包'], at('WelfareAwardPanel', [['WelfareApplyItem', '每日物资']])),
      at('CommonActivityPanel-征程基金', ['征程基金'], at('PayPanel', ['BtnBuy'])),
    ),
    at(
      'CommonActivityPanel',
      [['ActivityBar_normal', '活动']],
      at('CommonActivityPanel-个人争霸赛', ['个人争霸赛'], at('PersonalCompetitionPreRewardPanel', ['排名奖励'])),
      ...tabs('CommonActivityPanel', '积分兑换', '备战', '出征', '锻造', '采集', '练兵', '每日增益'),
      at('CommonActivityPanel-遗迹探险', downTo('遗迹探险'), at('ExplorationReportPanel', ['开始探险'])),
      at('CommonActivityPanel-双倍采集', downTo('双倍采集')),
      at(
        'CommonActivityPanel-拾字寻踪',
        downTo('拾字寻踪'),
        at('CollectWordPreviewRewardPanel', ['预览']),
        at('CollectWordMyWordPanel', ['我的碎片']),
        at(
          'CollectWordGivePanel',
          [['CollectWordView', '赠送']],
          at('CollectWordReceiverPanel', ['选择']),
          at('CollectWordGiveRecordPanel', ['互赠记录']),
        ),
      ),
    ),
  ],
  world: [
    at(
      'FortressPanel',
      ['FortressResBtn'],
      at('FortressResDetailPanel', [['Resources', 'Cell1']]),
      at('FortressCollectReportPanel', ['BtnReport']),
    ),
    at(
      'WorldPanel',
      ['BtnWorld'],
      aside('WorldPanel-要塞', ['商宿要塞'], []),
      at('FortressCorePanel', ['商宿要塞', '核心区']),
      at(
        'FortressPanel-居住区',
        ['商宿要塞', '居住区'],
        at('FortressShipFixPanel', ['BtnFix']),
        at('FortressPlayerDetailPanel', [['Houses', /长庚/]]),
      ),
      at('FortressPanel-狩猎区', ['商宿要塞', '狩猎区'], at('FortressAttackMonsterPanel', [['Monsters', 'Cell1']])),
      aside('WorldPanel-矿脉', ['MapItem207', ['SelectedUI', '标记']], []),
      at('LodeDetailPanel', ['MapItem207', '查看']),
      at('WorldMarkPanel', ['BtnMarks']),
      at('PostWarPanel', ['BtnPostWar']),
    ),
  ],
  battle: [at('BattleUI', FIGHT), at('SettlePanel', [...FIGHT, '跳过'])],
  warroom: [
    at(
      'WarRoomPanel',
      ['BtnDungeonPanel'],
      at('ChapterListPanel', ['BtnChapterList']),
      aside('WarRoomPanel-战报', ['BtnOpen'], [['WarRoomRecordPanel', 'BtnClose']]),
      aside(
        'WarRoomPanel-关卡',
        ['13-1'],
        [['StartFightPanel', 'BtnClose']],
        at('AwardPreviewPanel', ['全部掉落'], at('CommonGoodsTips', [['AwardPreviewPanel', 'CommonGoods']])),
        at('FightRecordPanel', [['StartFightPanel', '记录']]),
      ),
      aside('WarRoomPanel-组队', TO_TEAM_BATTLE, [['StartFightPanel', 'BtnClose']]),
      at('TeamListPanel', [...TO_TEAM_BATTLE, ['StartFightPanel', 'BtnFight']], at('CreateTeamPanel', ['创建队伍'])),
    ),
  ],
};

/** What only somebody new can see. */
export const NEWCOMERS_ROAD: Stop[] = [
  at('NovicePrivilegePanel', ['新手特权']),
  at(
    'LegionPanel',
    ['BtnLegion'],
    at('LegionDetailPanel', ['BtnDetail']),
    at('CreateLegionPanel', ['创建军团'], at('BadgeListPanel', ['BtnBadge'])),
  ),
];
