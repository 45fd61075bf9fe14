import { BattleText } from '@/battle/BattleText';
import type { BattleReport } from '@/battle/messages';
import { ActorKey, WinLevel } from '@/runtime/config/CommonEnum';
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

/** Told from the right camp where the player fought there, else from the left. A record may have no result. */
export function outcomeOf({ result, campInfos }: BattleReport): Outcome | undefined {
  const foughtOnTheRight = ModelMgr.PlayerModel.isMe(campInfos[1].actorInfoMap[ActorKey.UID]);
  return OUTCOMES[result]?.[foughtOnTheRight ? 'right' : 'left'];
}
