/*
 * Keeps the record of each starship facility beside its table row, and answers what its next level
 * needs. Login data fills the store; later, accepted upgrades and pushed records overwrite single
 * entries and are announced with the facility's id. A request changes nothing here by itself:
 * levels and queues move only when the server's record arrives. An upgrade refused because the
 * fortress is outgrown leads to an offer to move instead.
 */
import type { PlayerData } from '@/player/messages';
import { AccurateGuideType, TriggerGuideType } from '@/runtime/config/ClientEnum';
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
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent, onMessage, onRoute } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import { homeSlot } from '@/ui/home/HomePlaces';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { nextLevelOf, type FacilityData } from './FacilityData';
import type { FacilityInfo, SentFacility, UpgradeRequest } from './messages';
import { StarshipError } from './rules/StarshipError';
import { costOf, prerequisitesOf } from './rules/upgrades';
import { idleQueue, particlesToSkip, spedUp } from './rules/waits';
import { StarshipText } from './StarshipText';

declare module '@/runtime/Models' {
  interface Models {
    ConsoleModel: ConsoleModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    // All five carry a facility id.
    SelectedFacility: number;
    GotoTheFacility: number;
    StartLevelupFacility: number;
    /** Goes out while the old record can still be read. */
    CompleteLevelupFacility: number;
    RefreshFacilityData: number;
    AccurateGuide: AccurateGuideType;
  }
}

/** The map item to which the guide leads a ship that has outgrown its fortress. */
const GUIDED_FORTRESS = 102;

