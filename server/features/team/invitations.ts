import * as v from 'valibot';
import { ChatChannelType, ChatMsgType } from '@/runtime/config/CommonEnum';
import { feature, integer, refuse, type PlayerStep, type Step } from '@server/core';
import { roomOf } from '@server/features/social/chat/channels';
import { TeamError } from './TeamError';
import { battleTeams, type Invitation, type Team } from './teams';

const inviteContent = v.object({ teamId: integer });

/** An invitation of the team has gone to him, or into a room of the chat in which he is. */
export const isInvited = (step: Step, { invitations }: Team, uid: number): boolean =>
  invitations.some(({ channel, to }) => to === (channel ? roomOf(step, uid, channel) : uid));

function noteInvitation({ step, player }: PlayerStep, invitation: Invitation): void {
  const team = battleTeams.of(step, player.uid);
  if (!team || team.invitations.some(({ channel, to }) => channel === invitation.channel && to === invitation.to))
    return;
  team.invitations.push(invitation);
  step.emit('teamChanged', team);
}

export default feature({
  chatRooms: { [ChatChannelType.TEAM]: (step, uid) => battleTeams.of(step, uid)?.teamId },
  talkKinds: {
    [ChatMsgType.TEAM_INVITE]({ step, player }, content) {
      const team = battleTeams.of(step, player.uid);
      if (team?.teamId !== v.parse(inviteContent, content).teamId) refuse(TeamError.Gone);
      if (team.leaderUid !== player.uid) refuse(TeamError.NotLeader);
      return { teamId: team.teamId, ...team.target };
    },
  },
  on: {
    deed(ctx, deed) {
      if (!('said' in deed) || deed.said.msgType !== ChatMsgType.TEAM_INVITE) return;
      if (deed.kind === 'wrotePrivately') noteInvitation(ctx, { to: deed.uid });
      else noteInvitation(ctx, { channel: deed.channel, to: roomOf(ctx.step, ctx.player.uid, deed.channel) });
    },
  },
});
