/*
 * Shows a commander's ship and the ways to deal with him. refresh asks whether the ship is the
 * player's own, whether it belongs to a legion mate and whether it is still afloat, and switches
 * lines and keys by the answers. Chat and friend requests go through approach, which turns barred
 * contacts away and closes the panel after the rest. The cooldown is read from the player's model,
 * not from the argument.
 */
import { trustMarkup, type Label, type Node, type RichText, type Sprite } from '@/engine';
import type { Deadline } from '@/fortress/Deadline';
import { fact, legionFact, type ProtectionLine } from '@/fortress/details';
import { FortressText } from '@/fortress/FortressText';
import type { AboriginesInfo } from '@/fortress/messages';
import { cooldownPrice } from '@/fortress/rules/moving';
import { FriendType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored, levelText, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { askToConfirm } from '@/ui/dialog/confirm';
import { goodsLook } from '@/ui/goods';
import { palette } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { shipFrame } from './FortressLiveItem';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.FortressPlayerDetailPanel]: AboriginesInfo;
  }
}

/** A commander's ship, and what one can do with him. */
export class FortressPlayerDetailPanel extends UIPanelBase<AboriginesInfo> {
  icon!: Sprite;
  level!: Label;
  nameLine!: RichText;
  legionLine!: RichText;
  protection!: ProtectionLine;
  cooldownPart!: Node;
  cooldownLine!: RichText;
  cooldown!: Deadline;
  btnEnter!: Node;
  btnChat!: Node;
  btnLetter!: Node;
  btnFriend!: Node;
  btnAttack!: Node;

  /**
   * Asked anew at each read, so the friend key and approach go by the relation as it is at that
   * moment. The answer may be -1 instead of a FriendType.
   */
  private get contact(): FriendType | -1 {
    return ModelMgr.FriendModel.checkFriendFrom(this.cachedParms.uid);
  }

  protected override refresh(): void {
    // The fields not named here, the two protection times among them, are gathered in times.
    const { uid, name, level, legionId, legionCodeName, legionName, defenseValue, ...times } = this.cachedParms;
    const [isMe, isMate] = [ModelMgr.PlayerModel.isMe(uid), ModelMgr.LegionModel.isMyLegion(legionId)];
    const isAfloat = defenseValue > 0;
    const color = isMe ? '#d7ffcc' : isMate ? '#a1fcff' : '#fef2c0';
    this.icon.frame = shipFrame(level);
    this.icon.node.gray = !isAfloat;
    this.level.text = levelText(level);
    // The template makes a plain string of the coloured name, so the whole has to be marked as
    // markup again before fact takes it.
    this.nameLine.text = fact(FortressText.CommanderIs, trustMarkup(`<u>${colored(name, color)}</u>`));
    this.legionLine.text = legionFact(legionCodeName, legionName || caption(FortressText.NoLegion));
    // The later end counts: 200 and 500 give 500. Two zeros hide the line.
    this.protection.show(Math.max(times.cantAttackTime, times.protectEndTime));
    // Cooldown concerns the player's own ship. For others the clock follows 0, and the part is
    // hidden when the callback reports that as over.
    this.cooldown.follow(isMe ? ModelMgr.PlayerModel.getTransferEndTime() : 0, (left, isOver) => {
      this.cooldownPart.active = !isOver;
      this.cooldownLine.text = fact(FortressText.CooldownIs, colored(left, palette.alert));
    });

    // A wreck is no neighbour, and Enter needs isAfloat as well, so for a wreck the level, the
    // name and all five keys below disappear. The legion line stays.
    const isNeighbour = isAfloat && !isMe;
    this.level.node.active = this.nameLine.node.active = isAfloat;
    this.btnEnter.active = isAfloat && isMe;
    this.btnChat.active = this.btnLetter.active = isNeighbour;
    // An existing friend loses this key and keeps chat and letter. A legion mate can be befriended
    // too; what he lacks is the attack key.
    this.btnFriend.active = isNeighbour && this.contact !== FriendType.FRIEND;
    this.btnAttack.active = isNeighbour && !isMate;
  }

  onclickName(): void {
    UIManager.showHoverPanel(UIPanelType.PlayerInfoPanel, this.cachedParms);
  }

  onclickBtnLetter(): void {
    UIManager.showHoverPanel(UIPanelType.WriteEmailPanel, { Addressee: this.cachedParms.name });
    this.close();
  }

  onclickBtnChat(): void {
    this.approach((uid) => ModelMgr.FriendModel.gotoChatPanel(uid));
  }

  onclickBtnFriend(): void {
    this.approach((uid) => ModelMgr.FriendModel.onReqMsgFriendAddFriend(uid));
  }

  onclickBtnClearCooldown(): void {
    this.close();
    askToConfirm({
      text: FortressText.AskToClearCooldown,
      // Given as a function, so the price can be worked out again while the dialog is open and the
      // cooldown runs down. A price of 0 gives undefined instead of values.
      values() {
        const seconds = TimeMgr.getLeftTimeSecond(ModelMgr.PlayerModel.getTransferEndTime());
        const price = cooldownPrice(ResTableMgr.tables, seconds);
        return price.num > 0 ? [price.num, goodsLook(price).name] : undefined;
      },
      onConfirm: () => ModelMgr.FortressModel.reqClearTransferTime(),
    });
  }

  private approach(act: (uid: number) => void): void {
    // A barred contact gets the tip, act isn't called and the panel stays open. Otherwise act
    // comes before close, so the uid is read while the panel still has its argument.
    if (this.contact === FriendType.BLACK) return showTip(FortressText.IsBarred);
    act(this.cachedParms.uid);
    this.close();
  }
}
