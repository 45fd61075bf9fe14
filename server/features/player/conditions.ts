import { UnlockConditionType } from '@/runtime/config/CommonEnum';
import type { Some } from '@/runtime/rules/records';
import { feature, type PlayerStep } from '@server/core';

/** Gets the two parameters of an `unlockCfg` row. */
type Judge = (ctx: PlayerStep, first: number, second: number) => boolean;

declare module '@server/core/feature' {
  interface Feature {
    /** The kinds of `unlockCfg` conditions that it judges. It emits `progressed` when one may have come true. */
    conditions?: Some<UnlockConditionType, Judge>;
  }
}

declare module '@server/core/registries' {
  interface Happenings {
    progressed: undefined;
  }
}

/** Whether all these conditions hold. One of a kind that no feature judges does not. */
export const meets = (ctx: PlayerStep, unlockIds: readonly number[]): boolean =>
  unlockIds.every((unlockId) => {
    const row = ctx.tables.unlockCfg[unlockId];
    if (!row) return false;
    const [first, second] = row.parameter;
    return ctx.step.world.features.some(({ conditions }) =>
      conditions?.[row.unlockCondition]?.(ctx, Number(first), Number(second)),
    );
  });

export default feature({ conditions: { [UnlockConditionType.NONE]: () => true } });
