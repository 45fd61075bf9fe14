/*
 * Draws a legion as a row whose single action key depends on the tab and on the state of an
 * application or invitation. setData lets operationOf pick an entry from OPERATIONS and takes the
 * key's caption, the verdict and the graying from it. The same entry is kept for the press, which
 * runs its send function. A second key asks the model for the legion's details.
 */
import { Component, prefab, type Label, type Node, type RichText } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import type { LegionSimpleInfo } from '@/legion/messages';
import { Badge, ROW_KEY, type LegionBadge } from '@/legion/parts';
import { LegionPanelTabType } from '@/runtime/config/ClientEnum';
import {
  LegionApplyStatus,
  LegionJoinType,
  LegionProcessType,
  type LegionInviteStatus,
} from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Body, Caption, Fact, ListRow, palette, RichBody, SecondaryButton, SignButton, type Key } from '@/ui/kit';
import { convertToCommonFrameString } from '@/ui/player';
import { UIText } from '@/ui/UIText';

export interface LegionListItemData {
  LegionInfo: LegionSimpleInfo;
  TabType: LegionPanelTabType;
  /** When the application or the invitation lapses, and how it stands. */
  Time?: number;
  State?: LegionApplyStatus | LegionInviteStatus;
}

interface Operation {
  key: number;
  /**
   * Present only where the matter is closed; it also makes the row gray.
   */
  verdict?: { text: LegionText; color: string };
  /** The wait after quitting stops it. */
  joins?: boolean;
  send(legionId: number, tab: LegionPanelTabType): void;
}

const model = () => ModelMgr.LegionModel;

/**
 * Clears away a closed entry. An application is deleted, while an invitation is answered with a
 * refusal, even when it has merely lapsed.
 */
function acknowledge(legionId: number, tab: LegionPanelTabType): void {
  if (tab === LegionPanelTabType.Apply) model().onReqMsgLegionDeleteApply(legionId);
  else model().onReqMsgLegionProcessInvite(legionId, LegionProcessType.REFUSE);
}

/**
 * Checked with satisfies, so the entries must fit Operation while their own names stay known to
 * the compiler.
 */
const OPERATIONS = {
  ApplyJoin: { key: LegionText.Apply, joins: true, send: (id) => model().onReqMsgApplyJoinLegion(id) },
  AutoJoin: { key: UIText.Join, joins: true, send: (id) => model().onReqMsgAutoJoinLegion(id) },
  CancelApply: { key: LegionText.Withdraw, send: (id) => model().onReqMsgLegionDeleteApply(id) },
  Invite: {
    key: LegionText.Accept,
    joins: true,
    send: (id) => model().onReqMsgLegionProcessInvite(id, LegionProcessType.AGREE),
  },
  Refuse: {
    key: LegionText.Acknowledge,
    verdict: { text: LegionText.Refused, color: palette.alert },
    send: acknowledge,
  },
  Invalid: { key: LegionText.Acknowledge, verdict: { text: LegionText.Lapsed, color: '#afaaab' }, send: acknowledge },
} satisfies Record<string, Operation>;

/** Applications and invitations number their states alike. In one that is unknown, nothing can be done. */
function operationOf({ LegionInfo, TabType, Time = 0, State }: LegionListItemData): Operation | null {
  // The tab of legions has neither time nor state, so it is settled before the checks below, where
  // a missing time would count as lapsed.
  if (TabType === LegionPanelTabType.Legion)
    return LegionInfo.joinType === LegionJoinType.AUTO_JOIN ? OPERATIONS.AutoJoin : OPERATIONS.ApplyJoin;
  // Time is in milliseconds and the clock in seconds: a Time of 5000 is 5, which has lapsed once
  // the clock stands at 6. This comes before the refusal, so a refused entry whose time is over
  // reads as lapsed.
  if (State === LegionApplyStatus.INVALID || Time / 1000 < TimeMgr.now()) return OPERATIONS.Invalid;
  if (State === LegionApplyStatus.REFUSED) return OPERATIONS.Refuse;
  // From here on only pending entries remain; a missing state ends here as well.
  if (State !== LegionApplyStatus.APPLYING) return null;
  return TabType === LegionPanelTabType.Apply ? OPERATIONS.CancelApply : OPERATIONS.Invite;
}

