/*
 * Builds the reward preview, a popup with two tabs. Choosing a tab passes its index to
 * panel.showTab. The well on the left has one node per tab, rankNode for the place and titleNode
 * for the title, while a single scroll list on the right is shared by the tabs. Views reach the
 * panel through refs, and the popup's title is a label the panel receives too.
 */
import { arenaRewardItemPrefab } from '@/arena/ArenaRewardItem';
import { ArenaRewardPreview } from '@/arena/ArenaRewardPreview';
import { ArenaText } from '@/arena/ArenaText';
import { TitleBadgeView } from '@/arena/TitleBadge';
import { prefab } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { StarArc } from '@/ui/controls';
import { GoodsRowView } from '@/ui/goods';
import { Caption, grid, HeroName, HoverFrame, Tabs, TopTab, Well } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { CountdownView } from '@/ui/time';

/**
 * Width of the well on the left. The award list starts at padding + SIDE + gap, so widening the
 * well narrows the list.
 */
const SIDE = 290;
/**
 * Tabs and award list start level, just under the popup head; the well begins 64 lower to leave
 * room for the tabs.
 */
const TOP = grid.popupHead;

/**
 * The order of the TopTab children sets the index given to showTab: place rewards first, title
 * rewards second. rankNode and titleNode fill the same well and neither is inactive here, so they
 * overlap until one is hidden.
 */
export default prefab(ArenaRewardPreview, (panel) => (
  <HoverFrame
    width={960}
    height={624}
    titleRef={(label) => (panel.labPanelTitle = label)}
    onClose={() => panel.close()}
  >
    <Tabs ref={(tabs) => (panel.tabs = tabs)} left={grid.padding} top={TOP} onSelect={(tab) => panel.showTab(tab)}>
      <TopTab text={caption(ArenaText.PlaceRewards)} width={144} sound={EffectType.switch} />
      <TopTab text={caption(ArenaText.TitleRewards)} width={144} sound={EffectType.switch} />
    </Tabs>
    <Well name="Own" left={grid.padding} width={SIDE} top={TOP + 64} bottom={grid.margin}>
      <node ref={(node) => (panel.rankNode = node)} fill>
        <Caption text={caption(ArenaText.PresentPlace)} top={24} />
        <HeroName ref={(label) => (panel.rank = label)} size={44} top={52} />
        <Caption text={caption(ArenaText.PresentReward)} top={144} />
        <GoodsRowView ref={(row) => (panel.goodsList = row)} size={80} gap={8} top={180} />
        <Caption text={caption(ArenaText.PaidIn)} top={296} />
        <CountdownView ref={(time) => (panel.time = time)} endText="" top={326} />
        <Caption text={caption(ArenaText.HowPaid)} bottom={24} />
      </node>
      <node ref={(node) => (panel.titleNode = node)} fill>
        <TitleBadgeView ref={(badge) => (panel.badge = badge)} />
        <StarArc ref={(stars) => (panel.stars = stars)} y={48} />
      </node>
    </Well>
    <ScrollList
      ref={(list) => (panel.awardList = list)}
      name="Awards"
      row={arenaRewardItemPrefab}
      space={2}
      left={grid.padding + SIDE + grid.gap}
      right={grid.padding}
      top={TOP}
      bottom={grid.margin}
    />
  </HoverFrame>
));
