import { prefab, type Node } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import type { LegionInviteCandidate } from '@/legion/messages';
import { ROW_KEY } from '@/legion/parts';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, showTip } from '@/runtime/text';
import { Body, SecondaryButton, type Key } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { CommanderRow, CommanderRowFrame } from './CommanderRow';

class LegionInviteItem extends CommanderRow {
  inviteKey!: Key;
  invitedMark!: Node;

  setData({ basicInfo, invited }: LegionInviteCandidate, index: number): void {
    const isFree = basicInfo.legionId === 0;
    this.draw(basicInfo, index);
    this.invitedMark.active = isFree && invited;
    this.inviteKey.node.active = !this.invitedMark.active;
    this.inviteKey.closed = !isFree;
  }

  onBtnEventInvite(): void {
    if (this.commander) ModelMgr.LegionModel.onReqMsgLegionInviteJoin(this.commander.uid);
  }

  onBtnEventDetail(): void {
    showTip(UIText.NotOffered);
  }
}

const KEY_WIDTH = 148;

export const legionInviteItemPrefab = prefab(LegionInviteItem, (item) => (
  <CommanderRowFrame item={item}>
    <SecondaryButton
      ref={(key) => (item.inviteKey = key)}
      text={caption(LegionText.Invite)}
      {...ROW_KEY}
      width={KEY_WIDTH}
      onClick={() => item.onBtnEventInvite()}
    />
    <Body
      ref={(label) => (item.invitedMark = label.node)}
      text={caption(LegionText.Invited)}
      tone="light"
      width={KEY_WIDTH}
    />
  </CommanderRowFrame>
));
