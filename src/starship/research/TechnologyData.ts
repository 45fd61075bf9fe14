/*
 * Pairs a technology's table row with the player's record of it, and derives from the two what the
 * research views share: the next level's row, the time span of a research, and the finishing for
 * gems.
 */
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { GameTools } from '@/ui/GameTools';
import type { Span } from '@/ui/time';
import type { TechnologyInfo } from './messages';
import type { TechLevelRow, TechRow } from './tables';

export interface TechnologyData {
  Config: TechRow;
  ServerData: TechnologyInfo;
}

export const technologyFrame = (pictureId: number): string =>
  `Technology/${ResTableMgr.GetResourceNameByID(pictureId)}`;

/** Nothing at the top level. */
export const nextResearchOf = ({ Config, ServerData }: TechnologyData): TechLevelRow | undefined =>
  Config.techLevelCfg[ServerData.level + 1];

/** The end of its research, and the span that a bar measures it by. */
export const researchSpanOf = (technology: TechnologyData): Span => ({
  endTime: technology.ServerData.queueInfo.endTime,
  seconds: ModelMgr.TechnologyModel.getBuildTime(nextResearchOf(technology)?.takeTime ?? 0),
});

/** For gems. */
export function finishRunningResearch(): void {
  // Looked up at the moment of the click, so nothing happens if the research has ended since the
  // key was drawn.
  const [running] = ModelMgr.QueueModel.getBuildingTechnologyData();
  if (running) GameTools.onFinishedLevelupTechnology(running.Config.technologyId);
}
