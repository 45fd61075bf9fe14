/*
 * Builds the campaign result screen. The outcome flag with its rays stands on top, followed by
 * stars, verdict, target, rewards and shortcuts to ways to grow. Everything but the darkened stage
 * lies in the frame's overlay. The panel fills in the result through refs, and the confirm key
 * calls panel.onBtnEventClosed.
 */
import { CampaignText } from '@/campaign/CampaignText';
import { CampaginResultPanel } from '@/campaign/instance/CampaginResultPanel';
import { prefab, type Children } from '@/engine';
import { caption } from '@/runtime/text';
import { Stars } from '@/ui/controls';
import { GoodsRowView } from '@/ui/goods';
import {
  Caption,
  Column,
  FullFrame,
  grid,
  Heading,
  Name,
  Night,
  OUTLINE,
  Plate,
  PrimaryButton,
  Row,
  SheetEffect,
} from '@/ui/kit';
import { FacilityShortcuts } from '@/ui/result/FacilityShortcuts';
import { OutcomeFlagView } from '@/ui/result/OutcomeFlag';
import { UIText } from '@/ui/UIText';

/**
 * Keeps the rays centred behind the flag. The rays come first in the tree and start inactive.
 */
const FLAG_Y = 262;

/**
 * A caption over its content, aligned to the start. The title is a numeric text id that goes
 * through caption, not a ready string.
 */
const Section = ({ title, children }: { title: number; children: Children }) => (
  <Column align="start">
    <Caption text={caption(title)} />
    {children}
  </Column>
);

/**
 * No onBack is given to the frame, so the confirm key is the way out wired here. Target and reward
 * stack in one column, with the shortcuts beside them; the filling Plate is the row's backdrop.
 */
export default prefab(CampaginResultPanel, (panel) => (
  <FullFrame
    picture="Places/room-starmap"
    stage={<Night share={0.5} />}
    overlay={
      <node>
        <SheetEffect ref={({ node }) => (panel.rays = node)} sheet="rewardRays" y={FLAG_Y} scale={3} active={false} />
        <OutcomeFlagView ref={(flag) => (panel.flag = flag)} y={FLAG_Y} />
        <Caption text={caption(CampaignText.Stars)} tone="soft" outline={OUTLINE} y={156} />
        <Stars ref={(stars) => (panel.stars = stars)} name="Stars" starSize={64} y={106} />
        <Name ref={(label) => (panel.verdict = label)} outline={OUTLINE} y={44} />
        <Row y={-124} gap={48} paddingX={grid.padding} paddingY={grid.margin} align="start">
          <Plate fill />
          <Column align="start" gap={grid.gap}>
            <Section title={CampaignText.Target}>
              <Heading ref={(label) => (panel.target = label)} />
            </Section>
            <Section title={CampaignText.Reward}>
              <GoodsRowView ref={(row) => (panel.rewards = row)} name="Rewards" />
            </Section>
          </Column>
          <Section title={UIText.WaysToGrow}>
            <FacilityShortcuts
              captions={[CampaignText.ToEquipmentRoom, UIText.OptimizeGenes, CampaignText.ToTraining]}
            />
          </Section>
        </Row>
        <PrimaryButton text={caption(UIText.Confirm)} width={280} y={-312} onClick={() => panel.onBtnEventClosed()} />
      </node>
    }
  />
));
