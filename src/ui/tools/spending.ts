import { GemCostTipType, ResourceId } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { priceOfLoad } from '@/runtime/rules/engineLoad';
import { paresGameGoods } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, showTip } from '@/runtime/text';
import type { QueueInfo } from '@/starship/messages';
import { askToConfirm, askToSpendGems, type Question } from '@/ui/dialog/confirm';
import { goodsLook } from '@/ui/goods/goodsLook';
import { WidgetText } from '@/ui/WidgetText';

/** A build or a research that is under way. */
interface RunningUpgrade {
  Config: { name: number };
  /** Changed in place. */
  ServerData: { level: number; queueInfo: Pick<QueueInfo, 'queueId' | 'endTime'> };
}

/** Asks first, unless the player has switched the question off and `alwaysAsks` does not overrule that. */
export function finishUpgradeForGems({ Config, ServerData }: RunningUpgrade, { alwaysAsks = false } = {}): void {
  const { QueueModel, PlayerModel, SettingModel } = ModelMgr;
  const { queueId } = ServerData.queueInfo;
  const price = () => QueueModel.calculationBlueGemPay(ServerData.queueInfo.endTime / 1000);
  if (PlayerModel.getActorResource(ResourceId.BLUE_GEM).cur < price()) return showTip(WidgetText.TooFewGems);

  const option = GemCostTipType.FACILITY_TECHNOLOGY_UPGRADE;
  const isAsked = alwaysAsks || SettingModel.getTipsIsOpenById(option);
  const question: Question = {
    text: WidgetText.FinishUpgrade,
    values: () => (price() > 0 ? [price(), caption(Config.name), ServerData.level + 1] : undefined),
    onConfirm() {
      if (isAsked) SoundManager.playEffectByID(EffectType.build_expedite);
      QueueModel.onReqMsgImmediateCompletion({ queueId, useParticle: false });
    },
  };
  if (alwaysAsks) askToConfirm(question);
  else askToSpendGems(option, question);
}

export function onFinishedLevelupTechnology(technologyId: number): void {
  const technology = ModelMgr.TechnologyModel.getTechnologyDataByID(technologyId);
  if (technology) finishUpgradeForGems(technology);
}

/** Always asks; whether the player can pay is for the server to say. */
export function onCleanupEngineLoad(): void {
  const load = () => ModelMgr.PlayerModel.getActorResource(ResourceId.ENGINE_LOAD);
  const [unitPrice] = paresGameGoods(ResTableMgr.GetConstValueByKey('EngineLoadPrice'));
  if (!unitPrice) return;
  askToConfirm({
    text: load().lock ? WidgetText.ClearLockedEngineLoad : WidgetText.ClearEngineLoad,
    values: () => [priceOfLoad(load().cur, unitPrice.num), goodsLook(unitPrice).name],
    onConfirm: () => ModelMgr.PlayerModel.onReqMsgClearActorEngineLoad(),
  });
}

export const onAddPhysicalStrength = (): void => ModelMgr.PlayerModel.onBtnEventAddPhysicalStrength();
