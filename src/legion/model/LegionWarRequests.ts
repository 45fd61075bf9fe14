/*
 * Carries the traffic of the legions' wars between the screens and the server, and keeps no state
 * of its own. A method only sends its route and returns nothing. The answer comes in through the
 * wires of LEGION_WAR_NEWS, which raise a client event for the listening screens, show a tip or
 * start a battle. A screen that wants the outcome must therefore listen for the event.
 */
import { OutBattleSkillType, type LegionWarType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ask, askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { showTip } from '@/runtime/text';
import { nothing, onRoute, passOn, type Wire } from '@/runtime/wiring';
import { playWarBattle } from '@/ui/war/playWarBattle';
import { UIText } from '@/ui/UIText';
import type { LegionWarInfo } from '@/war/messages';

/**
 * Wired with `nothing` as their handler, where PASSED_ON uses `passOn`. Each name indexes both
 * RoutoType and CustomEvents, so it must exist in both.
 */
const SIGNALS = ['LegionWarCreateWar', 'LegionWarJoinWar', 'LegionWarExitWar', 'LegionWarBeKicked'] as const;

const PASSED_ON = [
  'LegionWarGetLegionWarList',
  'LegionWarGetLegionWarPreview',
  'LegionWarKickWar',
  'OutBattleSkillLevelUp',
] as const;

/** The model keeps nothing of a war: what comes is for the screens that asked. */
export const LEGION_WAR_NEWS: readonly Wire[] = [
  ...SIGNALS.map((name) => onRoute(RoutoType[name], nothing, CustomEvents[name])),
  ...PASSED_ON.map((name) => onRoute(RoutoType[name], passOn, CustomEvents[name])),
  onRoute(RoutoType.LegionWarCreateWar, () => showTip(UIText.WarDeclared)),
  onRoute(RoutoType.PushLegionWarInfo, passOn, CustomEvents.LegionWarInfoRefreshed),
  onRoute(RoutoType.LegionBattle, playWarBattle),
];

/** What the screens of the legions' wars can ask of the server. */
export abstract class LegionWarRequests {
  onReqMsgLegionWarCreateWar(warType: LegionWarType, typeValue: LegionWarInfo['typeValue']): void {
    askOnce(RoutoType.LegionWarCreateWar, { warType, typeValue });
  }

  onReqMsgLegionWarGetLegionWarList(): void {
    ask(RoutoType.LegionWarGetLegionWarList, undefined);
  }

  onReqMsgLegionWarJoinWar(legionWarId: number): void {
    askOnce(RoutoType.LegionWarJoinWar, { value: legionWarId });
  }

  onReqMsgLegionWarExitWar(legionWarId: number): void {
    askOnce(RoutoType.LegionWarExitWar, { value: legionWarId });
  }

  onReqMsgLegionWarKickWar(uid: number): void {
    askOnce(RoutoType.LegionWarKickWar, { value: uid });
  }

  onReqMsgLegionWarGetLegionWarPreview(legionWarId: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.LegionWarGetLegionWarPreview, { value: legionWarId });
  }

  /** In camp wars too. */
  onReqOutBattleSkillLevelUp(skillId: number, type: OutBattleSkillType, warId: number): void {
    // The key tells the server which kind of war the id belongs to: CAMP_WAR_ACTOR with warId 7
    // gives { campWarId: 7 }, any other type gives { legionWarId: 7 }.
    const typeValue = type === OutBattleSkillType.CAMP_WAR_ACTOR ? { campWarId: warId } : { legionWarId: warId };
    askOnce(RoutoType.OutBattleSkillLevelUp, { skillId, typeValue });
  }

  /**
   * No event follows the answer: its wire hands it to playWarBattle.
   */
  reqLegionBattle(): void {
    NetworkMgr.SendSocketMsg(RoutoType.LegionBattle);
  }
}
