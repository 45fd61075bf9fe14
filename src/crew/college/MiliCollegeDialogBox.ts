import { SCIENCE_TEXTS } from '@/crew/detail/sciences';
import { sciencesAt } from '@/crew/rules/heroProps';
import { escapeMarkup, type Label } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { heroRows } from '@/ui/hero';
import type { TemplateList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import type { Attribute } from './AttributeItem';

interface MiliCollegeDialogBoxParam {
  title?: string;
  /** `heroData` are the bonuses, in the order of the sciences. */
  hero: { heroId: number; heroData: readonly number[] };
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.MiliCollegeDialogBox]: MiliCollegeDialogBoxParam;
  }
}

/** Shows the best genes that a hero has had, and offers to bring them back. */
export class MiliCollegeDialogBox extends UIPanelBase<MiliCollegeDialogBoxParam> {
  title!: Label;
  values!: TemplateList<Attribute>;

  protected override onShow({ title, hero: { heroId, heroData } }: MiliCollegeDialogBoxParam): void {
    const { hero } = heroRows(heroId);
    if (!hero) return this.close();
    const sciences = sciencesAt(hero, ModelMgr.PlayerModel.getHeroLv(heroId));
    this.title.text = title ?? caption(UIText.DialogTitle);
    this.values.fill(
      SCIENCE_TEXTS.map(({ type, name }, index) => {
        const bonus = heroData[index] ?? 0;
        return { nameId: name, value: escapeMarkup(`${sciences[type]}${bonus < 0 ? '' : '+'}${bonus}`) };
      }),
    );
  }

  onClickConfirm(): void {
    ModelMgr.MilitaryCcollegeModel.onReqMsgSetToHistoryGeneGroup(this.cachedParms.hero.heroId);
    this.close();
  }
}
