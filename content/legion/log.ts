import { LegionTrackType as Track } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { enumValues } from '@/runtime/rules/enums';
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';

const SENTENCES: Record<Track, string> = {
  [Track.CREATE]: '{0} 创建了军团',
  [Track.MEMBER_JOIN]: '{0} 加入了军团',
  [Track.MEMBER_EXIT]: '{0} 离开了军团',
  [Track.MEMBER_KICK]: '{0} 被 {1} 移出了军团',
  [Track.POSITION_CHANGE]: '{0} 被任命为 {1}',
  [Track.POSITION_REMOVE]: '{0} 不再担任 {1}',
  [Track.LEVEL_UP]: '军团升到了{0}级',
  [Track.LEADER_CHANGE]: '{0} 把军团交给了 {1}',
  [Track.LEGION_SUCCESS_OCCUPY]: '军团攻占了 {0}',
  [Track.LEGION_TECHNOLOGY_UPGRADE]: '{0} 将科技 {1} 研究到了{2}级',
  [Track.LEGION_TASK_STAGE_FINISH]: '军团完成了今日任务的第 {0} 阶段',
};

const textId = (trackId: Track) => 512000 + trackId;
const lit = (sentence: string) => sentence.replace(/\{\d\}/g, '<color=#17d7f4>$&</color>');

export default [
  keyed(
    ResTableNames.legionTrackCfg,
    'trackId',
    enumValues(Track).map((trackId) => ({ trackId, textFormat: String(textId(trackId)) })),
  ),
  texts(Object.fromEntries(enumValues(Track).map((trackId) => [textId(trackId), lit(SENTENCES[trackId])]))),
  references(ResTableNames.legionTrackCfg, { textFormat: to.text }),
];
