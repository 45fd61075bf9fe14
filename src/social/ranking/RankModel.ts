import { RankType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { IModel } from '@/runtime/Models';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { onRoute } from '@/runtime/wiring';
import type { RankInfo, RankListData } from './messages';
import { LISTED_PLACES } from './rules/boards';

declare module '@/runtime/Models' {
  interface Models {
    RankModel: RankModel;
  }
}

/** The board that the server has sent last. */
export class RankModel implements IModel {
  readonly wiring = [RoutoType.GetRankList, RoutoType.PushRankingUpdate].map((route) =>
    onRoute(route, (board) => void (this.board = board), CustomEvents.RefreshRankListData),
  );

  private board: RankListData = { type: RankType.ARENA_CHALLENGE, rankList: [], myRank: 0 };

  get RankDatas(): Readonly<RankListData> {
    return this.board;
  }

  /** An unranked player has a row only where one follows the listed ones. */
  get MyRankInfo(): RankInfo | undefined {
    const { rankList, myRank } = this.board;
    if (myRank === 0) return rankList.slice(LISTED_PLACES).at(-1);
    return myRank <= LISTED_PLACES ? rankList[myRank - 1] : rankList.at(-1);
  }

  reqGetRankList(body: { value: RankType }): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetRankList, body);
  }
}
