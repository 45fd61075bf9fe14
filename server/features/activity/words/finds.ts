import { BattleType } from '@/runtime/config/CommonEnum';
import { feature, GeneralError, integerArg, refuse, type Deed, type PlayerStep } from '@server/core';
import { SideDice } from '@server/features/people/SideDice';
import { allWords, isCollecting, receiveWord, requireCollecting, tellOfWord, wantedWords } from './words';

/** How often a deed brings a word. On a day of play that makes about thirty, and never more. */
const CHANCES: { [Kind in Deed['kind']]?: number } = {
  built: 0.8,
  researched: 0.8,
  genesOptimized: 0.5,
  tookPlanReward: 0.8,
  beatIntruder: 0.6,
  hunted: 0.6,
};
const FIGHT_CHANCES: { [Type in BattleType]?: number } = { [BattleType.DONGEON]: 0.6, [BattleType.PVP]: 0.6 };
const MOST_A_DAY = 30;

/** So often it is one that the task in hand still lacks. */
const WANTED_SHARE = 0.7;

const chanceOf = (deed: Deed): number =>
  (deed.kind === 'fought' ? FIGHT_CHANCES[deed.battleType] : CHANCES[deed.kind]) ?? 0;

/**
 * One that the task in hand lacks, or any. Thirty toasts a day would be a nuisance: they come with the first word of the
 * day, and with the last that the task lacked.
 */
function findOne(ctx: PlayerStep, dice: SideDice): void {
  const wanted = wantedWords(ctx);
  const id = dice.pick(wanted.length > 0 && dice.chance(WANTED_SHARE) ? wanted : allWords(ctx));
  const isFirst = ctx.player.words.today.found++ === 0;
  receiveWord(ctx, id);
  const completesTask = wanted.length > 0 && wantedWords(ctx).length === 0;
  if (isFirst || completesTask) tellOfWord(ctx, id);
}

export default feature({
  on: {
    deed(ctx, deed) {
      const chance = chanceOf(deed);
      if (chance === 0 || ctx.player.words.today.found >= MOST_A_DAY || !isCollecting(ctx)) return;
      const dice = new SideDice(ctx.step, 'words');
      // The first comes for certain, and tells of the activity.
      if (ctx.player.words.found === 0 || dice.chance(chance)) findOne(ctx, dice);
    },
  },
  commands: {
    word: {
      usage: '[id]',
      about: 'find a word: the one named, or whichever comes',
      run(ctx, id) {
        requireCollecting(ctx);
        if (!id) return findOne(ctx, new SideDice(ctx.step, 'words'));
        const word = ctx.tables.activityItemCfg[integerArg(id)] ?? refuse(GeneralError.NotFound);
        receiveWord(ctx, word.id);
        tellOfWord(ctx, word.id);
      },
    },
  },
});
