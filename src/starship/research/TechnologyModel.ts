/*
 * Holds the player's technologies and answers what may be researched, whether it can be paid for
 * and how long it takes. The role data fills the map; later replies and pushes go through `store`,
 * which updates a known record in place and announces a change of level. Views read the shared map
 * and redraw on the events, so the map has to be up to date before those go out. Requests change
 * nothing locally: the new state arrives with the reply.
 */
import type { PlayerData } from '@/player/messages';
import { InteriorType, QueueType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { ResetObjAll } from '@/runtime/rules/records';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { onEvent, onRoute } from '@/runtime/wiring';
import { levelsIn } from '@/starship/rules/research';
import { costOf } from '@/starship/rules/upgrades';
import { idleQueue, spedUp } from '@/starship/rules/waits';
import { homeSlot } from '@/ui/home/HomePlaces';
import type { SentTechnology, TechnologyInfo } from './messages';
import type { LevelsAsked } from './tables';
import { nextResearchOf, type TechnologyData } from './TechnologyData';

declare module '@/runtime/Models' {
  interface Models {
    TechnologyModel: TechnologyModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    // All four carry a technology id.
    SelectedTechnology: number;
    /**
     * Asks for the technology to be shown, as the conditions in `TechnologyDetail` do.
     */
    GotoTheTechnology: number;
    /** Goes out while the old record can still be read. */
    CompleteLevelupTechnology: number;
    RefreshTechnologyData: number;
  }
}

/** The player's technologies. */
export class TechnologyModel implements IModel {
  /**
   * A handler's result is what its event carries. The push returns the technology's id for
   * `RefreshTechnologyData`; the reply to a request drops it with `void`.
   */
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ technologyInfos = {} }) => this.fill(technologyInfos)),
    soundOnRoute(RoutoType.ResearchTechonlogy, { accepted: EffectType.research_start, refused: EffectType.fail_tip }),
    onRoute(RoutoType.ResearchTechonlogy, (record) => void this.store(record), CustomEvents.StartLevelupTechnology),
    onRoute(RoutoType.PushTechonlogyChange, (record) => this.store(record), CustomEvents.RefreshTechnologyData),
    homeSlot('TechnologyStateBar', 'UI/MainScene/Technology/TechnologyStateBar'),
  ];

  /**
   * Keyed by technology id. Role data puts new objects in, while `store` writes into those that
   * are there, so a view that holds one sees pushes but not the next role data.
   */
  readonly TotalTechnologyData: Record<number, TechnologyData> = {};

  getTechnologyDataByID(id: number): TechnologyData | undefined {
    return this.TotalTechnologyData[id];
  }

  getBuildTime(takeTime: number): number {
    // Negative times count as 0 before the player's research speed is applied.
    return spedUp(Math.max(0, takeTime), ModelMgr.PlayerModel.getPropByID(InteriorType.DEVELOPMENT_SPEED));
  }

  isAllMaxLevel(): boolean {
    // Also true while the map is empty.
    return !Object.values(this.TotalTechnologyData).some(nextResearchOf);
  }

  /** True at the top level, where nothing more is asked. */
  checkMeetPreconditions(id: number, level: number): boolean {
    const technology = this.TotalTechnologyData[id];
    // Without a record nothing can be researched, so this differs from the top level, which gives
    // true.
    if (!technology) return false;
    // The guard goes by the current level, not by the argument: at 5 of 5 there is no next row, so
    // no conditions are read.
    const row = nextResearchOf(technology) && technology.Config.techLevelCfg[level];
    return (
      !row ||
      (areMet(row.preposeFacility, ModelMgr.ConsoleModel.TotalFacilityData) &&
        areMet(row.preposeTechnology, this.TotalTechnologyData))
    );
  }

  /** False at the top level, where nothing is for sale. */
  checkAdequateResources(id: number, level: number): boolean {
    const technology = this.TotalTechnologyData[id];
    const row = technology && nextResearchOf(technology) && technology.Config.techLevelCfg[level];
    // A row without costs counts as affordable, since `every` holds for an empty list.
    return row !== undefined && costOf(row).every((goods) => ModelMgr.PlayerModel.isGoodsEnough(goods));
  }

  onReqMsgResearchTechonlogy(id: number): void {
    askOnce(RoutoType.ResearchTechonlogy, { value: id });
  }

  private fill(records: NonNullable<PlayerData['technologyInfos']>): void {
    for (const record of Object.values(records)) {
      // A record whose id has no table row is left out, so `Config` is present in all entries.
      const Config = ResTableMgr.row(ResTableNames.techCfg, record.technologyId);
      if (Config) this.TotalTechnologyData[Config.technologyId] = { Config, ServerData: whole(record) };
    }
  }

  private store(record: SentTechnology): number {
    const { technologyId, level } = record;
    const stored = this.TotalTechnologyData[technologyId]?.ServerData;
    // Has to come before the overwrite, or listeners would read the new level as the old one.
    // Starting or cancelling leaves the level alone and emits nothing; going from 0 to 1 emits
    // once.
    if (stored && stored.level !== level) EventMgr.emit(CustomEvents.CompleteLevelupTechnology, technologyId);
    // Writes into the stored object to keep references to it valid. A record for an unknown
    // technology is dropped, yet its id is still returned.
    if (stored) ResetObjAll(stored, whole(record));
    return technologyId;
  }
}

/**
 * Fills in an idle queue for a record that comes without one. The record is spread last, so a
 * queue that was sent wins.
 */
const whole = (record: SentTechnology): TechnologyInfo => ({
  queueInfo: idleQueue(QueueType.TECHNOLOGY_QUEUE, record.technologyId),
  ...record,
});

/** What is not known meets no condition. */
const areMet = (asked: LevelsAsked, known: Record<number, { ServerData: { level: number } }>) =>
  levelsIn(asked).every(({ id, level }) => (known[id]?.ServerData.level ?? -1) >= level);
