import { Component, prefab, type Label } from '@/engine';
import type { GemCostTipType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { ListRow, Name, Switch, type Choice } from '@/ui/kit';

export interface SettingItemData {
  id: GemCostTipType;
  textId: number;
  isSelect: boolean;
}

/** The switch of one question before gems are spent. */
class SettingItem extends Component {
  ground!: ListRow;
  label!: Label;
  toggle!: Choice;
  private ToggleId: GemCostTipType | null = null;

  setData({ id, textId, isSelect }: SettingItemData, index: number): void {
    this.ToggleId = id;
    this.ground.draw(index);
    this.label.text = caption(textId);
    this.toggle.isChecked = isSelect;
  }

  btnSelToggle(on: boolean): void {
    if (this.ToggleId !== null) ModelMgr.SettingModel.onReqSetGemCostTips({ [this.ToggleId]: on });
  }
}

export const settingItem = prefab(SettingItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} width={576} height={64}>
    <Name ref={(label) => (item.label = label)} left={24} />
    <Switch
      name="Switch"
      ref={(toggle) => (item.toggle = toggle)}
      right={24}
      onToggle={(on) => item.btnSelToggle(on)}
    />
  </ListRow>
));
