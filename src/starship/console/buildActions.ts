import { EnumActivityID } from '@/runtime/config/ClientEnum';
import { FacilityType, GemCostTipType, QueueType, ResourceId } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { buildSpanOf, type FacilityData } from '@/starship/FacilityData';
import type { TechnologyData } from '@/starship/research/TechnologyData';
import { StarshipText } from '@/starship/StarshipText';
import { particlePriceOf } from '@/starship/upgrade/RunningUpgrade';
import { askToConfirm, askToSpendGems, type Question } from '@/ui/dialog/confirm';
import { goodsLook } from '@/ui/goods';

// What the keys of the console and of the queue list do to a facility.

export function startUpgrade({ ServerData: { facilityId, level } }: FacilityData): void {
  const warning = facilityId === FacilityType.STAR_SHIP ? warningBefore(level + 1) : undefined;
  if (warning) askToConfirm({ ...warning, onConfirm: () => requestUpgrade(facilityId) });
  else requestUpgrade(facilityId);
}

export function finishWithParticles(facility: FacilityData): void {
  if (ModelMgr.PlayerModel.getActorResource(ResourceId.PARTICLE).lock) return showTip(StarshipText.ParticlesLocked);
  if (!particlePriceOf(buildSpanOf(facility)).enough) return showTip(StarshipText.TooFewParticles);
  const { queueId } = facility.ServerData.queueInfo;
  ModelMgr.QueueModel.onReqMsgImmediateCompletion({ queueId, useParticle: true });
}

export function askToCancel({ ServerData: { queueInfo } }: FacilityData | TechnologyData): void {
  askToConfirm({
    text: StarshipText.CancelBuild,
    onConfirm: () => ModelMgr.QueueModel.onReqMsgCancel({ value: queueInfo.queueId }),
  });
}

/** Which build ends next, in what time, and the particles that would end it now. */
function presentWait(): (string | number)[] {
  const build = ModelMgr.QueueModel.nextBuild;
  const endTime = build?.ServerData.queueInfo.endTime ?? 0;
  return [
    caption(build?.Config.name),
    TimeMgr.getTimedurationStrByTimestamp(endTime),
    ModelMgr.ConsoleModel.calculationParticleCost(endTime / 1000),
  ];
}

/** Whether the player can pay is for the server to say. */
export function askToBuySlot(
  buy: () => void,
  { text = StarshipText.BuySlot, isNeeded = (): boolean => true } = {},
): void {
  const nextPrice = () => ModelMgr.QueueModel.getNextUnlockQueueCost(QueueType.FACILITY_QUEUE);
  if (!nextPrice()) return showTip(StarshipText.NoFreeSlot, ...presentWait());
  askToSpendGems(GemCostTipType.EXTRA_FACILITY_QUEUE, {
    text,
    values() {
      const price = isNeeded() ? nextPrice() : undefined;
      return price && [price.num, goodsLook(price).name, ...presentWait()];
    },
    onConfirm: buy,
  });
}

/** What the ship loses by reaching this level. */
function warningBefore(level: number): Omit<Question, 'onConfirm'> | undefined {
  const levelOf = (key: string) => Number(ResTableMgr.GetConstValueByKey(key));
  const isNovice = ModelMgr.ActivityModel.isActivityStarted(EnumActivityID.NovicePrivileges);
  if (isNovice && level === levelOf('NewbieStarshipLevel') + 1)
    return { text: StarshipText.NoviceWarning, values: [level] };
  if (level === levelOf('DefeatedStarshipLevel')) return { text: StarshipText.DefeatWarning, values: [level] };
  return undefined;
}

function requestUpgrade(facilityId: FacilityType): void {
  const { ConsoleModel, QueueModel } = ModelMgr;
  const send = (buyQueue: boolean) => ConsoleModel.onReqMsgStartLevelupFacility({ facilityId, buyQueue });
  if (!ConsoleModel.checkAdequateResources(facilityId)) {
    return showTip(StarshipText.NotEnough, ConsoleModel.getNotEnoughResources(facilityId) ?? '');
  }
  if (QueueModel.idleBuildSlots > 0) return send(false);
  const isNeeded = () => QueueModel.idleBuildSlots === 0;
  askToBuySlot(() => send(true), { text: StarshipText.SlotsBusy, isNeeded });
}
