/*
 * Supplies the display texts of the war room and the rows that turn a dungeon result into a line
 * of news. The caption ids come from WarRoomText; the news rows pick two of them by track type,
 * PASS or FAIL. The closing references call declares that the text column of those rows points to
 * texts, so the ids used there have to exist in the list above.
 */
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';
import { DungeonTrackType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { WarRoomText } from '@/warroom/WarRoomText';

/**
 * The news texts take two values, {0} coloured alike in both and {1} in orange for a victory and
 * red for a defeat. A rewording must keep both placeholders.
 */
export default [
  texts({
    [WarRoomText.DungeonLocked]: '尚未开放，请先攻克前一关',
    [WarRoomText.FirstDrops]: '首通奖励',
    [WarRoomText.NormalDrops]: '固定奖励',
    [WarRoomText.RandomDrops]: '随机掉落',
    [WarRoomText.FormTeam]: '组队',
    [WarRoomText.Chapters]: '章节列表',
    [WarRoomText.CurrentChapter]: '当前',
    [WarRoomText.FirstClear]: '首通',
    [WarRoomText.Watch]: '回放',
    [WarRoomText.RecordsTitle]: '通关记录',
    [WarRoomText.Player]: '指挥官',
    [WarRoomText.Title]: '作战室',
    [WarRoomText.News]: '前线战况',
    [WarRoomText.NoNews]: '前线暂无消息',
    [WarRoomText.Enemy]: '敌情',
    [WarRoomText.NoRecords]: '还没有人攻克这里',
    [WarRoomText.Preview]: '全部掉落',
    [WarRoomText.Cost]: '消耗',
    [WarRoomText.NewChapter]: '新章节开启',
    [WarRoomText.CrewOnBench]: '还有船员没上阵',

    [WarRoomText.NewsCleared]: '<color=#17d7f4>{0}</color> 攻克了 <color=#ffad4d>{1}</color>',
    [WarRoomText.NewsFailed]: '<color=#17d7f4>{0}</color> 在 <color=#ff6446>{1}</color> 受挫撤退',
    [WarRoomText.ChapterClosed]: '通关前一章后开放',
    [WarRoomText.ChapterOpensWithEvent]: '后续章节将随战略事件“{0}”开放',
  }),
  keyed(ResTableNames.dungeonMessageCfg, 'trackId', [
    { trackId: DungeonTrackType.PASS, text: WarRoomText.NewsCleared },
    { trackId: DungeonTrackType.FAIL, text: WarRoomText.NewsFailed },
  ]),
  references(ResTableNames.dungeonMessageCfg, { text: to.text }),
];
