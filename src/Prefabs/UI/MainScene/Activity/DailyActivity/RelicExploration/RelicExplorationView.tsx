/*
 * Builds the relic exploration page: the player's card on the left and, on the right, either the
 * teams to join or the members of the team already joined. Both right-hand parts are built at once
 * in the same area, and the view shows the one that fits the player's state. Lists, counters and
 * keys reach the view through refs, and the clicks call its handlers. Pulling the team list past
 * its end asks the view for more teams.
 */
import { prefab } from '@/engine';
import { ActivityHeadView } from '@/activity/panel/ActivityHead';
import { BannerView } from '@/activity/panel/Banner';
import { CardViewer } from '@/activity/relic/CheckCardPanel';
import type { ExpeditionMemberInfo, ExpeditionTeamInfo } from '@/activity/relic/messages';
import { ExplorationCard } from '@/activity/relic/RelicExplorationCard';
import { detailMemberPrefab } from '@/activity/relic/RelicExplorationDetailMemberItem';
import { teamItemPrefab } from '@/activity/relic/RelicExplorationTeamItem';
import { RelicExplorationView } from '@/activity/relic/RelicExplorationView';
import { RelicText } from '@/activity/relic/RelicText';
import { caption } from '@/runtime/text';
import {
  Body,
  EmptyHint,
  grid,
  HelpButtonView,
  OUTLINE,
  PrimaryButton,
  QuietButton,
  Row,
  SecondaryButton,
  Value,
} from '@/ui/kit';
import { ScrollList } from '@/ui/list';

const HELP = 1801;
/**
 * Not passed to ExplorationCard, so it has to match the size that the card gives itself. The
 * redraw key below and everything to the right are placed from it.
 */
const CARD = { width: 300, height: 435 };
/**
 * Shared by both right-hand parts so that their lists cover the same area. The bottom leaves a
 * key's height plus a gap for the row of keys below, and left is the card's 300 plus the padding,
 * which the head uses too.
 */
const LIST = { left: CARD.width + grid.padding, top: 168, bottom: grid.keyHeight + grid.gap };

/**
 * The captain's keys and the quit key lie in the same bottom right corner, so the view must not
 * show them together. Disband and start share one row and are shown or hidden as a pair. The hint
 * for an empty team list is not tied to the list here, so the view has to switch it whenever the
 * list is filled or emptied. The card viewer comes last and fills the page, so that when open it
 * covers both parts.
 */
export default prefab(RelicExplorationView, (view) => (
  <node fill>
    <BannerView ref={(banner) => (view.banner = banner)} />
    <ActivityHeadView ref={(head) => (view.head = head)} left={LIST.left} top={0} />

    <ExplorationCard ref={(card) => (view.card = card)} left={0} top={0} />
    <SecondaryButton
      ref={(key) => (view.BtnRefreshCard = key)}
      name="BtnRefreshCard"
      text={caption(RelicText.Redraw)}
      left={0}
      top={CARD.height + grid.gap}
      width={CARD.width}
      onClick={() => view.onBtnEventRefreshCard()}
    />
    <Row left={0} bottom={0} height={grid.keyHeight}>
      <Body text={caption(RelicText.JourneysLeft)} tone="soft" outline={OUTLINE} />
      <Value ref={(label) => (view.LabCount = label)} outline={OUTLINE} />
      <HelpButtonView jumpId={HELP} />
    </Row>

    <node ref={(part) => (view.searching = part)} fill left={LIST.left}>
      <ScrollList<ExpeditionTeamInfo>
        ref={(list) => {
          // The list is stored before the handler is added, so the view can use it by the time a
          // bounce arrives. Bounces at other edges are ignored; two pulls past the end ask for
          // more teams twice.
          view.teams = list;
          list.scrollView.onBounce.add((edge) => edge === 'end' && view.onBtnEventMoreTeams());
        }}
        name="Teams"
        row={teamItemPrefab}
        space={2}
        fill
        top={LIST.top}
        bottom={LIST.bottom}
      />
      <EmptyHint ref={(hint) => (view.LabTips = hint)} text={caption(RelicText.NoTeams)} y={-40} />
      <Row right={0} bottom={0} gap={grid.gap}>
        <QuietButton
          name="BtnRefreshTeamList"
          sign="refresh"
          width={88}
          onClick={() => view.onBtnEventRefreshTeamList()}
        />
        <PrimaryButton text={caption(RelicText.CreateTeam)} width={240} onClick={() => view.onBtnEventCreat()} />
      </Row>
    </node>

    <node ref={(part) => (view.gathered = part)} fill left={LIST.left}>
      <ScrollList<ExpeditionMemberInfo>
        ref={(list) => (view.members = list)}
        name="Members"
        row={detailMemberPrefab}
        space={2}
        fill
        top={LIST.top}
        bottom={LIST.bottom}
      />
      <Row left={0} bottom={0} height={grid.keyHeight}>
        <Body text={caption(RelicText.Members)} tone="soft" outline={OUTLINE} />
        <Value ref={(label) => (view.LabMemberCount = label)} outline={OUTLINE} />
      </Row>
      <Row ref={(keys) => (view.captainKeys = keys)} right={0} bottom={0} gap={grid.gap}>
        <QuietButton text={caption(RelicText.Disband)} onClick={() => view.onBtnEventDisband()} />
        <PrimaryButton text={caption(RelicText.Start)} width={240} onClick={() => view.onBtnEventStart()} />
      </Row>
      <QuietButton
        ref={(key) => (view.BtnQuit = key.node)}
        text={caption(RelicText.Quit)}
        right={0}
        bottom={0}
        onClick={() => view.onBtnEventQuit()}
      />
    </node>
    <CardViewer ref={(panel) => (view.checkCardPanel = panel)} fill />
  </node>
));
