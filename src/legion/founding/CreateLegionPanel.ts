/*
 * Collects what a founder enters and sends it to the model as one request. Badge, declaration and
 * way of joining come from the embedded form, code and name from the panel's own boxes.
 */
import type { EditBox } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { ModelMgr } from '@/runtime/ModelMgr';
import { showTip } from '@/runtime/text';
import { keyPrice } from '@/ui/goods';
import type { Key } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { SettingsForm } from './SettingsForm';

/** The founding of a legion. When it has succeeded, the model leads from here into the new legion. */
export class CreateLegionPanel extends UIPanelBase {
  form!: SettingsForm;
  codeBox!: EditBox;
  nameBox!: EditBox;
  createKey!: Key;

  protected override onShow(): void {
    const cost = ModelMgr.LegionModel.getCreateLegionCost();
    this.createKey.price = cost ? keyPrice(cost) : null;
    // Without an id this puts the form on the first badge and its slogan.
    this.form.selectedBadge();
  }

  onBtnEventCreate(): void {
    const founding = { ...this.form.settings, codeName: this.codeBox.text, name: this.nameBox.text };
    // Only the first gap is reported: with all three empty, the tip is about the declaration.
    // Nothing is sent until none is empty.
    if (founding.declaration === '') showTip(LegionText.NoDeclaration);
    else if (founding.codeName === '') showTip(LegionText.NoCode);
    else if (founding.name === '') showTip(LegionText.NoName);
    else ModelMgr.LegionModel.onReqMsgCreateLegion(founding);
  }
}
