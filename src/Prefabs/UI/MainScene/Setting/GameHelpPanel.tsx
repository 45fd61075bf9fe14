/*
 * Lays out the help popup: a search box over a topic tree on the left and the chosen text on the
 * right. The tree and the search results take the same box, with the results hidden at first, so
 * the panel swaps them when a search starts or is cleared. A choice in either list goes to
 * panel.onClickItem, and the text appears in contentList, whose row heights are worked out here.
 */
import { prefab } from '@/engine';
import { GameHelpPanel } from '@/login/settings/help/GameHelpPanel';
import { helpFirBtnItem, helpSecBtnItem, helpThrBtnItem } from '@/login/settings/help/HelpBtnItem';
import { helpInfoThrTitleItem } from '@/login/settings/help/HelpEntryItem';
import { HelpContentItemType, type HelpRow } from '@/login/settings/help/helpRows';
import { helpInfoSubTitleItem, helpInfoTitleItem, TITLE_HEIGHTS } from '@/login/settings/help/HelpTitleItem';
import { SettingText } from '@/login/settings/SettingText';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { EmptyHint, grid, HoverFrame, Input, RichBody, SignButton, Well } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

/**
 * The search line is cut from the same width: the input takes 272 - 64 = 208 and the key's well
 * begins at 272 - 62 = 210, which leaves a gap of 2.
 */
const SIDE = { left: grid.padding, width: 272, top: 168, bottom: grid.padding };
const MAX_WORD_LENGTH = 12;

/**
 * The row type doubles as the index into the row arrays below. The order of the prefabs in the
 * tree and in the content list must therefore follow the values of HelpContentItemType.
 */
const kindOf = ({ type }: HelpRow) => type;

export default prefab(GameHelpPanel, (panel) => {
  // Shared by the tree and the search results, so both reach the panel by the same path.
  const onChoose = (row: HelpRow) => panel.onClickItem(row);
  // This entry is never shown; it exists to measure texts for sizeOf. It is still placed in the
  // tree, beside the list whose rows it measures.
  const spareEntry = helpInfoThrTitleItem.instantiate();
  spareEntry.node.active = false;
  // Rows of type ThiTab vary in height with their content and are measured on the spare entry.
  // Other types have a fixed height, looked up by type, so a new title type needs an entry in
  // TITLE_HEIGHTS.
  const sizeOf = (row: HelpRow) =>
    row.type === HelpContentItemType.ThiTab ? spareEntry.heightFor(row) : TITLE_HEIGHTS[row.type];

  // The search and clear keys lie in the same well and only the search key starts active, so the
  // panel has to show one and hide the other. Pressing the search key and submitting the input
  // both end in btnSerch.
  return (
    <HoverFrame width={960} height={660} title={caption(SettingText.Help)} onClose={() => panel.close()}>
      <Input
        ref={(box) => (panel.searchBox = box)}
        name="SearchBox"
        placeholder={caption(SettingText.Search)}
        maxLength={MAX_WORD_LENGTH}
        left={SIDE.left}
        top={96}
        width={SIDE.width - 64}
        onChange={() => panel.onInputEventChange()}
        onSubmit={() => panel.btnSerch()}
      />
      <Well left={SIDE.left + SIDE.width - 62} top={96} width={62} height={56}>
        <SignButton
          ref={({ node }) => (panel.searchKey = node)}
          name="BtnSearch"
          sign="search"
          sound={EffectType.None}
          onClick={() => panel.btnSerch()}
        />
        <SignButton
          ref={({ node }) => (panel.clearKey = node)}
          name="BtnClear"
          sign="close"
          active={false}
          onClick={() => panel.btnCanelSer()}
        />
      </Well>
      <ScrollList
        ref={(list) => (panel.tree = list)}
        name="HelpTree"
        row={[helpFirBtnItem, helpSecBtnItem, helpThrBtnItem].map((button) => button.with({ onChoose }))}
        kindOf={kindOf}
        space={2}
        {...SIDE}
      />
      <node ref={(view) => (panel.searchView = view)} active={false} {...SIDE}>
        <RichBody
          ref={(line) => (panel.resultLine = line)}
          tone="soft"
          size={20}
          align="left"
          left={0}
          right={0}
          top={-8}
          height={52}
        />
        <ScrollList
          ref={(list) => (panel.serchList = list)}
          name="HelpResults"
          row={helpThrBtnItem.with({ onChoose })}
          space={2}
          fill
          top={52}
        />
        <EmptyHint ref={(hint) => (panel.noResults = hint)} text={caption(SettingText.TryAnotherWord)} />
      </node>
      <Well right={grid.padding} width={608} top={96} bottom={grid.padding}>
        <ScrollList
          ref={(list) => (panel.contentList = list)}
          name="HelpContent"
          row={[helpInfoTitleItem, helpInfoSubTitleItem, helpInfoThrTitleItem]}
          kindOf={kindOf}
          sizeOf={sizeOf}
          needShowNum={4}
          behind={grid.gap}
          fill
        />
        {spareEntry.node}
      </Well>
    </HoverFrame>
  );
});
