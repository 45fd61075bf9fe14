import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';
import { DungeonTrackType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { WarRoomText } from '@/warroom/WarRoomText';

export default [
  texts({
    [WarRoomText.NewsCleared]: '<color=#17d7f4>{0}</color>攻克了<color=#ffad4d>{1}</color>',
    [WarRoomText.NewsFailed]: '<color=#17d7f4>{0}</color>在<color=#ff6446>{1}</color>受挫撤退',
    [WarRoomText.ChapterClosed]: '通关前一章后开放',
    [WarRoomText.ChapterOpensWithEvent]: '战略事件“{0}”开启后开放',
  }),
  keyed(ResTableNames.dungeonMessageCfg, 'trackId', [
    { trackId: DungeonTrackType.PASS, text: WarRoomText.NewsCleared },
    { trackId: DungeonTrackType.FAIL, text: WarRoomText.NewsFailed },
  ]),
  references(ResTableNames.dungeonMessageCfg, { text: to.text }),
];
