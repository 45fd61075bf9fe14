import { CampaignText } from '@/campaign/CampaignText';
import type { TacticInfo } from '@/campaign/messages';
import { MAX_TACTICS } from '@/campaign/rules/field';
import type { RichText } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { richCaption, showTip } from '@/runtime/text';
import type { TemplateList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { CampaignTacticChoiceItem } from './CampaignTacticChoiceItem';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.CampaignTacticChoicePanel]: readonly TacticInfo[];
  }
}

/** More tactics than a hand holds: the player ticks those that he gives up. */
export class CampaignTacticChoicePanel extends UIPanelBase<readonly TacticInfo[]> {
  held!: TemplateList<TacticInfo>;
  gained!: TemplateList<TacticInfo>;
  countLine!: RichText;

  private get items(): CampaignTacticChoiceItem[] {
    return this.node.getComponentsInChildren(CampaignTacticChoiceItem);
  }

  private get keptUids(): number[] {
    return this.items.filter(({ box }) => !box.isChecked).map(({ uid }) => uid);
  }

  protected override onShow(tactics: readonly TacticInfo[]): void {
    this.held.fill(tactics.filter(({ using }) => using));
    this.gained.fill(tactics.filter(({ using }) => !using));
    this.onItemToggled();
  }

  onItemToggled(): void {
    const [all, kept] = [this.cachedParms.length, this.keptUids.length];
    this.countLine.text = richCaption(CampaignText.GivenUp, all - kept, all - MAX_TACTICS);
    for (const item of this.items) item.setToggleComponnetState(kept > MAX_TACTICS);
  }

  onclickBtnEnsure(): void {
    if (this.keptUids.length !== MAX_TACTICS) return showTip(CampaignText.GiveUpMore);
    ModelMgr.CampaignModel.reqChoiceCampaignTactic(this.keptUids);
    this.close();
  }
}