/** One legion, with the one thing that can be done about it. */
class LegionListItem extends Component {
  ground!: ListRow;
  face!: Node;
  badge!: LegionBadge;
  title!: RichText;
  declaration!: Label;
  level!: Label;
  size!: Label;
  verdict!: Label;
  key!: Key;
  /**
   * Null until the first setData. It holds the operation chosen at drawing time, so a press does
   * what the key says even if the time has run out since.
   */
  private shown: { data: LegionListItemData; operation: Operation | null } | null = null;

  setData(data: LegionListItemData, index: number): void {
    const { legionId, badgeId, name, codeName, declaration, level, memberNum, maxMemberNum } = data.LegionInfo;
    const operation = operationOf(data);
    this.shown = { data, operation };
    this.node.dataId = legionId;
    this.ground.draw(index);
    // Only the face turns gray. The verdict and both keys lie outside that node and keep their
    // colours.
    this.face.gray = operation?.verdict !== undefined;
    this.badge.badgeId = badgeId;
    this.title.text = convertToCommonFrameString(name, codeName);
    this.declaration.text = declaration;
    this.level.text = String(level);
    this.size.text = `${memberNum}/${maxMemberNum}`;
    this.verdict.text = caption(operation?.verdict?.text);
    // Set even without a verdict, so that a row filled again does not keep the colour of its
    // former data.
    this.verdict.color = operation?.verdict?.color ?? palette.text;
    // With no operation the key is hidden, and onBtnEventOperate returns early for the same case.
    this.key.node.active = operation !== null;
    this.key.text = caption(operation?.key);
  }

  onBtnEventDetail(): void {
    if (this.shown) model().onReqMsgLegionDetailInfo(this.shown.data.LegionInfo.legionId);
  }

  onBtnEventOperate(): void {
    if (!this.shown?.operation) return;
    const { data, operation } = this.shown;
    // The waiting time is asked for only when the operation would make the player join.
    // Withdrawing and acknowledging therefore work during the wait, while applying, joining and
    // accepting send nothing.
    if (!operation.joins || !model().hasJoinLegionCD()) operation.send(data.LegionInfo.legionId, data.TabType);
  }
}

export const legionListItemPrefab = prefab(LegionListItem, (item) => (
  <node left={0} right={0} height={96}>
    <node ref={(face) => (item.face = face)} fill>
      <ListRow ref={(ground) => (item.ground = ground)} fill />
      <Badge ref={(badge) => (item.badge = badge)} size={76} left={16} />
      <RichBody ref={(text) => (item.title = text)} size={24} bold maxWidth={470} overflow="shrink" left={108} y={17} />
      <Caption
        ref={(label) => (item.declaration = label)}
        tone="soft"
        align="left"
        overflow="ellipsis"
        left={108}
        right={516}
        y={-19}
      />
      <node width={168} right={328}>
        <Fact text={caption(LegionText.LevelIs)} valueRef={(label) => (item.level = label)} left={0} y={17} />
        <Fact text={caption(LegionText.SizeIs)} valueRef={(label) => (item.size = label)} left={0} y={-19} />
      </node>
    </node>
    <Body ref={(label) => (item.verdict = label)} right={248} />
    <SignButton
      name="BtnDetail"
      sign="info"
      tone="soft"
      right={172}
      sound={EffectType.None}
      onClick={() => item.onBtnEventDetail()}
    />
    <SecondaryButton
      ref={(key) => (item.key = key)}
      name="BtnOperate"
      {...ROW_KEY}
      width={148}
      right={16}
      onClick={() => item.onBtnEventOperate()}
    />
  </node>
));
