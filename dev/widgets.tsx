// The shared widgets in every state, with sample values.
import { Component, prefab, type Children, type Label, type Node } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { EquipStatus, PropType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { getSoldierAttackTypeIcon, getSoldierTypeText } from '@/runtime/looks';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { getCommonGoodsInfo, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { groupBy } from '@/runtime/rules/records';
import { caption, showPlainTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { FilterView, qualityFilter, SortBarView, Stars, Stepper, FilterPopup } from '@/ui/controls';
import { GameTools } from '@/ui/GameTools';
import * as Goods from '@/ui/goods';
import {
  Body,
  Caption,
  Column,
  fadeContent,
  FullFrame,
  Heading,
  ListRow,
  Plate,
  PrimaryButton,
  QuietButton,
  Row,
  SecondaryButton,
  SideTab,
  Tabs,
} from '@/ui/kit';
import { PlainList, ScrollList, type ShortScrollContent } from '@/ui/list';
import { PlayerHead, PlayerLineView, type PlayerLine, type PlayerLineData } from '@/ui/player';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { CountdownView } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { WidgetText } from '@/ui/WidgetText';
import { startDevClient } from './startDevClient';

const QUALITIES = [1, 2, 3, 4];
/**
 * Length of the member list. The button for the last member scrolls to ROWS - 1, so both stay in
 * step when this changes.
 */
const ROWS = 10_000;
/**
 * The fifth name holds a tag and a placeholder, to show how a player line treats a name that looks
 * like markup. member(4) on the controls page picks it.
 */
const NAMES = ['北辰', '叶知秋', '孤星', '林澈', '<b>{1}</b>', '陶恩', '远岚'];

await startDevClient({ player: ['level 20'] });

/**
 * The tables are read after the client has started, and the helpers below search these three
 * lists. Move none of them above the await.
 */
const items = ResTableMgr.rows(ResTableNames.itemCfg).filter(({ type }) => type !== 1);
const pieces = ResTableMgr.rows(ResTableNames.equipCfg);
const heroes = ResTableMgr.rows(ResTableNames.heroCfg);

/**
 * Takes the first item of the quality. If there is none, the id is 0 and the icon has to cope with
 * unknown goods; the goods page asks for quality 0 to show that case.
 */
const item = (quality: number, num: number) =>
  getCommonGoodsInfo(RewardType.ITEM, items.find((row) => row.quality === quality)?.itemId ?? 0, num);
const hero = (quality: number) =>
  getCommonGoodsInfo(RewardType.HERO, heroes.find((row) => row.quality === quality)?.heroId ?? 0, 1);
const resource = (id: ResourceId, num: number) => getCommonGoodsInfo(RewardType.RESOURCE, id, num);

/**
 * Takes a piece further down the list for a higher quality: quality 1 uses index 3 among its own
 * pieces, quality 4 index 12. A shorter list gives id 0.
 */
const piece = (quality: number, strengthenLevel: number, status = EquipStatus.UNLOCK) =>
  getCommonGoodsInfo(RewardType.EQUIP, pieces.filter((row) => row.quality === quality)[quality * 3]?.equipId ?? 0, 1, {
    strengthenLevel,
    status,
    mainProp: { propType: PropType.KINETIC_ATTACK, propValue: 24 },
    secondaryProps: {},
  });

const Sample = ({ note, children }: { note: string; children: Children }) => (
  <Column name={note} align="start" gap={10}>
    <Caption text={note} />
    <Row gap={12}>{children}</Row>
  </Column>
);

const Line = ({ children }: { children: Children }) => (
  <Row gap={40} align="start">
    {children}
  </Row>
);

const Page = ({ children }: { children: Children }) => (
  <Column fill align="start" gap={20} paddingX={24} paddingY={16}>
    <Plate fill />
    {children}
  </Column>
);

/**
 * The goods go in first and mark runs after them, so a mark such as the first-win badge is set on
 * an icon that is already filled.
 */
const icon = (goods: CommonGoodsInfo, mark?: (icon: Goods.CommonGoods) => void) => (
  <Goods.GoodsIcon
    ref={(made) => {
      made.refreshGoods(goods);
      mark?.(made);
    }}
  />
);

/**
 * Groups the drop rows by dropId and previews the group with the most rows: groups of 2, 5 and 3
 * rows give the one with 5. An empty table falls through both defaults to dropId 0.
 */
function previewReward(): void {
  const drops = groupBy(ResTableMgr.tables.dropCfg, ({ dropId }) => dropId);
  const [dropId = 0] = [...drops].sort(([, a], [, b]) => b.length - a.length)[0] ?? [];
  UIManager.showHoverPanel(UIPanelType.CommonRewardPreviewPanel, {
    titleName: caption(WidgetText.RewardPreview),
    dropId,
  });
}

/**
 * Two separate events: the first carries the goods gained, the second just the ids of resources,
 * and here it names the gem alone.
 */
function announceGains(): void {
  EventMgr.emit(CustomEvents.CommonGotReward, [resource(ResourceId.BLUE_GEM, 1), resource(ResourceId.ALLOY, 1)]);
  EventMgr.emit(CustomEvents.ShowGetGoodsEff, { resourceIds: [ResourceId.BLUE_GEM] });
}

/**
 * In the first sample the position gives the quality, so the amounts 52, 240, 0 and 1,250,000 go
 * with qualities 1 to 4 and cover an ordinary, an empty and a very large number.
 */
const goodsPage = () => (
  <Page>
    <Line>
      <Sample note="道具">{[52, 240, 0, 1_250_000].map((num, index) => icon(item(index + 1, num)))}</Sample>
      <Sample note="装备">
        {[icon(piece(1, 0)), icon(piece(2, 3)), icon(piece(3, 10)), icon(piece(4, 0, EquipStatus.ORIGINAL))]}
      </Sample>
    </Line>
    <Line>
      <Sample note="船员">
        {QUALITIES.map((quality) =>
          icon(hero(quality), (made) => made.CommonGoodsOfHero.showConversionPart(quality === 2)),
        )}
      </Sample>
      <Sample note="首通、已领取、不足、未知">
        {icon(item(3, 2), (made) => made.setShowFirstKill(true))}
        {icon(item(2, 5), (made) => made.setShowImgGet(true))}
        {icon(item(4, 1), (made) => made.refreshNumWithColor(30))}
        {icon(item(0, 1))}
      </Sample>
    </Line>
    <Line>
      <Sample note="品质光效">
        {QUALITIES.map((quality) => icon(item(quality, 1), (made) => made.showEffectByQuality(quality)))}
      </Sample>
      <Sample note="一行奖励">
        <Goods.GoodsRowView showName ref={(row) => row.showText('[[1,2,50],[1,6,12000],[1,5,800],[6,1005,1]]')} />
      </Sample>
    </Line>
    <Row gap={16} height={96} align="end">
      <Goods.GoodsIconAndNum ref={(made) => made.refresh(resource(ResourceId.ALLOY, 1200))} />
      <node width={24} />
      <SecondaryButton text="奖励预览" onClick={previewReward} />
      <SecondaryButton text="获得资源" onClick={announceGains} />
    </Row>
  </Page>
);

/**
 * The choice lives in this closure. Confirming replaces it, so the popup opens next time with what
 * was chosen last; building the page again brings back all four types and qualities 3 and 4.
 */
function filterKey(filter: FilterPopup): Node {
  let chosen = { types: [1, 2, 3, 4], qualities: [3, 4] };
  const options = [1, 2, 3, 4].map((value) => ({
    value,
    text: caption(getSoldierTypeText(value)),
    frame: GameTools.getSpriteFrameOfCommonUIAtlas(getSoldierAttackTypeIcon(value)),
  }));
  // Reads chosen at the click and not when the button is made. The order of the two sections has
  // to match the order of the callback's parameters, types before qualities.
  const open = () =>
    filter.open(
      [{ title: '兵种', options, chosen: chosen.types }, qualityFilter(chosen.qualities)],
      (types, qualities) => {
        chosen = { types, qualities };
        showPlainTip(`${types.length}个兵种，${qualities.length}种品质`);
      },
    );
  return <QuietButton name="BtnFilter" sign="filter" text="筛选" height={56} textSize={22} onClick={open} />;
}

/**
 * The clock counts in seconds and the countdown takes a moment in milliseconds. The samples end
 * 5048 seconds ahead, which is 1 h 24 min 8 s, and 200,000 seconds ahead, which is 2 days 7 h 33
 * min 20 s.
 */
const inSeconds = (seconds: number) => (TimeMgr.now() + seconds) * 1000;

const PROPERTIES = [
  { propType: PropType.KINETIC_ATTACK, propValue: 128 },
  { propType: PropType.KINETIC_CRIT, propValue: 700 },
  { propType: PropType.KINETIC_HIT, propValue: 1250 },
];

/**
 * The popup is passed in because it lies in the frame's overlay, outside the page, and outlives
 * the page when the tab changes.
 */
const controlsPage = (filter: FilterPopup) => (
  <Page>
    <Line>
      <Sample note="排序与筛选">
        <SortBarView orders={['等级', '品质', '名称']} />
        {filterKey(filter)}
      </Sample>
      <Sample note="倒计时">
        <CountdownView width={200} ref={(view) => view.countTo(inSeconds(5048), 12_000)} />
        <node width={12} />
        <CountdownView ref={(view) => view.countTo(inSeconds(200_000))} />
      </Sample>
    </Line>
    <Line>
      <Sample note="数量">
        <Stepper withSlider ref={(stepper) => stepper.setRange(99, 24)} />
      </Sample>
      <Sample note="属性">
        <PlainList row={Goods.propertyLinePrefab.with({ prefix: '+' })} gap={4} ref={(list) => list.fill(PROPERTIES)} />
      </Sample>
      <Sample note="星级">
        <Column align="start">
          <Stars ref={(row) => row.show(3)} />
        </Column>
      </Sample>
    </Line>
    <Sample note="价格">
      <Goods.PriceLineView ref={(line) => line.setData(resource(ResourceId.ALLOY, 800))} />
      {(['need/have', 'need'] as const).map((form) => (
        <Goods.PriceLineView form={form} ref={(line) => line.setData(resource(ResourceId.ENERGY, 2_000_000))} />
      ))}
      <node width={12} />
      <SecondaryButton text="购买" price={Goods.keyPrice(resource(ResourceId.RED_GEM, 99_999))} />
      <PrimaryButton text="冷却引擎" onClick={GameTools.onCleanupEngineLoad} />
    </Sample>
    <Line>
      <Sample note="头像">
        {[0, 1, 2].map((rank) => (
          <PlayerHead ref={(head) => head.load({ HeadID: 1018 + rank, MilitaryRankID: rank * 7 })} />
        ))}
      </Sample>
      <Sample note="玩家">
        <Column align="start" gap={2}>
          <PlayerLineView ref={(line) => line.setData(member(3))} />
          <PlayerLineView ref={(line) => line.setData(member(4))} />
        </Column>
      </Sample>
    </Line>
  </Page>
);

/**
 * Makes the same player for the same index by wrapping round each list. Index 3 gets the fourth
 * name, a legion code and rank 3; index 4 gets the name with markup, no code and rank 4. Without
 * heroes the head id is 0. The controls page above can use this constant because pages are built
 * by show, once the whole module is defined.
 */
const member = (index: number): PlayerLineData => ({
  headId: heroes[index % heroes.length]?.heroId ?? 0,
  name: NAMES[index % NAMES.length] ?? '',
  legionCode: index % 3 === 0 ? '长夜' : '',
  militaryRankId: index % 21,
});

/**
 * One line of the member list. The refs in memberRow assign its three parts while the row is
 * built, and setData relies on them.
 */
class MemberRow extends Component {
  ground!: ListRow;
  place!: Label;
  player!: PlayerLine;

  setData(data: PlayerLineData, index: number): void {
    // The index counts from 0: index 3 is drawn as the player's own row and shows place 4.
    this.ground.draw(index, { own: index === 3 });
    this.place.text = String(index + 1);
    this.player.setData(data);
  }
}

const memberRow = prefab(MemberRow, (row) => (
  <ListRow ref={(ground) => (row.ground = ground)} left={0} right={12}>
    <Heading ref={(label) => (row.place = label)} tone="soft" left={24} />
    <PlayerLineView ref={(line) => (row.player = line)} left={120} />
  </ListRow>
));

/**
 * Builds three lists: members, a grid of stock and a horizontal strip of crew. The ref of the
 * first assigns members and fills it in one step, so the two scroll buttons find it set when they
 * are clicked.
 */
function listPage(): Node {
  let members: ShortScrollContent<PlayerLineData>;
  // Amounts run from 1 to 500, while the items start again from the first when the table is
  // shorter than that.
  const stock = Array.from({ length: 500 }, (_, index) =>
    getCommonGoodsInfo(RewardType.ITEM, items[index % items.length]?.itemId ?? 0, index + 1),
  );
  return (
    <node fill>
      <ScrollList
        name="Members"
        row={memberRow}
        fill
        right={472}
        bottom={88}
        space={2}
        ref={(list) => (members = list).fill(Array.from({ length: ROWS }, (_, index) => member(index)))}
      />
      <Row left={0} bottom={0} gap={16}>
        <QuietButton text="回到顶部" onClick={() => members.showToTopIndex(0)} />
        <SecondaryButton text="最后一名" onClick={() => members.showToIndex(ROWS - 1)} />
      </Row>
      <ScrollList
        name="Stock"
        row={Goods.commonGoodsPrefab}
        width={464}
        right={0}
        top={0}
        bottom={128}
        multiLine="fit"
        multiLineSpace={12}
        space={12}
        ref={(list) => list.fill(stock)}
      />
      <ScrollList
        name="Crew"
        horizontal
        row={Goods.commonGoodsPrefab}
        width={452}
        height={104}
        right={12}
        bottom={0}
        space={12}
        ref={(list) => list.fill(heroes.map(({ heroId }) => getCommonGoodsInfo(RewardType.HERO, heroId, 1)))}
      />
    </node>
  );
}

/**
 * Each holder is drawn at half size and its name at scale 2, so the text comes out at its normal
 * size. The figure is added by the load's callback; if none arrives, the holder keeps just the
 * name.
 */
const figuresPage = () => (
  <Row fill justify="center" align="end" gap={0}>
    {ResTableMgr.rows(ResTableNames.initialHeroCfg).map(({ ske, heroId }) => (
      <node
        width={720}
        height={960}
        scale={0.5}
        ref={(holder) =>
          ResCache.LoadHeroSkePrefab(ske, (_error, figure) => figure && holder.addChild(figure.instantiate().node))
        }
      >
        <Body text={Goods.goodsLook({ type: RewardType.HERO, id: heroId }).name} scale={2} top={-56} />
      </node>
    ))}
  </Row>
);

/**
 * Made once, because the frame below takes both nodes in and the pages come and go around them.
 */
const filter = <FilterView />;
/**
 * The left margin of 192 keeps the pages clear of the side tabs.
 */
const stage = <node fill left={192} />;

const PAGES: Record<string, () => Node> = {
  物品: goodsPage,
  // The popup is looked up when the tab is opened, not when this table is made.
  控件: () => controlsPage(filter.requireComponent(FilterPopup)),
  列表: listPage,
  立绘: figuresPage,
};

/**
 * Destroys the old page before the new one is built. Nothing is kept between visits: a filter
 * choice or scroll position starts afresh, even when the open tab is clicked again.
 */
function show(page: () => Node): void {
  stage.destroyChildren();
  fadeContent(stage.addChild(page()));
}

// The frame is added to the panel node directly and not through showPanel, so its back button has
// no panel to close and leaves for the dev index instead.
UIManager.uiPanelManager.panelNode.addChild(
  <FullFrame
    picture="Places/room-hangar"
    title="部件"
    onBack={() => location.assign('/dev')}
    head={<ResourceBar ref={(bar) => bar.refreshItemShow('MainUI', 1)} />}
    overlay={filter}
  >
    <Tabs side left={0} top={0}>
      {Object.entries(PAGES).map(([text, page]) => (
        <SideTab text={text} isChecked={page === goodsPage} onClick={() => show(page)} />
      ))}
    </Tabs>
    {stage}
  </FullFrame>,
);
// Fills the stage with the page whose tab starts out checked. The two have to name the same page.
show(goodsPage);
