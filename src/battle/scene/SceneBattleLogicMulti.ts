/*
 * Adds to the common battle logic what a team battle needs: lasting copies of both camps, and the
 * managers for players and duels. The copies are made before the managers, which receive this
 * object in their constructors.
 */
import { uidOf } from '@/battle/rules/teams';
import type { BattleInfo, BattleMember, TeamBattleRecord, TeamCampInfo } from '@/battle/team/messages';
import { MultiBattleMgr } from '@/battle/team/MultiBattleMgr';
import { MultiPlayerMgr } from '@/battle/team/MultiPlayerMgr';
import { SceneBattleLogicBase } from './SceneBattleLogicBase';

export class SceneBattleLogicMulti extends SceneBattleLogicBase<TeamBattleRecord> {
  /** The live record's camps are the queues, which run empty. These keep every member, and his troops from duel to duel. */
  private readonly camps = structuredClone(this.getBattleData().battleReport.campInfos);
  private readonly multiPlayerMgr: MultiPlayerMgr = new MultiPlayerMgr(this);
  private readonly multiBattleMgr: MultiBattleMgr = new MultiBattleMgr(this);
  /**
   * The order of every hook: players first, then duels, then the effect pool.
   */
  protected readonly MgrPool = [this.multiPlayerMgr, this.multiBattleMgr, this.getEffectPoolMgr()];

  getTotalLeftCampInfos(): TeamCampInfo {
    return this.camps[0];
  }

  getTotalRightCampInfos(): TeamCampInfo {
    return this.camps[1];
  }

  getBattleMemberByUid(uid: number, isLeft: boolean): BattleMember | undefined {
    // Searches the lasting camps, so a member who has left the live queue is still found. A uid
    // from the other side gives undefined.
    return this.camps[isLeft ? 0 : 1].battleMembers.find((member) => uidOf(member) === uid);
  }

  getBattleInfos(): BattleInfo[] {
    return this.getBattleData().battleReport.battles;
  }

  getMultiPlayerMgr(): MultiPlayerMgr {
    return this.multiPlayerMgr;
  }

  getMultiBattleMgr(): MultiBattleMgr {
    return this.multiBattleMgr;
  }
}
