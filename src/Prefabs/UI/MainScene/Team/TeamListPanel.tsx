/*
 * Builds the team popup, with the target and the team list on the left, the members of a team on
 * the right, and status and action keys along the bottom. Refs place the parts on the
 * TeamListPanel instance, which fills and switches them. Most clicks go to the panel's handlers,
 * but cancelling the countdown and quitting a team call ModelMgr.TeamModel directly.
 */
import { component, prefab } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { teamListItemPrefab } from '@/team/TeamListItem';
import { TeamListPanel } from '@/team/TeamListPanel';
import { teamMemberListItemPrefab } from '@/team/TeamMemberListItem';
import { TeamTargetView } from '@/team/TeamTarget';
import { TeamText } from '@/team/TeamText';
import {
  Caption,
  Check,
  EmptyHint,
  grid,
  HoverFrame,
  PrimaryButton,
  QuietButton,
  RichBody,
  Row,
  SecondaryButton,
} from '@/ui/kit';
import { PlainList, ScrollList } from '@/ui/list';
import { CountdownComponent } from '@/ui/time';
import { UIText } from '@/ui/UIText';

/**
 * Shared by the target view and the list so that they form one column. The status box also takes
 * its left edge from these values, so widening the column moves that box too.
 */
const TEAMS = { left: grid.padding, width: 400 };
/**
 * Anchored to the right edge. In the 960-wide frame the two columns take 400 + 480 = 880, which
 * leaves 80 less twice grid.padding between them.
 */
const MEMBERS = { right: grid.padding, width: 480 };
/** The line between the members and the keys. */
const STATE = { left: TEAMS.left + TEAMS.width + grid.gap, height: 56, bottom: 104 };

/**
 * The member part and the empty hint start inactive. BtnAuto and CountdownPart take the same STATE
 * box, so they would overlap if both were shown; both have refs through which the panel can switch
 * them. The bottom row likewise holds keys for different situations: MemberPart to quit, BtnCreate
 * to create, and CaptainPart, which groups dissolve, invite and fight so that one switch covers
 * the three. BtnCacnel and MemberPart store nodes, while BtnCreate stores the button component, so
 * they can't be handled alike.
 */
export default prefab(TeamListPanel, (panel) => (
  <HoverFrame width={960} height={700} titleRef={(label) => (panel.LabTitle = label)} onClose={() => panel.close()}>
    <TeamTargetView ref={(view) => (panel.target = view)} {...TEAMS} top={84} />
    <ScrollList
      ref={(list) => (panel.SVTeam = list)}
      row={teamListItemPrefab}
      space={2}
      {...TEAMS}
      top={244}
      bottom={grid.aboveKeys}
    />
    <EmptyHint ref={(hint) => (panel.NothingTips = hint)} text={caption(TeamText.NoTeams)} active={false} />

    <node
      ref={(part) => (panel.rightPart = part)}
      name="Members"
      {...MEMBERS}
      top={grid.popupHead}
      height={444}
      active={false}
    >
      <Caption text={caption(TeamText.Queue)} left={0} top={0} />
      <RichBody ref={(text) => (panel.RTLimitNumber = text)} size={20} tone="muted" right={0} top={0} />
      <PlainList
        ref={(list) => (panel.SVMember = list)}
        row={teamMemberListItemPrefab}
        align="stretch"
        gap={2}
        left={0}
        right={0}
        top={36}
      />
    </node>

    <Check
      ref={(check) => (panel.BtnAuto = check)}
      name="BtnAuto"
      text={caption(TeamText.StartsWithinAMinute)}
      {...STATE}
      onClick={() => panel.onBtnEventAuto()}
    />
    <Row
      ref={(part) => (panel.CountdownPart = part)}
      {...STATE}
      gap={grid.gap}
      with={component(CountdownComponent, { ref: (countdown) => (panel.countdown = countdown) })}
    >
      <RichBody ref={(text) => (panel.RTTime = text)} size={24} />
      <QuietButton
        ref={(key) => (panel.BtnCacnel = key.node)}
        text={caption(UIText.Cancel)}
        textSize={22}
        width={96}
        height={48}
        onClick={() => ModelMgr.TeamModel.onReqMsgWarRoomCancelDestroy()}
      />
    </Row>

    <QuietButton
      sign="refresh"
      text={caption(TeamText.Refresh)}
      left={grid.padding}
      bottom={grid.margin}
      onClick={() => panel.onBtnEventRefresh()}
    />
    <Row right={grid.padding} bottom={grid.margin} gap={grid.gap}>
      <QuietButton
        ref={(key) => (panel.MemberPart = key.node)}
        text={caption(UIText.Quit)}
        onClick={() => ModelMgr.TeamModel.onReqMsgWarRoomExitTeam()}
      />
      <PrimaryButton
        ref={(key) => (panel.BtnCreate = key)}
        text={caption(TeamText.Create)}
        width={232}
        onClick={() => panel.onBtnEventCreate()}
      />
      <Row ref={(part) => (panel.CaptainPart = part)} gap={grid.gap}>
        <QuietButton text={caption(TeamText.Dissolve)} width={132} onClick={() => panel.onBtnEventDissolution()} />
        <SecondaryButton text={caption(TeamText.Invite)} width={132} onClick={() => panel.onBtnEventInvite()} />
        <PrimaryButton
          name="BtnFight"
          text={caption(UIText.Fight)}
          width={184}
          onClick={() => panel.onBtnEventFight()}
        />
      </Row>
    </Row>
  </HoverFrame>
));
