/*
 * Keeps one ranking board, the one received last, and asks the server for others. Replies and
 * pushes take the same path: omitted fields are filled in, the stored board is replaced as a
 * whole, and `RefreshRankListData` goes out. Since a push may bring a different board from the one
 * requested, readers have to compare the type before they use the rows.
 */
import type { PlayerBrief } from '@/player/messages';
import { LegionPositionType, RankType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { IModel } from '@/runtime/Models';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { onRoute } from '@/runtime/wiring';
import type { RankInfo, RankListData, SentBoard, SentRow } from './messages';
import { LISTED_PLACES } from './rules/boards';

declare module '@/runtime/Models' {
  interface Models {
    RankModel: RankModel;
  }
}

/** What a row tells of its commander, where the server has not sent his card. */
const briefOf = ({ uid, legionCode, param1, param2 }: RankInfo, board: RankType): PlayerBrief => ({
  uid,
  name: param1,
  level: board === RankType.ACTOR_LEVEL ? param2 : 0,
  headId: 0,
  militaryRank: board === RankType.ACTOR_MILITARY_RANK ? param2 : 0,
  legionId: 0,
  legionName: '',
  legionCodeName: legionCode,
  legionPosition: LegionPositionType.NONE,
});

function wholeRow(sent: SentRow, board: RankType): RankInfo {
  const row = { uid: 0, legionCode: '', badgeId: 0, ...sent };
  // The made-up card stands before the spread, so a card that the server did send wins. Legion
  // rows get none.
  return board === RankType.LEGION_LEVEL ? row : { basicInfo: briefOf(row, board), ...row };
}

const wholeBoard = ({ rankList = [], ...board }: SentBoard): RankListData => ({
  ...board,
  rankList: rankList.map((row) => wholeRow(row, board.type)),
});

/** The board that the server has sent last. */
export class RankModel implements IModel {
  readonly wiring = [RoutoType.GetRankList, RoutoType.PushRankingUpdate].map((route) =>
    onRoute(route, (board) => void (this.board = wholeBoard(board)), CustomEvents.RefreshRankListData),
  );

  private board: RankListData = { type: RankType.ARENA_CHALLENGE, rankList: [], myRank: 0 };

  get RankDatas(): Readonly<RankListData> {
    return this.board;
  }

  /** An unranked player has a row only where one follows the listed ones. */
  get MyRankInfo(): RankInfo | undefined {
    const { rankList, myRank } = this.board;
    // With 101 rows this gives the one at index 100; with 30 rows the slice is empty and the
    // result is undefined.
    if (myRank === 0) return rankList.slice(LISTED_PLACES).at(-1);
    // Relies on the rows being in order of place without gaps: place 7 is at index 6. A player at
    // place 150 is the last row.
    return myRank <= LISTED_PLACES ? rankList[myRank - 1] : rankList.at(-1);
  }

  reqGetRankList(body: { value: RankType }): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetRankList, body);
  }
}
