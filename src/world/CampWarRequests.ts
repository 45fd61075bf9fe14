/*
 * Sends the player's requests about wars for posts and turns the server's messages about them into
 * events, sounds and tips. `WorldModel` extends the class and spreads `MAP_WAR_NEWS` into its own
 * wiring, so requests and answers meet in that one model. An answer is not a return value: the
 * methods give nothing back, and a screen has to listen for the event that bears the route's name.
 */
import type { CampWarType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ask, askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { showTip } from '@/runtime/text';
import { nothing, onMessage, onRoute, passOn, type Wire } from '@/runtime/wiring';
import { UIText } from '@/ui/UIText';
import { playWarBattle } from '@/ui/war/playWarBattle';

/**
 * Each name here has to exist in both `RoutoType` and `CustomEvents`, since it indexes the two
 * alike. These events go out through `nothing`, those of `PASSED_ON` through `passOn`.
 */
const SIGNALS = ['PostWarJoinWar', 'PostWarExitWar'] as const;
const PASSED_ON = ['PostWarCreateWar', 'PostWarGetWarList', 'PostWarGetCampWarPreview'] as const;
/** They count whatever their status. */
const CALLED_OFF = ['CloseLodeWarBattle', 'CloseCampWarBattle'] as const;

/** The model keeps nothing of a war: what comes is for the screens that asked. */
export const MAP_WAR_NEWS: readonly Wire[] = [
  soundOnRoute(RoutoType.PostWarCreateWar, { accepted: EffectType.success_tip, refused: EffectType.fail_tip }),
  onRoute(RoutoType.PostWarCreateWar, () => showTip(UIText.WarDeclared)),
  ...SIGNALS.map((name) => onRoute(RoutoType[name], nothing, CustomEvents[name])),
  ...PASSED_ON.map((name) => onRoute(RoutoType[name], passOn, CustomEvents[name])),
  ...CALLED_OFF.map((name) => onMessage(RoutoType[name], () => EventMgr.emit(CustomEvents[name]))),
  onRoute(RoutoType.WorldPushLodeBattleReport, playWarBattle),
  onRoute(RoutoType.PostWarPushLigaturesBattleReport, playWarBattle),
];

/** What the screens of the wars for posts can ask of the server. */
export abstract class CampWarRequests {
  /**
   * Goes through `askOnce`, so a double tap on the button that declares the war sends one request.
   */
  onReqMsgPostWarCreateWar(warType: CampWarType, ligaturesId: number): void {
    askOnce(RoutoType.PostWarCreateWar, { warType, typeValue: { ligaturesId } });
  }

  /** Post 0 asks for the wars of all posts. */
  onReqMsgPostWarGetWarList(warType: CampWarType, ligaturesId: number): void {
    ask(RoutoType.PostWarGetWarList, { warType, typeValue: { ligaturesId } });
  }

  onReqMsgPostWarJoinWar(campWarId: number): void {
    askOnce(RoutoType.PostWarJoinWar, { value: campWarId });
  }

  onReqMsgPostWarExitWar(campWarId: number): void {
    askOnce(RoutoType.PostWarExitWar, { value: campWarId });
  }

  onReqMsgPostWarGetCampWarPreview(campWarId: number): void {
    // Sent directly, without the `ask` helpers that the other requests here use.
    NetworkMgr.SendSocketMsg(RoutoType.PostWarGetCampWarPreview, { value: campWarId });
  }
}
