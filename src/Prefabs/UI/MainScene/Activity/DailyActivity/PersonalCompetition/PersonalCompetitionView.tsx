/*
 * Builds the main page of the personal tournament: a head that stays in place and, below it, one
 * area for each situation the player can be in. Those areas are the closed tournament, the
 * audition, a missed application and the later rounds. They are all created together and overlap,
 * so the view has to keep one visible and hide the others. The head leads to the table and the
 * rewards through the view's click handlers.
 */
import { prefab, Sprite } from '@/engine';
import { BannerView } from '@/activity/panel/Banner';
import { PersonalCompetitionView } from '@/activity/tournament/PersonalCompetitionView';
import { FOOT, OpponentNote } from '@/activity/tournament/stages/boutFrame';
import { LeftAuditionCard } from '@/activity/tournament/stages/PersonalCompetitionAuditionPlayerItem';
import { AuditionPartView } from '@/activity/tournament/stages/PersonalCompetitionAuditionStagePart';
import { RisePartView } from '@/activity/tournament/stages/PersonalCompetitionRiseStagePart';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { IntegralType, RewardType } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { goodsLook, GoodsRowView } from '@/ui/goods';
import {
  Body,
  Column,
  EventTitle,
  Heading,
  HelpButtonView,
  OUTLINE,
  SecondaryButton,
  RichBody,
  Row,
  Title,
} from '@/ui/kit';

/**
 * Height of the head and also the top of the stage areas; using one value keeps them from
 * overlapping.
 */
const HEAD = 128;
const HELP = 1803;

/**
 * Picks the icon beside the score; the number itself is written by the view.
 */
const POINTS = { type: RewardType.ACTIVITY_INTEGRAL, id: IntegralType.TOURNAMENT };

/**
 * The title, time, badge, score and reward preview come from the view, so until it fills them the
 * head shows its fixed keys, help and icon. The badge gets a size of 120 by 24 but no frame, which
 * the view has to choose. Both keys are narrowed to 136 and their text set to 22 so that they fit
 * in one row with the rewards.
 */
const Head = ({ view }: { view: PersonalCompetitionView }) => (
  <node left={0} right={0} top={0} height={HEAD}>
    <Column align="start" left={0} top={0} gap={4}>
      <Row gap={12}>
        <Title ref={(label) => (view.title = label)} size={56} />
        <HelpButtonView jumpId={HELP} />
        <Sprite ref={(badge) => (view.badge = badge)} width={120} height={24} />
      </Row>
      <RichBody ref={(text) => (view.time = text)} align="left" lineHeight={1.4} outline={OUTLINE} />
    </Column>
    <Column align="end" right={0} top={0} gap={8}>
      <Row gap={12}>
        <SecondaryButton
          text={caption(TournamentText.Table)}
          textSize={22}
          width={136}
          height={56}
          onClick={() => view.onclickBtnStage()}
        />
        <SecondaryButton
          text={caption(TournamentText.PlaceRewards)}
          textSize={22}
          width={136}
          height={56}
          onClick={() => view.onclickBtnAward()}
        />
        <GoodsRowView ref={(row) => (view.rewardPreview = row)} size={56} gap={8} />
      </Row>
      <Row gap={8}>
        <Sprite frame={goodsLook(POINTS).frame} width={36} height={36} fit="contain" />
        <Heading ref={(label) => (view.score = label)} outline={OUTLINE} />
      </Row>
    </Column>
  </node>
);

/**
 * The missed area repeats the audition's pieces: the player's own card fills the space down to
 * FOOT, the height kept free at the bottom, and the note stands where an opponent would be, saying
 * that no application was made. FOOT and OpponentNote come from the same module, so the two should
 * keep fitting each other. The head is added last and so is drawn over the areas.
 */
export default prefab(PersonalCompetitionView, (view) => (
  <node fill>
    <BannerView ref={(banner) => (view.banner = banner)} />
    <node fill top={HEAD}>
      <Column ref={(node) => (view.notOpenArea = node)} gap={12}>
        <Heading text={caption(TournamentText.NotOpen)} outline={OUTLINE} />
        <Body text={caption(TournamentText.OpensSoon)} tone="soft" outline={OUTLINE} />
      </Column>
      <AuditionPartView ref={(part) => (view.auditionPart = part)} />
      <node ref={(node) => (view.missedArea = node)} fill>
        <node fill bottom={FOOT}>
          <LeftAuditionCard ref={(card) => (view.missedCard = card)} />
        </node>
        <OpponentNote tips={TournamentText.MissedTips}>
          <EventTitle text={caption(TournamentText.NotApplied)} outline={OUTLINE} />
        </OpponentNote>
      </node>
      <RisePartView ref={(part) => (view.risePart = part)} />
    </node>
    <Head view={view} />
  </node>
));
