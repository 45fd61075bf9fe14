import { Component, element, prefab, trustMarkup, type RichText } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { caption, colored, richCaption } from '@/runtime/text';
import { Column, palette, RichBody } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { textAlignOf, type CommonSkillActiveTipsData } from './CommonDialogBoxData';
import { DIALOG_TEXT_WIDTH } from './DialogBody';

const DESCRIPTION_COLOR = '#648287';

/** The dialog's question before an out-of-battle skill is activated or raised. */
export class CommonSkillActiveTips extends Component {
  RTContent!: RichText;
  SkillDesc!: RichText;

  show({ OutBattleSkillCfg: skill, HorizontalAlign }: CommonSkillActiveTipsData): void {
    const [price] = paresGameGoods(skill.cost);
    const currency = ResTableMgr.row(ResTableNames.itemCfg, price?.id);
    const question = skill.level === 1 ? UIText.ActivateSkill : UIText.UpgradeSkill;
    const name = caption(skill.name);
    this.RTContent.text = richCaption(question, price?.num ?? 0, caption(currency?.name), name, skill.level);
    this.RTContent.align = textAlignOf(HorizontalAlign);
    this.SkillDesc.text = trustMarkup(
      `${colored(`[${name}]`, palette.light)}<color=${DESCRIPTION_COLOR}>${richCaption(skill.desc)}</color>`,
    );
  }
}

export const CommonSkillActiveTipsView = element(
  prefab(CommonSkillActiveTips, (tips) => (
    <Column gap={12}>
      <RichBody ref={(text) => (tips.RTContent = text)} width={DIALOG_TEXT_WIDTH} size={26} lineHeight={1.55} />
      <RichBody ref={(text) => (tips.SkillDesc = text)} width={DIALOG_TEXT_WIDTH} lineHeight={1.55} />
    </Column>
  )),
);
