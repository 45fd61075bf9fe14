/*
 * Shows the supplies that belong to a rank, with the badge above the goods and a note beneath. The
 * panel provides the badge and the goods through refs.
 */
import { prefab } from '@/engine';
import { MilitaryRankRewardDetailPanel } from '@/rank/MilitaryRankRewardDetailPanel';
import { MilitaryRankText } from '@/rank/MilitaryRankText';
import { RankBadgeView } from '@/rank/RankBadge';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { GoodsRowView } from '@/ui/goods';
import { Caption, HoverFrame, KeyLine, PrimaryButton } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/**
 * The badge is drawn at 0.66 of its size to leave room for the goods row. Done and the frame's
 * close do the same thing, but Done is given EffectType.None as its sound.
 */
export default prefab(MilitaryRankRewardDetailPanel, (panel) => (
  <HoverFrame width={640} height={552} title={caption(MilitaryRankText.SupplyDetail)} onClose={() => panel.close()}>
    <RankBadgeView ref={(badge) => (panel.badge = badge)} y={112} scale={0.66} />
    <GoodsRowView ref={(row) => (panel.RewardBox = row)} y={-52} />
    <Caption text={caption(MilitaryRankText.AboutSupply)} y={-132} />
    <KeyLine>
      <PrimaryButton text={caption(UIText.Done)} sound={EffectType.None} onClick={() => panel.close()} />
    </KeyLine>
  </HoverFrame>
));
