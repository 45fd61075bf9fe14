/*
 * Describes the unit on one block and sends the order to attack it. onShow looks up the unit, its
 * legion and its characteristic in the config tables, using the list id and block that the opener
 * passed in. The attack key uses the block from those same arguments, then closes the panel
 * without waiting for a reply.
 */
import { CampaignText } from '@/campaign/CampaignText';
import type { CroplandInfo } from '@/campaign/messages';
import type { Label, Node, Sprite } from '@/engine';
import { CroplandType, SpecialUnitsType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, captionTitle } from '@/runtime/text';
import type { Key } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import { characteristicLook, unitFrame, unitTitle } from './looks';

interface BlockOfCampaign {
  listId: number;
  croplandInfo: CroplandInfo;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.CampaignMonsterDetailPanel]: BlockOfCampaign;
  }
}

/**
 * Typed as a Record over CroplandType, so a new type does not compile until it has a colour here.
 */
const NAME_COLORS: Record<CroplandType, string> = {
  [CroplandType.EMPTY]: '#ffffff',
  [CroplandType.MONSTER]: '#c35bff',
  [CroplandType.CORPSE]: '#e5a94f',
};

/** Who holds a block, and the key that attacks it. */
export class CampaignMonsterDetailPanel extends UIPanelBase<BlockOfCampaign> {
  picture!: Sprite;
  unitName!: Label;
  level!: Label;
  legion!: Label;
  characteristic!: Node;
  icon!: Sprite;
  description!: Label;
  btnAttack!: Key;

  protected override onShow({ listId, croplandInfo }: BlockOfCampaign): void {
    const unit = ResTableMgr.row(ResTableNames.campaignUnitCfg, croplandInfo.unitId);
    // With no table row for the unit, nothing below runs and the widgets keep what they held.
    if (!unit) return;
    const isCorpse = unit.type === CroplandType.CORPSE;
    this.picture.frame = unitFrame(unit);
    this.picture.node.gray = isCorpse;
    this.unitName.text = caption(unit.name);
    this.unitName.color = NAME_COLORS[unit.type];
    this.level.text = unitTitle(unit);
    // The key is hidden only when both hold: the unit is a corpse and its special type is STRONG.
    // Other corpses, and STRONG units that are not corpses, can be attacked.
    this.btnAttack.node.active = !(isCorpse && unit.specialUnitType === SpecialUnitsType.STRONG);
    // Only the key's wording depends on isSuicide(); onclickBtnAttack sends the same request
    // either way.
    this.btnAttack.text = caption(ModelMgr.CampaignModel.isSuicide() ? CampaignText.Strike : UIText.Attack);

    const legionId = ResTableMgr.row(ResTableNames.campaignListCfg, listId)?.monsterLegion;
    const look = characteristicLook(unit.unitCharacteristic);
    this.legion.text = caption(ResTableMgr.row(ResTableNames.npcLegionCfg, legionId)?.name);
    // A unit without a known characteristic hides this part, so the fallbacks for icon and text
    // below never show in it.
    this.characteristic.active = look !== undefined;
    this.icon.frame = look?.icon ?? '';
    this.description.text = `${captionTitle(look?.text)}:${caption(look?.text)}`;
  }

  onclickBtnAttack(): void {
    ModelMgr.CampaignModel.reqStartCampaignFight(this.cachedParms.croplandInfo.id);
    this.close();
  }
}
