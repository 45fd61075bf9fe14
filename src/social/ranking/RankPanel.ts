/*
 * Shows one of three boards at a time, with the player's own row or a notice beneath it. Choosing
 * a tab sets the board's type, writes its captions and empties the list; the request then names
 * that type. The rows arrive later through `RankModel`, whose event leads to `refresh`, and only a
 * board of the chosen type is drawn.
 */
import type { Label, Node, ToggleGroup } from '@/engine';
import { RankType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { fadeContent } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import { RankingText } from './RankingText';
import type { RankListItem, RankRow } from './RankListItem';
import { LISTED_PLACES } from './rules/boards';

/** `id` is the index of a tab. */
type RankPanelData = { id: number } | undefined;

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.RankPanel]: RankPanelData;
  }
}

/** In the order of the tabs. */
export const BOARDS = [
  {
    type: RankType.ACTOR_LEVEL,
    name: RankingText.LevelBoard,
    headings: [UIText.Place, UIText.Commander, RankingText.ShipLevel, RankingText.ReachedAt],
    own: UIText.OwnPlace,
    tip: RankingText.AboutLevels,
  },
  {
    type: RankType.ACTOR_MILITARY_RANK,
    name: RankingText.ExploitBoard,
    headings: [UIText.Place, UIText.Commander, UIText.MilitaryRank, RankingText.Exploit],
    own: UIText.OwnPlace,
    tip: RankingText.AboutExploit,
  },
  {
    type: RankType.LEGION_LEVEL,
    name: RankingText.LegionBoard,
    headings: [UIText.Place, RankingText.LegionName, RankingText.LegionLevel, UIText.LegionLeader],
    own: RankingText.OwnLegion,
    tip: RankingText.AboutLegions,
  },
];

/** The best commanders and legions of the server, and the player's own place beneath them. */
export class RankPanel extends UIPanelBase<RankPanelData> {
  tabs!: ToggleGroup;
  headings: Label[] = [];
  list!: ShortScrollContent<RankRow>;
  ownLabel!: Label;
  tip!: Label;
  ownRow!: RankListItem;
  noInformation!: Node;

  protected override readonly refreshOn = [CustomEvents.RefreshRankListData];

  /**
   * Set by `showBoard`; `askServer` sends it and `refresh` compares with it.
   */
  private type = RankType.ACTOR_LEVEL;

  protected override onShow(data: RankPanelData): void {
    // Opened without data, the panel starts with the first tab.
    this.showBoard(data?.id ?? 0);
  }

  protected override askServer(): void {
    ModelMgr.RankModel.reqGetRankList({ value: this.type });
  }

  protected override refresh(): void {
    const { RankDatas, MyRankInfo } = ModelMgr.RankModel;
    const { type } = this;
    // The model holds whichever board came last, so a late reply for a tab already left, or a push
    // for another board, must not be drawn under these headings.
    if (RankDatas.type !== type) return;
    // A 101st row is the player's own and belongs beneath the list. The type is added because
    // `RankListItem` chooses its columns by it.
    this.list.fill(RankDatas.rankList.slice(0, LISTED_PLACES).map((row) => ({ ...row, type })));
    // After a refresh exactly one of the two is visible; while a board is awaited, neither is.
    this.ownRow.node.active = MyRankInfo !== undefined;
    this.noInformation.active = MyRankInfo === undefined;
    if (MyRankInfo) this.ownRow.setData({ ...MyRankInfo, type });
  }

  onBtnToggles(index: number): void {
    this.showBoard(index);
    // Has to follow `showBoard`, or the request would name the former tab's board.
    this.askServer();
  }

  private showBoard(index: number): void {
    const board = BOARDS[index];
    // An index without a board leaves the panel as it was.
    if (!board) return;
    this.type = board.type;
    this.tabs.selectedIndex = index;
    // Headings are matched by position, so each board needs one for every label, in column order.
    this.headings.forEach((label, column) => (label.text = caption(board.headings[column])));
    this.ownLabel.text = caption(board.own);
    this.tip.text = caption(board.tip);
    // The old rows go at once, so that they don't stand under the new headings until the reply
    // comes.
    this.list.fill([], { toTop: true });
    this.ownRow.node.active = this.noInformation.active = false;
    fadeContent(this.list.node);
  }
}
