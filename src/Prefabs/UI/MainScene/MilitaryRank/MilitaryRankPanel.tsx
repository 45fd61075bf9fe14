/*
 * Lays out the military rank screen in three parts: a report and an appraisal on the left, the
 * badge with its progress in the middle, and the chosen rank's view. Fixed captions are set here,
 * while the figures, comments and progress reach the screen through labels that the panel keeps
 * from refs. The help sign by the progress opens its text through UIManager without going through
 * the panel.
 */
import { prefab, Sprite, type Label, type NodeProps } from '@/engine';
import { ChosenRankView } from '@/rank/ChosenRank';
import { MilitaryRankPanel } from '@/rank/MilitaryRankPanel';
import { MilitaryRankText } from '@/rank/MilitaryRankText';
import { RankBadgeView } from '@/rank/RankBadge';
import { caption } from '@/runtime/text';
import {
  Bar,
  Body,
  Caption,
  Column,
  FullFrame,
  grid,
  Heading,
  HelpButtonView,
  OUTLINE,
  Paragraph,
  Plate,
  RichBody,
  SignButton,
  Value,
} from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';

/**
 * Width of both left plates, and the base for where the middle part begins. The critic's caption
 * starts at 144 and may be 208 wide, so it ends at 352, 20 short of this edge.
 */
const SIDE = 372;
/**
 * Holds three figures 56 high with tops at 80, 140 and 200. The last ends at 256, which leaves 24
 * below it; a fourth would need more height.
 */
const REPORT_HEIGHT = 280;
/**
 * Takes what the report and one gap leave of the content height, so the two plates together fill
 * it exactly.
 */
const APPRAISAL_HEIGHT = grid.content - REPORT_HEIGHT - grid.gap;
/**
 * Side insets for lines that run the full width of a plate.
 */
const INNER = { left: grid.margin, right: grid.margin };

/**
 * A caption on the left and a value on the right. Other props are spread last, so a caller may
 * override the insets and height as well as set the top.
 */
const Figure = ({ text, valueRef, ...props }: NodeProps & { text: number; valueRef: (label: Label) => void }) => (
  <node {...INNER} height={56} {...props}>
    <Body text={caption(text)} tone="soft" left={0} />
    <Value ref={valueRef} right={0} />
  </node>
);

/**
 * The middle part keeps clear of the left plates and of grid.details on the right. Its caption
 * line and bar are both 420 wide so that their ends line up.
 */
export default prefab(MilitaryRankPanel, (panel) => (
  <FullFrame
    picture="Places/room-bridge"
    title={caption(UIText.MilitaryRank)}
    besideTitle={<HelpButtonView jumpId={1601} />}
    onBack={() => panel.close()}
  >
    <Plate name="Report" left={0} top={0} width={SIDE} height={REPORT_HEIGHT}>
      <Heading text={caption(MilitaryRankText.Report)} left={grid.margin} top={grid.margin} />
      <Figure text={MilitaryRankText.ArmiesBeaten} valueRef={(label) => (panel.LabKillArmyNum = label)} top={80} />
      <Figure
        text={MilitaryRankText.InsectsKilled}
        valueRef={(label) => (panel.LabKillSoldiersNum = label)}
        top={140}
      />
      <Figure
        text={MilitaryRankText.FortressesTaken}
        valueRef={(label) => (panel.LabOccupyFortressNum = label)}
        top={200}
      />
    </Plate>
    <Plate name="Appraisal" left={0} top={REPORT_HEIGHT + grid.gap} height={APPRAISAL_HEIGHT} width={SIDE}>
      <Sprite ref={(head) => (panel.ImgHead = head)} left={grid.margin} top={grid.margin} width={104} height={104} />
      <Heading text={caption(MilitaryRankText.Appraisal)} left={144} top={40} />
      <Caption ref={(label) => (panel.LabCritic = label)} left={144} top={82} maxWidth={208} overflow="shrink" />
      <Paragraph ref={(label) => (panel.LabComment = label)} tone="text" size={24} {...INNER} top={152} />
    </Plate>

    <node left={SIDE + grid.padding} right={grid.details + grid.padding} top={0} bottom={0}>
      <RankBadgeView ref={(badge) => (panel.badge = badge)} y={104} />
      <Column name="Progress" left={0} right={0} y={-152} gap={12}>
        <node width={420} height={36}>
          <Body text={caption(MilitaryRankText.Exploit)} tone="soft" outline={OUTLINE} left={0} />
          <SignButton
            name="BtnTips"
            sign="info"
            size={28}
            tone="soft"
            left={36}
            onClick={() => UIManager.showHelpHoverPanel(MilitaryRankText.AboutExploit)}
          />
          <RichBody ref={(text) => (panel.LabProgress = text)} outline={OUTLINE} bold right={0} />
        </node>
        <Bar ref={(bar) => (panel.ProgressBar = bar)} width={420} />
        <RichBody ref={(text) => (panel.LabMissing = text)} outline={OUTLINE} />
      </Column>
    </node>

    <ChosenRankView ref={(part) => (panel.chosen = part)} />
  </FullFrame>
));
