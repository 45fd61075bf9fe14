import { trustMarkup, type EditBox, type Node, type RichText } from '@/engine';
import { SettingText } from '@/login/settings/SettingText';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { colored, fillMarkup, richCaption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import {
  contentRows,
  HelpContentItemType,
  rowOf,
  searchHelp,
  treeRows,
  type HelpRow,
  type HelpSelection,
} from './helpRows';
import { placesOf, type HelpPlace } from './helpTree';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.GameHelpPanel]: HelpPlace | undefined;
  }
}

const RESULT_COLORS = { some: '#ffffff', none: '#fe3a51', word: '#f5e531' };

const { FirTab, SecTab, ThiTab } = HelpContentItemType;

const isChosenEntry = ({ type, selected }: HelpRow) => type === ThiTab && selected;

/** The tree or the search results on the left, the content of one major class on the right. */
export class GameHelpPanel extends UIPanelBase<HelpPlace | undefined> {
  tree!: ShortScrollContent<HelpRow>;
  contentList!: ShortScrollContent<HelpRow>;
  searchBox!: EditBox;
  searchKey!: Node;
  clearKey!: Node;
  searchView!: Node;
  resultLine!: RichText;
  serchList!: ShortScrollContent<HelpRow>;
  noResults!: Node;
  protected override readonly wiring = [onEvent(CustomEvents.GotoCliskText, (id) => this.followLink(id))];
  private places: HelpPlace[] = [];
  private matches: HelpPlace[] = [];
  private selection: HelpSelection = { firIndex: null, secIndex: null, thrIndex: null };

  protected override onShow(target?: HelpPlace): void {
    this.places = placesOf(ModelMgr.SettingModel.HelpInfos);
    // A jump to entry 0 only unfolds its subclass.
    if (target) this.selection = { ...target, thrIndex: target.thrIndex || null };
    this.showSelection();
    this.scrollTree();
  }

  onClickItem({ type, id, selected }: HelpRow): void {
    const unfolded = selected ? null : id;
    if (type === FirTab) this.unfold(unfolded, null);
    else if (type === SecTab) this.unfold(this.selection.firIndex, unfolded);
    else if (!selected) this.chooseThrTitleId(id);
  }

  /** A link or a search result may name an entry of any class, so the classes follow the entry. */
  chooseThrTitleId(id: number): void {
    const place = this.places.find(({ thrIndex }) => thrIndex === id);
    if (!place) return;
    this.selection = place;
    this.showSelection();
    playClick();
  }

  btnSerch(): void {
    const word = this.searchBox.text.trim();
    if (!word) return this.btnCanelSer();
    this.matches = searchHelp(this.places, word);
    this.showSearch(true);
    this.serchList.fill(this.resultRows, { toTop: true });
    const count = this.matches.length;
    this.noResults.active = count === 0;
    this.resultLine.text = fillMarkup(
      richCaption(SettingText.SearchResult),
      trustMarkup(`<color=${count > 0 ? RESULT_COLORS.some : RESULT_COLORS.none}>${count}`),
      trustMarkup(`</color>${colored(word, RESULT_COLORS.word)}`),
    );
    playClick();
  }

  btnCanelSer(): void {
    this.searchBox.text = '';
    this.showSearch(false);
    this.scrollTree();
  }

  /** The word is no longer the one that was searched. */
  onInputEventChange(): void {
    this.offerClearing(false);
  }

  private followLink(id: string): void {
    this.chooseThrTitleId(parseInt(id, 10));
    this.scrollTree();
  }

  /** Brings a selection that was not made in the tree into its sight. */
  private scrollTree(): void {
    this.tree.showToIndex(this.deepestSelected);
  }

  private get deepestSelected(): number {
    return this.tree.getDataList().findLastIndex(({ data }) => data.selected);
  }

  private get resultRows(): HelpRow[] {
    return this.matches.map((place) => rowOf(ThiTab, place, this.selection));
  }

  /** The tree makes room for what unfolds; the content stays as it is until an entry is chosen. */
  private unfold(firIndex: number | null, secIndex: number | null): void {
    this.selection = { firIndex, secIndex, thrIndex: null };
    this.tree.fill(treeRows(this.places, this.selection));
    this.tree.showToTopIndex(this.deepestSelected);
    playClick();
  }

  private showSelection(): void {
    const { places, selection } = this;
    this.tree.fill(treeRows(places, selection));
    this.serchList.fill(this.resultRows);

    const content = contentRows(places, selection, selection.firIndex ?? places[0]?.firIndex);
    this.contentList.fill(content);
    this.contentList.showToTopIndex(content.findIndex(isChosenEntry));
  }

  private showSearch(shown: boolean): void {
    this.searchView.active = shown;
    this.tree.node.active = !shown;
    this.offerClearing(shown);
  }

  private offerClearing(offered: boolean): void {
    this.clearKey.active = offered;
    this.searchKey.active = !offered;
  }
}

function playClick(): void {
  SoundManager.playEffectByID(EffectType.click);
}
