/*
 * Draws one row of the team list and reports taps on it as global events. setData() keeps the
 * row's data and fills the labels, the leader's head and the buttons; the click handlers hand that
 * same object on with the event. The row changes no selection and sends no request itself:
 * TeamListPanel listens to both events and decides.
 */
import { Component, prefab, trustMarkup, type Label, type Node, type RichText, type Sprite } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { caption, colored } from '@/runtime/text';
import { setHeroIconAddress } from '@/ui/hero';
import { Fact, InlineFlag, ListRow, Pressable, RichBody, SecondaryButton, Sign } from '@/ui/kit';
import { ActorHead } from '@/ui/player';
import { showTipAt } from '@/ui/tips/showTipAt';
import { UIText } from '@/ui/UIText';
import type { TeamInfo } from './messages';
import { TeamText } from './TeamText';

export interface TeamListItemData {
  ServerData: TeamInfo;
  /**
   * Set by the list panel, which changes it in place and fills the list again.
   */
  IsSelected: boolean;
  /** The player had a team when the list was built. */
  HasTeam: boolean;
  /**
   * Compared by team id; false while the player has no team.
   */
  IsMyTeam: boolean;
}

/**
 * Types the payloads of the two events, so that emitter and listener agree on the whole row and
 * not just an id.
 */
declare module '@/runtime/config/CustomEvents' {
  interface Events {
    SelectedFightTeamListItem: TeamListItemData;
    ClickJoinTeam: TeamListItemData;
  }
}

const COUNT_COLORS = { members: '#f5e531', most: '#aff9ff' };

/** A team that gathers: who leads it, whom it takes and how full it is. */
class TeamListItem extends Component {
  ground!: ListRow;
  ImgSelected!: Node;
  ImgHead!: Sprite;
  LabLimitLevel!: Label;
  RTNumber!: RichText;
  BtnJoin!: Node;
  BtnFirst!: Node;
  /**
   * Null until setData() has run; the handlers for selecting and joining do nothing before that.
   */
  private data: TeamListItemData | null = null;

  setData(data: TeamListItemData, index: number): void {
    const { teamId, levelMin, levelMax, memberList, numberOfParticipantsMax, leaderUid, teamTypeValue } =
      data.ServerData;
    this.data = data;
    // Ties the node to its team by id, since the index changes with the sorting.
    this.node.dataId = teamId;
    this.ground.draw(index, { chosen: data.IsSelected, own: data.IsMyTeam });
    // The arrow and the join button both sit at the right edge. HasTeam decides which may show, so
    // they never overlap.
    this.ImgSelected.active = data.IsSelected && data.HasTeam;
    // Falls back to 0 when the leader is not among the members.
    setHeroIconAddress(memberList.find(({ uid }) => uid === leaderUid)?.headId ?? 0, this.ImgHead);
    this.LabLimitLevel.text = `${levelMin}-${levelMax}`;
    // Both parts are markup built here around numbers, so there is no player's text in them to
    // escape. Two of six members read "2/6" in two colours.
    this.RTNumber.text = trustMarkup(
      colored(memberList.length, COUNT_COLORS.members) + colored(`/${numberOfParticipantsMax}`, COUNT_COLORS.most),
    );
    this.BtnJoin.active = !data.HasTeam;
    // The strict comparison hides the badge also when the field is absent.
    this.BtnFirst.active = teamTypeValue.ifFirstCreateTeam === true;
  }

  onBtnEventSelected(): void {
    if (this.data) EventMgr.emit(CustomEvents.SelectedFightTeamListItem, this.data);
  }

  onBtnEventJoin(): void {
    if (this.data) EventMgr.emit(CustomEvents.ClickJoinTeam, this.data);
  }

  onBtnEventFirst(): void {
    // The badge's own origin in world coordinates, so that the tip appears at the badge wherever
    // the list is scrolled.
    showTipAt(TeamText.AboutFirstTeam, this.BtnFirst.toWorld({ x: 0, y: 0 }));
  }
}

export const teamListItemPrefab = prefab(TeamListItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={84}>
    <Pressable name="BtnSelected" fill onClick={() => item.onBtnEventSelected()} />
    <ActorHead ref={(head) => (item.ImgHead = head)} left={14} />
    <Fact text={caption(TeamText.LevelRange)} valueRef={(label) => (item.LabLimitLevel = label)} left={84} y={16} />
    <Fact text={caption(UIText.Participants)} left={84} y={-16}>
      <RichBody ref={(text) => (item.RTNumber = text)} />
      <Pressable
        ref={(badge) => (item.BtnFirst = badge.node)}
        name="BtnFirst"
        width={64}
        height={28}
        minTouchSize={48}
        onClick={() => item.onBtnEventFirst()}
      >
        <InlineFlag kind="light" text={caption(TeamText.First)} />
      </Pressable>
    </Fact>
    <Sign ref={(sign) => (item.ImgSelected = sign.node)} sign="next" tone="soft" right={16} />
    <SecondaryButton
      ref={(key) => (item.BtnJoin = key.node)}
      text={caption(UIText.Join)}
      textSize={22}
      width={96}
      height={56}
      right={12}
      onClick={() => item.onBtnEventJoin()}
    />
  </ListRow>
));
