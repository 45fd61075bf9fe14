/*
 * Builds and fills the rows that list a team battle's members in its result. `setData` writes each
 * part of the row, whether it applies to the member or not, so a row can be filled again for
 * another member without keeping anything of the last. The heroes form a list of their own inside
 * the row, through a small adapter.
 */
import type { HeroRewardInfo } from '@/battle/messages';
import type { ActorReward } from '@/battle/team/messages';
import { Component, NineSlice, prefab, Sprite, type Label, type Node } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { levelText } from '@/runtime/text';
import { setHeroIconAddress, smallHeadWithExpPrefab } from '@/ui/hero';
import { Caption, Column, Divider, Name, palette, Row, Value, Well } from '@/ui/kit';
import { PlainList, type DataList, type RowKind } from '@/ui/list';

export interface SettleMember {
  actorReward: ActorReward;
  /**
   * Comes from the caller, as a row does not know its place in the list; the last one goes without
   * a divider.
   */
  isLastItem: boolean;
}

/** The left edges of a row's columns. */
export const MEMBER_COLUMNS = { head: 16, name: 100, wins: 244, heroes: 340 };

const OWN_COLOUR = '#f5e531';

/** One member in the result of a team battle: his wins, and what his heroes have learnt. */
export class MutiSettleMember extends Component {
  highlight!: Node;
  separator!: Node;
  head!: Sprite;
  nickname!: Label;
  level!: Label;
  winIcon!: Node;
  winCount!: Label;
  heroes!: DataList<HeroRewardInfo>;

  setData({ actorReward, isLastItem }: SettleMember): void {
    // `winCount` is optional in the reward; a member without one is shown with 0 and a grey icon.
    const { uid, name, level, headId, heroRewardInfos, winCount = 0 } = actorReward;
    const isOwn = ModelMgr.PlayerModel.isMe(uid);
    this.highlight.active = isOwn;
    this.separator.active = !isLastItem;
    setHeroIconAddress(headId, this.head);
    // The ordinary colour is set as well, or a row that had shown the player would stay yellow for
    // the next member.
    Object.assign(this.nickname, { text: name, color: isOwn ? OWN_COLOUR : palette.text });
    Object.assign(this.level, { text: levelText(level), color: isOwn ? OWN_COLOUR : palette.soft });
    this.winIcon.gray = winCount === 0;
    this.winCount.text = String(winCount);
    this.heroes.fill(heroRewardInfos);
  }
}

/** Its gain does not float: a row is drawn anew whenever it scrolls into view. */
const heroItem: RowKind<HeroRewardInfo> = {
  // The list asks for a node and a `setData`, while the head has `refreshItem`; the closure joins
  // the two for each item made.
  instantiate() {
    const item = smallHeadWithExpPrefab.instantiate();
    return { node: item.node, setData: (gain) => item.refreshItem(gain) };
  },
};

export const settleMemberPrefab = prefab(MutiSettleMember, (row) => (
  <node left={0} right={0} height={120}>
    <NineSlice name="Own" ref={({ node }) => (row.highlight = node)} frame="Kit/row-own" fill />
    <Well left={MEMBER_COLUMNS.head} width={72} height={72}>
      <Sprite ref={(sprite) => (row.head = sprite)} fill />
    </Well>
    <Column left={MEMBER_COLUMNS.name} align="start" gap={2}>
      <Name ref={(label) => (row.nickname = label)} maxWidth={136} overflow="shrink" />
      <Caption ref={(label) => (row.level = label)} />
    </Column>
    <Row left={MEMBER_COLUMNS.wins}>
      <Sprite ref={({ node }) => (row.winIcon = node)} frame="BattleUI/duelWon" width={48} height={48} />
      <Value ref={(label) => (row.winCount = label)} />
    </Row>
    <node left={MEMBER_COLUMNS.heroes} width={0}>
      <PlainList ref={(list) => (row.heroes = list)} row={heroItem} direction="row" gap={4} anchorX={0} />
    </node>
    <Divider ref={({ node }) => (row.separator = node)} left={0} right={0} bottom={0} />
  </node>
));
