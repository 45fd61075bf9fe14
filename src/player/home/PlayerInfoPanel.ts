/*
 * Fills a card with the player passed to the panel, or with the commander when none was passed.
 * The copy button reads the same player, so the id it copies belongs to the card on show.
 */
import type { Label } from '@/engine';
import type { PlayerBrief } from '@/player/messages';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SdkMgr } from '@/runtime/native/SdkMgr';
import { caption, showTip } from '@/runtime/text';
import type { CommonHead } from '@/ui/player';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { HomeText } from './HomeText';

/**
 * Five fields are required and the rest may be missing; refresh has to cope with a card that
 * brings no head or rank.
 */
type PlayerCard = Pick<PlayerBrief, 'uid' | 'name' | 'level' | 'legionName' | 'legionCodeName'> & Partial<PlayerBrief>;

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** Without one, the commander's own card. */
    [UIPanelType.PlayerInfoPanel]: PlayerCard | undefined;
  }
}

/** A player's card. */
export class PlayerInfoPanel extends UIPanelBase<PlayerCard | undefined> {
  head!: CommonHead;
  idLabel!: Label;
  nameLabel!: Label;
  levelLabel!: Label;
  legionLabel!: Label;
  legionCode!: Label;

  private get player(): PlayerCard {
    return this.cachedParms ?? ModelMgr.PlayerModel.getBasicInfo();
  }

  protected override refresh(): void {
    const { uid, name, level, legionName, legionCodeName, headId, militaryRank = 0 } = this.player;
    // Without a head id nothing is loaded. A missing rank counts as 0.
    if (headId) this.head.load({ HeadID: headId, MilitaryRankID: militaryRank });
    this.idLabel.text = caption(HomeText.CardId, uid);
    this.nameLabel.text = name;
    this.levelLabel.text = String(level);
    // Uses || because a player without a legion can have an empty name, which ?? would let
    // through.
    this.legionLabel.text = legionName || caption(HomeText.NoLegion);
    this.legionCode.text = `[${legionCodeName}]`;
    // An empty code would leave a bare [] on the card, so its node is hidden.
    this.legionCode.node.active = legionCodeName !== '';
  }

  async onclickBtnCopy(): Promise<void> {
    const isCopied = await SdkMgr.callJavaCopyFunction(String(this.player.uid));
    showTip(isCopied ? HomeText.Copied : HomeText.CopyFailed);
  }
}
