import type { StrategyPassRow } from '@/player/tables';
import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import { PassExpChangeReasonType, type RedDotType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { oneTo } from '@/runtime/rules/lists';
import { passPrice } from '@/strategy/rules/passPrice';
import { feature, handle, integerArg, noBody, refuse, valueBody, type PlayerStep } from '@server/core';
import { takePrice } from '@server/features/player/goods';
import { PlayerError } from '@server/features/player/PlayerError';
import { refreshProps } from '@server/features/player/props';
import { setRedDot } from '@server/features/player/redDots';
import { emptyBoxes, holdsLevel, openBoxes, type Box } from './boxes';
import { StrategyError } from './StrategyError';
import { episodes } from './storyline';

declare module '@server/core/registries' {
  interface Player {
    /** The pass levels, less 1, whose back rewards were taken. */
    redDotHide: number[];
  }
  interface Deeds {
    rosePassLevel: { passLevel: PassCheckLevel };
  }
}

const rowOf = ({ tables }: PlayerStep, level: number): StrategyPassRow | undefined => tables.strategyPassCfg[level];

/** The red dot that tells of a level's back rewards. */
const dotOf = (level: number): RedDotType => level - 1;

/** The open boxes that still hold what this level brings. */
const boxesBehind = (ctx: PlayerStep, level: number): Box[] =>
  episodes(ctx.step)
    .flatMap((episode) => openBoxes(ctx, episode))
    .filter((box) => holdsLevel(ctx, box, level));

/** The client draws its pass anew on the change, so what earlier boxes hold for a new level is told before. */
function setPass(ctx: PlayerStep, reason: PassExpChangeReasonType, passLevel: PassCheckLevel, passExp: number): void {
  const { basicInfo } = ctx.player;
  const newLevels = oneTo(passLevel).slice(basicInfo.passLevel);
  for (const level of newLevels) {
    const count = boxesBehind(ctx, level).length;
    if (count > 0) setRedDot(ctx, dotOf(level), count);
  }
  Object.assign(basicInfo, { passLevel, passExp });
  ctx.push(RoutoType.PushPassLevelChange, { reason, passLevel, passExp });
  if (newLevels.length === 0) return;
  refreshProps(ctx);
  ctx.emit('deed', { kind: 'rosePassLevel', passLevel });
}

/** A full bar raises the level and keeps the rest; the highest level has no bar. */
export function earnPassExp(ctx: PlayerStep, amount: number): void {
  const { strategyPassCfg } = ctx.tables;
  let { passLevel, passExp } = ctx.player.basicInfo;
  passExp += amount;
  for (let row = strategyPassCfg[passLevel]; row && strategyPassCfg[passLevel + 1]; row = strategyPassCfg[passLevel]) {
    if (passExp < row.passExp) break;
    passExp -= row.passExp;
    passLevel++;
  }
  setPass(ctx, PassExpChangeReasonType.EVENT_REWARD, passLevel, strategyPassCfg[passLevel + 1] ? passExp : 0);
}

export default feature({
  defaults: () => ({ redDotHide: [] }),
  loginData: ({ player }) => ({ redDotHide: player.redDotHide }),
  bonuses: (ctx) => rowOf(ctx, ctx.player.basicInfo.passLevel)?.property ?? [],
  routes: [
    handle(RoutoType.UpgradePassLevel, noBody, (ctx) => {
      const { passLevel, passExp } = ctx.player.basicInfo;
      const next = rowOf(ctx, passLevel + 1) ?? refuse(PlayerError.PassAtTop);
      const expMax = rowOf(ctx, passLevel)?.passExp ?? 0;
      const price = paresGameGoods(next.cost).map((goods) => ({
        ...goods,
        num: passPrice(goods.num, passExp, expMax),
      }));
      takePrice(ctx, price);
      setPass(ctx, PassExpChangeReasonType.BUY, next.id, 0);
    }),
    handle(RoutoType.GetUnReceivePassLevelReward, valueBody, (ctx, { value: level }) => {
      const { redDotHide, basicInfo } = ctx.player;
      const dot = dotOf(level);
      if (level <= PassCheckLevel.None || level > basicInfo.passLevel || redDotHide.includes(dot))
        refuse(StrategyError.NothingToTake);
      // Also what the lower levels hold there: the screen counts a box as empty once its highest level is paid.
      emptyBoxes(ctx, boxesBehind(ctx, level), level);
      redDotHide.push(dot);
      setRedDot(ctx, dot, 0);
    }),
  ],
  commands: {
    passexp: {
      usage: '<amount>',
      about: 'earn experience for the strategy pass',
      run: (ctx, amount) => earnPassExp(ctx, integerArg(amount)),
    },
  },
});
