/*
 * Lays out the buying page and ties it to AuctionBuyPart, which holds the state. Refs fill the
 * part's fields as the tree is built; clicks on tabs, searches from the form and turns of the page
 * bar go back to the part's methods. The part then fills the list, the hint for an empty result
 * and the page bar.
 */
import { component, Label, Layout, prefab, Sprite, type Props } from '@/engine';
import { ROWS_PER_PAGE, type AuctionGoodsRow } from '@/goods/auction/AuctionModel';
import { AuctionText } from '@/goods/auction/AuctionText';
import { BID_MARKS, ColumnTitles, HEADER_HEIGHT } from '@/goods/auction/lotViews';
import { OFFERED_TYPES, typeOption } from '@/goods/backpack/ChooseEquipView';
import { AuctionSearchType } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import type { FilterOption, FilterPopup } from '@/ui/controls';
import { Caption, Choice, EmptyHint, grid, palette, Row, Tabs, TopTab, Well, type Tab } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { AuctionBuyPart } from './AuctionBuyPart';
import { BUY_COLUMNS, BUY_ROW, buyPartItemPrefab } from './BuyPartItem';
import { PageBarView } from './PageBar';
import { SearchFormView } from './SearchForm';

/**
 * Also the height of the sub-type buttons and the top of the column titles, so the three move
 * together.
 */
const TABS_HEIGHT = 56;
/**
 * Starts below tabs and titles and holds exactly one page of rows, each with its gap: five rows of
 * 90 and 2 take 460.
 */
const LIST = { top: TABS_HEIGHT + HEADER_HEIGHT, height: ROWS_PER_PAGE * (BUY_ROW.height + BUY_ROW.gap) };

/**
 * A sub-type button with icon and words. The caller's props are spread last, so they win over the
 * defaults set here.
 */
function AuctionBtnItem({ option, ...props }: Props<Choice> & { option: FilterOption }) {
  // Icon and words are made before the button, because draw() has to reach these same two elements
  // whenever the checked look changes.
  const icon = <Sprite frame={option.frame} width={24} height={24} fit="contain" />;
  const words = <Caption text={option.text} />;
  const draw = (checked: boolean) => {
    words.requireComponent(Label).color = checked ? palette.light : palette.soft;
    icon.opacity = checked ? 255 : 150;
  };
  return (
    <Choice
      width={134}
      height={TABS_HEIGHT}
      with={component(Layout, { gap: 4, justify: 'center' })}
      sound={EffectType.click}
      onLook={draw}
      {...props}
    >
      <Well fill />
      {icon}
      {words}
    </Choice>
  );
}

/**
 * Explains a mark used in the rows. It takes its frame from the same BID_MARKS, so legend and rows
 * can't drift apart.
 */
const MarkLegend = ({ frame, text }: { frame: string; text: AuctionText }) => (
  <Row gap={4}>
    <Sprite frame={frame} width={28} height={28} fit="contain" />
    <Caption text={caption(text)} />
  </Row>
);

/**
 * Returns the node of a new page. The filter popup is the caller's and is only passed through to
 * the search form.
 */
export function BuyPartView({ filter }: { filter: FilterPopup }) {
  // Made inside the function because the layout needs this call's filter; each call builds its own
  // prefab and instantiates it once.
  const layout = prefab(AuctionBuyPart, (part) => {
    // Declared in here to reach the part. It takes a text key in place of the tab's finished text,
    // hence the Omit, and passes refs, the checked state and the arrow on to the tab.
    const Category = ({
      type,
      text,
      ...props
    }: Omit<Props<Tab>, 'text'> & { type: AuctionSearchType; text: AuctionText }) => (
      <TopTab text={caption(text)} onClick={() => part.onClickCategory(type)} {...props} />
    );
    // The starting look has to match the part's starting state: ALL is checked because searchType
    // begins as ALL, and the sub-types are hidden with the arrow down, just as onClickCategory()
    // leaves them when folded. The root starts inactive since the part asks for lots in
    // onEnable(), which should wait until the page is shown.
    return (
      <node fill active={false}>
        <SearchFormView
          ref={(form) => (part.form = form)}
          filter={filter}
          left={0}
          bottom={0}
          onSearch={() => part.search()}
        />
        <node left={grid.besideTabs} right={0} top={0} bottom={0}>
          <Tabs left={0} top={0}>
            <Category type={AuctionSearchType.ALL} text={AuctionText.AllGoods} isChecked />
            <Category type={AuctionSearchType.MY_BIDDER} text={AuctionText.MyBids} />
            <Category
              ref={(tab) => (part.equipTab = tab)}
              type={AuctionSearchType.EQUIP}
              text={AuctionText.Equipment}
              direction="down"
            />
            <Tabs ref={(group) => (part.subTypes = group)} name="SubTypes" active={false}>
              {OFFERED_TYPES.map((type) => (
                <AuctionBtnItem option={typeOption(type)} onClick={() => part.onClickSubType(type)} />
              ))}
            </Tabs>
            <Category type={AuctionSearchType.MATERIAL} text={AuctionText.Materials} />
            <Category type={AuctionSearchType.ITEM} text={AuctionText.Items} />
          </Tabs>
          <ColumnTitles columns={BUY_COLUMNS} top={TABS_HEIGHT} />
          <node left={0} right={0} {...LIST}>
            <ScrollList<AuctionGoodsRow>
              ref={(list) => (part.list = list)}
              name="Lots"
              row={buyPartItemPrefab}
              space={BUY_ROW.gap}
              fill
            />
            <EmptyHint
              ref={(hint) => (part.emptyPart = hint)}
              labelRef={(label) => (part.emptyLabel = label)}
              active={false}
            />
          </node>
          <node left={0} right={0} bottom={0} height={64}>
            <Row left={grid.gap} gap={grid.margin}>
              <MarkLegend frame={BID_MARKS.leading} text={AuctionText.Leading} />
              <MarkLegend frame={BID_MARKS.outbid} text={AuctionText.Outbid} />
            </Row>
            <PageBarView ref={(bar) => (part.pageBar = bar)} right={0} onTurn={(page) => part.turnTo(page)} />
          </node>
        </node>
      </node>
    );
  });
  return layout.instantiate().node;
}
