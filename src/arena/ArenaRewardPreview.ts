/*
 * Shows what the ladder pays on two tabs, by place and by title, each with the player's own
 * standing and the full list. onShow and showTab choose the tab, and refresh draws all of it from
 * the model and the tables. placeRows and titleRows bring their data into the same RewardRow shape
 * and mark the player's own row, so a single list serves both tabs.
 */
import type { Label, Node, ToggleGroup } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import type { StarLevelShow } from '@/ui/controls';
import type { GoodsRow } from '@/ui/goods';
import { showPage } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import type { CountdownLabel } from '@/ui/time';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import type { RewardRow } from './ArenaRewardItem';
import { ArenaText } from './ArenaText';
import { bracketOf, dropOfBracket } from './rules/ladder';
import type { RankingRewardRow } from './tables';
import type { TitleBadge } from './TitleBadge';
import { fullTitleName, placeText, titleRow } from './titles';

/**
 * The values double as indexes of the toggle and of the pages given to showPage, so they have to
 * follow the order of rankNode and titleNode.
 */
export enum RewardTab {
  RankType = 0,
  AwardType = 1,
}

type Argument = { id: RewardTab } | undefined;

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.ArenaRewardPreview]: Argument;
  }
}

/**
 * A bracket from 1 to 1 reads "1", one from 4 to 10 reads "4~10".
 */
const placesOf = ({ startRanking: first, destinationRanking: last }: RankingRewardRow) =>
  first === last ? String(first) : `${first}~${last}`;

/** What the places pay at the end of a season, and what the titles pay. */
export class ArenaRewardPreview extends UIPanelBase<Argument> {
  tabs!: ToggleGroup;
  labPanelTitle!: Label;
  rankNode!: Node;
  rank!: Label;
  goodsList!: GoodsRow;
  time!: CountdownLabel;
  titleNode!: Node;
  badge!: TitleBadge;
  stars!: StarLevelShow;
  awardList!: ShortScrollContent<RewardRow>;
  private tab = RewardTab.RankType;
  /** The one whose list has been brought to the player's own row. */
  private scrolledTab: RewardTab | null = null;

  protected override onShow(argument: Argument): void {
    this.tab = argument?.id ?? RewardTab.RankType;
    this.tabs.selectedIndex = this.tab;
  }

  showTab(tab: RewardTab): void {
    this.tab = tab;
    this.refresh();
  }

  protected override refresh(): void {
    const isByPlace = this.tab === RewardTab.RankType;
    showPage([this.rankNode, this.titleNode], this.tab);
    this.labPanelTitle.text = caption(isByPlace ? ArenaText.PlaceRewards : ArenaText.TitleRewards);
    if (isByPlace) this.drawPlace();
    else this.drawTitle();
    const rows = isByPlace ? this.placeRows() : this.titleRows();
    this.awardList.fill(rows);
    // A redraw of the same tab stops here, so that new data does not move a list the player has
    // scrolled. Changing to the other tab and back scrolls again.
    if (this.tab === this.scrolledTab) return;
    this.scrolledTab = this.tab;
    this.awardList.showToTopIndex(rows.findIndex(({ isOwn }) => isOwn));
  }

  private drawPlace(): void {
    const { ArenaPlayerInfo: info, ArenaCurRankInfo: season } = ModelMgr.ArenaModel;
    const { tables } = ResTableMgr;
    this.rank.text = placeText(info);
    // placeRows finds the own row through the same two functions, so the goods here match the
    // marked row.
    this.goodsList.showDrop(dropOfBracket(tables, bracketOf(tables, info)));
    this.time.countTo(season.endTime);
  }

  private drawTitle(): void {
    const { titleId, star } = ModelMgr.ArenaModel.ArenaPlayerInfo;
    const row = titleRow(titleId);
    if (!row) return;
    this.badge.show(row);
    this.stars.dealStarShow(row.nextTitleStar, star, true);
  }

  private placeRows(): RewardRow[] {
    const { tables } = ResTableMgr;
    const own = bracketOf(tables, ModelMgr.ArenaModel.ArenaPlayerInfo);
    // The extra last row is for players outside the brackets. With three config rows, indexes 0 to
    // 2 are places and 3 is the unlisted one, and bracketOf and dropOfBracket have to count the
    // same way.
    const titles = [...ResTableMgr.rows(ResTableNames.rankingRewardCfg).map(placesOf), caption(UIText.NotListed)];
    return titles.map((title, bracket) => ({ title, dropId: dropOfBracket(tables, bracket), isOwn: bracket === own }));
  }

  /** The highest first. */
  private titleRows(): RewardRow[] {
    const { ArenaAwardInCfg, ArenaPlayerInfo: info } = ModelMgr.ArenaModel;
    // Relies on the rows being sorted by rising titleId. With rewarded titles 2, 5 and 8 and a
    // player at 6, the own row is 5, while 2 and 5 are both marked as reached.
    const own = ArenaAwardInCfg.findLast(({ titleId }) => titleId <= info.titleId);
    // toReversed copies the array, so the model's order stays, and the row objects remain the same
    // ones, which the comparison with own needs.
    return ArenaAwardInCfg.toReversed().map((row) => ({
      title: fullTitleName(row),
      dropId: row.titleReward,
      isOwn: row === own,
      titleRow: row,
      isGet: row.titleId <= info.titleId,
    }));
  }
}
