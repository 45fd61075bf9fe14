/*
 * Keeps the running conscription and the state of the free troops, and tells the home screen when
 * free troops can be taken. Login data, the reply to a start and pushed records each replace the
 * stored record as a whole, while a cancelled queue is cleared locally. Prices, times and the
 * daily total are worked out from tables on request, the total also from the level of the barracks
 * in `ConsoleModel`.
 */
import { FacilityType, QueueType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent, onRoute } from '@/runtime/wiring';
import {
  conscriptionSeconds,
  gemsToSkipConscription,
  troopPrices,
  type TroopPrices,
} from '@/starship/rules/conscription';
import { idleQueue } from '@/starship/rules/waits';
import { homeRedPoint, homeSlot } from '@/ui/home/HomePlaces';
import { BarracksText } from './BarracksText';
import type { FreeTroopInfo, SentTroops, TroopsInfo } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    BarracksModel: BarracksModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    StartConscription: TroopsInfo;
    CompleteConscription: TroopsInfo;
    UpdateFreeTroopInfo: FreeTroopInfo;
  }
}

/**
 * A function rather than a constant, so that each reset gets its own object and none is shared.
 */
const noConscription = (): TroopsInfo => ({
  queueInfo: idleQueue(QueueType.TROOPS_RECRUIT, FacilityType.BARRACKS),
  amount: 0,
});

/**
 * A record sent without a queue or amount counts as idle with 0 troops, since the sent fields are
 * laid over the defaults.
 */
const whole = (sent: SentTroops): TroopsInfo => ({ ...noConscription(), ...sent });

/** The troops that are being conscripted, and those that come for free. */
export class BarracksModel implements IModel {
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ troopsInfo, freeTroopInfo }) => {
      // Login only stores the two records; no event is named for it here.
      this.TroopsInfo = whole(troopsInfo);
      this.FreeTroopInfo = freeTroopInfo;
    }),
    soundOnRoute(RoutoType.StartConscription, {
      accepted: EffectType.conscription_start,
      refused: EffectType.fail_tip,
    }),
    onRoute(RoutoType.StartConscription, (info) => (this.TroopsInfo = whole(info)), CustomEvents.StartConscription),
    onRoute(RoutoType.PushTroopsInfo, (info) => (this.TroopsInfo = whole(info)), CustomEvents.CompleteConscription),
    onEvent(CustomEvents.CancelQueue, ({ queueId }) => this.onCancelled(queueId)),
    soundOnRoute(RoutoType.RecruitFreeTroop, { accepted: EffectType.success_tip, refused: EffectType.fail_tip }),
    onRoute(RoutoType.RecruitFreeTroop, (info) => this.onFreeTroopsTaken(info), CustomEvents.UpdateFreeTroopInfo),
    onRoute(RoutoType.PushFreeTroopInfo, (info) => (this.FreeTroopInfo = info), CustomEvents.UpdateFreeTroopInfo),
    homeSlot('BarracksStateBar', 'UI/MainScene/BarracksStateBar'),
    homeRedPoint('BarracksRedPoint', () => this.getTotalRedPointNum(), CustomEvents.UpdateFreeTroopInfo),
  ];

  /**
   * Replaced rather than changed in place, so a reference kept from earlier goes stale and has to
   * be read again.
   */
  TroopsInfo = noConscription();
  /**
   * All zero until the login data arrives.
   */
  FreeTroopInfo: FreeTroopInfo = { freeTroopGot: 0, freeTroopTime: 0, allocate: 0, count: 0, maxCount: 0 };

  /** Of one troop. */
  get Prices(): TroopPrices {
    return troopPrices(ResTableMgr.GetConstValueByKey('ResourceConsumePerTroop'));
  }

  /** The free troops of a whole day; none until the barracks are built. */
  get freeTroopTotal(): number {
    const level = ModelMgr.ConsoleModel.getFacilityLevelByID(FacilityType.BARRACKS);
    return ResTableMgr.row(ResTableNames.barracksCfg, level)?.sum ?? 0;
  }

  secondsToConscript(troops: number): number {
    // The constant and the number of troops both go into the rule, so the result is for the whole
    // batch.
    return conscriptionSeconds(ResTableMgr.GetConstValueByKey('ConscriptionTime'), troops);
  }

  calculationBlueGemPay(secondsLeft: number): number {
    // Takes the seconds that are left, unlike the method of the same name in `QueueModel`, which
    // takes the moment of the end.
    return gemsToSkipConscription(ResTableMgr.rows(ResTableNames.troopAccelerateCfg), secondsLeft);
  }

  checkCanGetFreeTroops(): boolean {
    const { freeTroopGot, freeTroopTime } = this.FreeTroopInfo;
    // Both conditions are needed: with 40 of 100 taken, the rest still waits until `freeTroopTime`
    // no longer holds them back. Without barracks the total is 0, and 0 < 0 keeps this false.
    return freeTroopGot < this.freeTroopTotal && !TimeMgr.isTimestampAvailable(freeTroopTime);
  }

  getTotalRedPointNum(): number {
    // Either 1 or 0: the red point marks that something can be taken, not how many troops.
    return Number(this.checkCanGetFreeTroops());
  }

  onReqMsgStartConscription(request: { value: number }): void {
    askOnce(RoutoType.StartConscription, request);
  }

  onReqMsgRecruitFreeTroop(): void {
    askOnce(RoutoType.RecruitFreeTroop, undefined);
  }

  /** No record follows a cancel, since every pushed one is announced as troops that have arrived. */
  private onCancelled(queueId: number): void {
    // `CancelQueue` goes out for builds and researches too; their ids must leave a running
    // conscription alone.
    if (queueId !== this.TroopsInfo.queueInfo.queueId) return;
    // Cleared before the event, so that its listeners already find the queue idle.
    this.TroopsInfo = noConscription();
    EventMgr.emit(CustomEvents.CancelPayConscription);
  }

  private onFreeTroopsTaken(info: FreeTroopInfo): FreeTroopInfo {
    // `freeTroopGot` is a running total, so the tip shows the difference: 40 stored and 60
    // received give 20. It has to come before the assignment, after which the difference would be
    // 0.
    showTip(BarracksText.FreeTroopsTaken, info.freeTroopGot - this.FreeTroopInfo.freeTroopGot);
    return (this.FreeTroopInfo = info);
  }
}
