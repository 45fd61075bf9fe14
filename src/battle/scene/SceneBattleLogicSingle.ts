/*
 * Gives the common battle logic the managers of a battle between two camps, and access to the live
 * action lists, which shrink during playback.
 */
import type { ActionRecord, RoundInfo, SentBattle } from '@/battle/messages';
import { ActionMgr } from '@/battle/single/ActionMgr';
import { Filming } from '@/battle/single/Filming';
import { PlayerMgr } from '@/battle/single/PlayerMgr';
import { SceneBattleLogicBase } from './SceneBattleLogicBase';

export class SceneBattleLogicSingle extends SceneBattleLogicBase<SentBattle> {
  /**
   * Created before the managers, but outside the pool, so the lifecycle hooks do not reach it from
   * here.
   */
  readonly filming: Filming = new Filming(this);
  private readonly playerMgr: PlayerMgr = new PlayerMgr(this);
  private readonly actionMgr: ActionMgr = new ActionMgr(this);
  /**
   * Players are initialised and updated before the actions.
   */
  protected readonly MgrPool = [this.playerMgr, this.actionMgr, this.getEffectPoolMgr()];

  getBeforeList(): ActionRecord[] {
    return this.getBattleData().battleReport.beforeList;
  }

  getRoundList(): RoundInfo[] {
    return this.getBattleData().battleReport.roundList;
  }

  getPlayerMgr(): PlayerMgr {
    return this.playerMgr;
  }

  getActionMgr(): ActionMgr {
    return this.actionMgr;
  }
}
