import type { Label, RichText, Sprite } from '@/engine';
import type { Deadline } from '@/fortress/Deadline';
import type { FortressDetailInfo } from '@/fortress/messages';
import { MapItemState } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { frames } from '@/ui/tools/frames';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { bonusLine, holderLine, levelLine, populationLine, stateLook } from '@/ui/world/fortressLook';
import { followState } from './stateText';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.FortressOperateCenterPanel]: FortressDetailInfo;
  }
}

const GROUNDS: Partial<Record<MapItemState, string>> = {
  [MapItemState.PROTECT]: 'heping',
  [MapItemState.UNPROTECT]: 'weibaohu',
  [MapItemState.BATTLEING]: 'zhanzheng',
};

/** A fortress at a glance. No button leads here yet. */
export class FortressOperateCenterPanel extends UIPanelBase<FortressDetailInfo> {
  title!: Label;
  icon!: Sprite;
  level!: RichText;
  population!: RichText;
  holder!: RichText;
  holderBonus!: RichText;
  othersBonus!: RichText;
  stateGround!: Sprite;
  stateIcon!: Sprite;
  stateLabel!: Label;
  clock!: Deadline;

  protected override refresh(): void {
    const { fortressId, capacity, legionInfo } = this.cachedParms;
    const fortress = ResTableMgr.row(ResTableNames.mapFortressCfg, fortressId);
    if (!fortress) return;
    const placesOnPage = ModelMgr.FortressModel.getFortressPageLocations(fortressId).length;
    this.title.text = caption(fortress.name);
    this.icon.frame = frames.getSpriteFrameOfWorldMapItem(fortressId);
    this.level.text = levelLine(fortress.level);
    this.population.text = populationLine(capacity, fortress.capacity * placesOnPage);
    this.holder.text = holderLine(legionInfo);
    this.holderBonus.text = bonusLine(fortress.occupyLegionBuff);
    this.othersBonus.text = bonusLine(fortress.otherLegionBuff);
    this.drawState();
  }

  private drawState(): void {
    const { state, stateEndTime } = this.cachedParms;
    const look = stateLook(state);
    if (!look) return;
    this.stateGround.picture = `Atlas/BigTextures/BigTexture_Fortress_${GROUNDS[state]}_di`;
    this.stateIcon.frame = look.icon;
    this.stateLabel.configure({ color: look.color, outline: { color: look.shadow, width: 1 } });
    followState(this.clock, look.text, stateEndTime, (words) => (this.stateLabel.text = words));
  }
}
