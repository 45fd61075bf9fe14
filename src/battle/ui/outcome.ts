import { BattleText } from '@/battle/BattleText';
import type { BattleReport, CampInfo } from '@/battle/messages';
import { uidOf } from '@/battle/rules/teams';
import type { TeamBattleReport, TeamCampInfo } from '@/battle/team/messages';
import { BattleCamp, WinLevel } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { Tone } from '@/ui/kit';

/** How a battle ended for the player. `flag` and `word` are big pictures. */
export interface Outcome {
  isVictory: boolean;
  title: BattleText;
  tone: Tone;
  flag: string;
  word: string;
  sound: EffectType;
}

const pictures = (flag: string, word: string) => ({
  flag: `BigTexture_ui_CommandRoom_bg_${flag}`,
  word: `BigTexture_ui_CommandRoom_bg_${word}`,
});

const VICTORY: Outcome = {
  isVictory: true,
  title: BattleText.Victory,
  tone: 'warm',
  sound: EffectType.battle_win,
  ...pictures('shengli', 'wenzi01'),
};

const DEFEAT: Outcome = {
  isVictory: false,
  title: BattleText.Defeat,
  tone: 'alert',
  sound: EffectType.battle_lose,
  ...pictures('shibai', 'wenzi02'),
};

const DRAW: Outcome = {
  isVictory: false,
  title: BattleText.Draw,
  tone: 'glow',
  sound: EffectType.battle_draw,
  ...pictures('pingju', 'wenzi03'),
};

const OUTCOMES: Partial<Record<WinLevel, { left: Outcome; right: Outcome }>> = {
  [WinLevel.LEFT_VICTORY]: { left: VICTORY, right: DEFEAT },
  [WinLevel.LEFT_FAIL]: { left: DEFEAT, right: VICTORY },
  [WinLevel.DRAW]: { left: DRAW, right: DRAW },
};

const membersOf = (camp: CampInfo | TeamCampInfo) => ('battleMembers' in camp ? camp.battleMembers : [camp]);

/** The right camp where the player fought there, else the left. */
export function ownCampOf(report: BattleReport | TeamBattleReport): BattleCamp {
  // A member who has left his queue is found only in his camp's results.
  const fought = 'campResults' in report ? Object.keys(report.campResults[1].memberKills).map(Number) : [];
  const uids = [...membersOf(report.campInfos[1]).map(uidOf), ...fought];
  return uids.some((uid) => ModelMgr.PlayerModel.isMe(uid)) ? BattleCamp.RIGHT : BattleCamp.LEFT;
}

/** Told from the player's own camp. A record may have no result. */
export function outcomeOf(report: BattleReport | TeamBattleReport): Outcome | undefined {
  return OUTCOMES[report.result]?.[ownCampOf(report) === BattleCamp.RIGHT ? 'right' : 'left'];
}
