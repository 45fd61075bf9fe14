import { element, prefab } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { isAsked } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { onMessage } from '@/runtime/wiring';
import { Body, grid } from '@/ui/kit';
import { PlainList, type DataList } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { settingItem, type SettingItemData } from './SettingItem';
import { SettingText } from './SettingText';

export class GemtipsPart extends Piece {
  list!: DataList<SettingItemData>;
  // A switch moves under the finger; after the last answer, a refusal too, it stands as the server holds it.
  protected override readonly wiring = [
    onMessage(RoutoType.SetGemCostTips, () => isAsked(RoutoType.SetGemCostTips) || this.refresh()),
  ];

  protected override refresh(): void {
    const { TipDatas } = ModelMgr.SettingModel;
    this.list.fill(
      ResTableMgr.rows(ResTableNames.gemstoneRemindCfg)
        .filter(({ id }) => id in TipDatas)
        .toSorted((a, b) => a.position - b.position)
        .map(({ id, text }) => ({ id, textId: text, isSelect: TipDatas[id] === true })),
    );
  }
}

export const GemtipsView = element(
  prefab(GemtipsPart, (part) => (
    <node fill>
      <Body text={caption(SettingText.AboutGemTips)} tone="soft" left={grid.padding} top={96} />
      <PlainList ref={(list) => (part.list = list)} row={settingItem} top={142} gap={2} />
    </node>
  )),
);
