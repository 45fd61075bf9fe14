/*
 * Shows a team invitation as a chat bubble and lets the reader ask to join. The title is computed
 * when the bubble is filled and used again in the question; the join request leaves after the
 * player confirms. The same short text serves as the brief form and as the mark for the player's
 * present team.
 */
import { prefab, type Label } from '@/engine';
import type { ChatMsgType } from '@/runtime/config/CommonEnum';
import { WHITE } from '@/runtime/looks';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import type { TalkBody } from '@/social/chat/messages';
import { askToConfirm } from '@/ui/dialog/confirm';
import { Body, Caption, Column, Row, Sign } from '@/ui/kit';
import { Bubble, TalkItem, type TalkLook } from '@/ui/talk';
import { TeamText } from './TeamText';

type Invitation = TalkBody<ChatMsgType.TEAM_INVITE>;

/** An invitation into a team. Whether one may join is for the server to say. */
class TalkTeam extends TalkItem<Invitation> {
  title!: Label;

  protected fill(invitation: Invitation): void {
    this.title.text = ModelMgr.TeamModel.getTeamTitleText(invitation);
  }

  /**
   * Sends the team's id alone. The title is taken from the label, so fill() must have run before.
   */
  protected override open({ teamId }: Invitation): void {
    askToConfirm({
      text: TeamText.AskJoin,
      values: [this.title.text],
      onConfirm: () => ModelMgr.TeamModel.onReqMsgWarRoomJoin(teamId),
    });
  }
}

const inBrief = () => ({ text: caption(TeamText.Invitation), color: WHITE });

export const teamTalkLook: TalkLook<ChatMsgType.TEAM_INVITE> = {
  item: prefab(TalkTeam, (item) => (
    <Bubble item={item}>
      <Row gap={12} paddingY={4}>
        <Sign sign="friends" size={40} tone="light" />
        <Column gap={2} align="start">
          <Body ref={(label) => (item.title = label)} bold maxWidth={320} overflow="shrink" />
          <Caption text={caption(TeamText.TapToJoin)} tone="light" />
        </Column>
      </Row>
    </Bubble>
  )),
  inBrief,
  // Applies while the player is in the very team of the invitation. Without a team the id compared
  // is undefined, which matches none.
  attached: ({ teamId }) => (ModelMgr.TeamModel.MyTeamInfo?.teamId === teamId ? inBrief() : undefined),
};
