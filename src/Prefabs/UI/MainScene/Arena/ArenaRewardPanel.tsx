/*
 * Builds the promotion popup, with the new title's badge over a ray effect, a row of goods and a
 * claim key that calls onBtnGetReward.
 */
import { ArenaRewardPanel } from '@/arena/ArenaRewardPanel';
import { ArenaText } from '@/arena/ArenaText';
import { PromotionView } from '@/arena/StarLevelShow_new';
import { component, prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { GoodsRowView } from '@/ui/goods';
import { Caption, Entrance, EventTitle, Night, PrimaryButton, SheetEffect, Veil } from '@/ui/kit';

/**
 * Centres the rays and the promotion badge on the same height; move them together.
 */
const BADGE_Y = 76;

/**
 * The rays start inactive, and the panel gets their node rather than the effect view.
 */
export default prefab(ArenaRewardPanel, (panel) => (
  <Veil with={component(Entrance)}>
    <Night share={0.7} />
    <SheetEffect ref={({ node }) => (panel.rays = node)} sheet="rewardRays" y={BADGE_Y} scale={2.6} active={false} />
    <EventTitle text={caption(ArenaText.Promoted)} y={296} />
    <PromotionView ref={(show) => (panel.titleStar = show)} y={BADGE_Y} />
    <GoodsRowView ref={(row) => (panel.goodsList = row)} y={-140} />
    <Caption ref={(label) => (panel.nextDes = label)} tone="soft" y={-216} />
    <PrimaryButton text={caption(ArenaText.Claim)} width={280} y={-292} onClick={() => panel.onBtnGetReward()} />
  </Veil>
));