/** The starship's facilities. */
export class ConsoleModel implements IModel {
  /**
   * Both record routes share `store`, and the id it returns goes out with the event. The refusal
   * is caught by `onMessage`, which sees the status code.
   */
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ facilityInfos }) => this.fill(facilityInfos)),
    soundOnRoute(RoutoType.Upgrade, { accepted: EffectType.build_start, refused: EffectType.fail_tip }),
    onRoute(RoutoType.Upgrade, (record) => this.store(record), CustomEvents.StartLevelupFacility),
    onRoute(RoutoType.PushFacilityInfo, (record) => this.store(record), CustomEvents.RefreshFacilityData),
    onMessage(RoutoType.Upgrade, ({ statusCode }) => statusCode === StarshipError.FortressOutgrown && offerToMove()),
    homeSlot('StarshipPanel', 'UI/MainScene/StarshipPanel'),
    homeSlot('ConsoleStateBar', 'UI/MainScene/Console/ConsoleStateBar'),
    homeSlot('LoadEngineStateBar', 'UI/MainScene/Console/LoadEngineStateBar'),
    homeSlot('ShipRise', 'UI/MainScene/Console/ShipRise'),
  ];

  /**
   * Entries are created by `fill` alone. `readonly` protects the object itself, not its entries.
   */
  readonly TotalFacilityData: Record<number, FacilityData> = {};

  getFacilityDataByID(id: number): FacilityData | undefined {
    return this.TotalFacilityData[id];
  }

  getFacilityLevelByID(id: number): number {
    // A facility without an entry counts as level 0, so it fails any prerequisite of level 1 or
    // more.
    return this.TotalFacilityData[id]?.ServerData.level ?? 0;
  }

  getFacilityNameByID(id: number): string {
    return caption(this.TotalFacilityData[id]?.Config.name);
  }

  getBuildTime(takeTime: number): number {
    // The player's build speed enters here, whereas `buildSpanOf` measures by the table's time;
    // the two can differ for the same build.
    return spedUp(takeTime, ModelMgr.PlayerModel.getPropByID(InteriorType.BUILD_SPEED));
  }

  isAllMaxLevel(): boolean {
    // Also true while no facility has been filled in, since `some` finds nothing in an empty list.
    return !Object.values(this.TotalFacilityData).some(nextLevelOf);
  }

  /** True at the top level, where nothing more is asked. */
  checkMeetPreconditions(id: number): boolean {
    const facility = this.TotalFacilityData[id];
    // An unknown id is refused, unlike a facility at its top level. Below, a prerequisite of level
    // 3 is met by level 3 or 4 but not by 2.
    if (!facility) return false;
    const next = nextLevelOf(facility);
    return (
      !next || prerequisitesOf(next).every(({ facilityId, level }) => this.getFacilityLevelByID(facilityId) >= level)
    );
  }

  checkAdequateResources(id: number): boolean {
    // Without a next level the name is undefined rather than empty, so this is false at the top
    // level, where `checkMeetPreconditions` is true.
    return this.getNotEnoughResources(id) === '';
  }

  /** The name of the first resource that is short for the next level; nothing where there is no next level. */
  getNotEnoughResources(id: number): string | undefined {
    const facility = this.TotalFacilityData[id];
    const next = facility && nextLevelOf(facility);
    if (!next) return undefined;
    // The search stops at the first shortage in the order of `costOf`; further ones are not
    // reported.
    const short = costOf(next).find((goods) => !ModelMgr.PlayerModel.isGoodsEnough(goods));
    return caption(short && ModelMgr.PlayerModel.getItemInfo(short.type, short.id)?.name);
  }

  calculationParticleCost(endSeconds: number): number {
    // Takes the moment of the end, not a duration: an end at 1000 with the clock at 940 leaves 60
    // seconds to pay for.
    return particlesToSkip(endSeconds - TimeMgr.now());
  }

  /** Asked once: a first level is done at once, so a second tap would start the next. */
  onReqMsgStartLevelupFacility(request: UpgradeRequest): void {
    askOnce(RoutoType.Upgrade, request);
  }

  private fill(records: PlayerData['facilityInfos']): void {
    for (const record of Object.values(records)) {
      const Config = ResTableMgr.row(ResTableNames.facilityCfg, record.facilityId);
      // A record whose id has no table row is dropped, so the other methods treat that facility as
      // unknown.
      if (Config) this.TotalFacilityData[Config.key] = { Config, ServerData: whole(record) };
    }
  }

  private store(record: SentFacility): number {
    const { facilityId, level } = record;
    const stored = this.TotalFacilityData[facilityId]?.ServerData;
    // Must come before the overwrite, as listeners may still read the old level. A step from 3 to
    // 4 is announced; a record that keeps level 3 and only starts a queue is not.
    if (stored && stored.level !== level) EventMgr.emit(CustomEvents.CompleteLevelupFacility, facilityId);
    // The stored object is kept and its contents are reset, so whoever holds it sees the new
    // values. `whole` supplies an idle queue where none was sent, which clears that of a finished
    // build.
    if (stored) ResetObjAll(stored, whole(record));
    // The id is returned for a facility without an entry too, so the event goes out although
    // nothing was stored.
    return facilityId;
  }
}

/**
 * The idle queue stands first, so a queue in the record replaces it.
 */
const whole = (record: SentFacility): FacilityInfo => ({
  queueInfo: idleQueue(QueueType.FACILITY_QUEUE, record.facilityId),
  ...record,
});

function offerToMove(): void {
  const guide = ResTableMgr.rows(ResTableNames.guideCfg).find(
    ({ condition, value }) => condition === TriggerGuideType.Accurate && value === AccurateGuideType.FortressMigrate,
  );
  // Pending means that the table has such a guide and the player has not finished its group.
  const isGuidePending = guide && !UIManager.GuideManager.checkFinishedGuide(guide.guideGroupId);
  const nextHome = ModelMgr.FortressModel.getNextHome();
  askToConfirm({
    text: StarshipText.MoveFortress,
    values: [caption(nextHome?.name), nextHome?.upgradeMaxLevel ?? 0],
    confirmText: UIText.Go,
    // The item is chosen by the state at the time of the offer: 102 while the guide is pending,
    // otherwise 0.
    onConfirm: () => EventMgr.emit(CustomEvents.GotoTheMapItem, isGuidePending ? GUIDED_FORTRESS : 0),
  });
  // The guide is started right after the question is put, without waiting for the answer.
  if (isGuidePending) EventMgr.emit(CustomEvents.AccurateGuide, AccurateGuideType.FortressMigrate);
}
