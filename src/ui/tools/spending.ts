import { GemCostTipType, ResourceId } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { priceOfLoad } from '@/runtime/rules/engineLoad';
import { paresGameGoods } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, showTip } from '@/runtime/text';
import { askToConfirm, askToSpendGems } from '@/ui/dialog/confirm';
import { goodsLook } from '@/ui/goods/goodsLook';
import { WidgetText } from '@/ui/WidgetText';

/** Finishes the technology's running research at once, for blue gems. */
export function onFinishedLevelupTechnology(technologyId: number): void {
  const { QueueModel, TechnologyModel, PlayerModel, SettingModel } = ModelMgr;
  const technology = TechnologyModel?.getTechnologyDataByID(technologyId);
  if (!technology || !QueueModel) return;
  const { level, queueInfo } = technology.ServerData;
  const { queueId, endTime } = queueInfo;
  const price = QueueModel.calculationBlueGemPay(endTime / 1000);
  if (PlayerModel.getActorResource(ResourceId.BLUE_GEM).cur < price) return showTip(WidgetText.TooFewGems);

  const option = GemCostTipType.FACILITY_TECHNOLOGY_UPGRADE;
  const isAsked = SettingModel.getTipsIsOpenById(option);
  askToSpendGems(option, {
    text: WidgetText.FinishResearch,
    values: [price, caption(technology.Config.name), level + 1],
    onConfirm() {
      if (isAsked) SoundManager.playEffectByID(EffectType.build_expedite);
      QueueModel.onReqMsgImmediateCompletion({ queueId, useParticle: false });
    },
  });
}

/** Always asks; whether the player can pay is for the server to say. */
export function onCleanupEngineLoad(): void {
  const { cur, lock } = ModelMgr.PlayerModel.getActorResource(ResourceId.ENGINE_LOAD);
  const [unitPrice] = paresGameGoods(ResTableMgr.GetConstValueByKey('EngineLoadPrice'));
  if (!unitPrice) return;
  askToConfirm({
    text: lock ? WidgetText.ClearLockedEngineLoad : WidgetText.ClearEngineLoad,
    values: [priceOfLoad(cur, unitPrice.num), goodsLook(unitPrice).name],
    onConfirm: () => ModelMgr.PlayerModel.onReqMsgClearActorEngineLoad(),
  });
}

export const onAddPhysicalStrength = (): void => ModelMgr.PlayerModel.onBtnEventAddPhysicalStrength();
