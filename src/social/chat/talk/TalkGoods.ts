/*
 * Words a shared piece of equipment as its name in brackets, in the colour that its look gives.
 * The bubble, the one-line brief and `attached` all go through `nameOf`, so they read alike.
 * Opening the line shows the details of the piece that came in the message's body.
 */
import type { EquipInfo } from '@/goods/messages';
import { RewardType, type ChatMsgType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { TalkBody } from '@/social/chat/messages';
import { goodsLook } from '@/ui/goods';
import { TalkLine, talkLinePrefab, type TalkLook, type Words } from '@/ui/talk';
import { UIManager } from '@/ui/UIManager';

type SharedPiece = TalkBody<ChatMsgType.ITEM_SHARE>;

function nameOf({ equipId }: EquipInfo): Words {
  const { name, nameColor } = goodsLook({ type: RewardType.EQUIP, id: equipId });
  return { text: `[${name}]`, color: nameColor };
}

/** A piece of equipment that somebody shows off. */
class TalkGoods extends TalkLine<SharedPiece> {
  protected wordsOf({ equip }: SharedPiece): Words {
    return nameOf(equip);
  }

  protected override open({ equip }: SharedPiece): void {
    UIManager.showHoverPanel(UIPanelType.EquipDetailPanel, equip);
  }
}

export const goodsTalkLook: TalkLook<ChatMsgType.ITEM_SHARE> = {
  item: talkLinePrefab(TalkGoods),
  inBrief: ({ equip }) => nameOf(equip),
  attached({ uuid }) {
    // The content holds just a `uuid`, unlike the body, so the piece is sought in the player's own
    // backpack; if it is not found, there are no words.
    const piece = ModelMgr.BackpackModel.getEquipInfoByUuid(uuid);
    return piece ? nameOf(piece) : undefined;
  },
};
