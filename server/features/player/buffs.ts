import type { BuffInfo } from '@/player/messages';
import { ClientBuffModuleType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR } from '@/runtime/rules/time';
import { emptyBody, feature, GeneralError, handle, integerArg, refuse, type PlayerStep } from '@server/core';
import { refreshProps } from './props';

declare module '@server/core/registries' {
  interface Player {
    buffs: BuffInfo[];
  }
  interface Dues {
    /** The `buffId`. */
    buffEnds: number;
  }
}

/** Grants the bonus of a `propertyCfg` row. The same bonus from the same source lasts longer; it doesn't add up. */
export function addBuff(
  ctx: PlayerStep,
  propertyId: number,
  seconds: number,
  moduleType = ClientBuffModuleType.ITEM_BUFF,
): void {
  if (!ctx.tables.propertyCfg[propertyId]) refuse(GeneralError.NotFound);
  if (!(seconds > 0)) throw new RangeError(`A buff cannot last ${seconds} seconds`);
  const { buffs } = ctx.player;
  let buff = buffs.find((held) => held.propertyId === propertyId && held.moduleType === moduleType);
  if (!buff) {
    buff = { buffId: ctx.step.nextId('buffs'), propertyId, moduleType, endTime: ctx.now };
    buffs.push(buff);
  }
  buff.endTime += seconds * 1000;
  ctx.schedule(buff.endTime, 'buffEnds', buff.buffId);
  ctx.push(RoutoType.PushBuffAdd, buff);
  refreshProps(ctx);
}

/** From now on these are the bonuses from that source. They have no end. */
export function setLastingBuffs(
  ctx: PlayerStep,
  moduleType: ClientBuffModuleType,
  propertyIds: readonly number[],
): void {
  const held = ctx.player.buffs.filter((buff) => buff.moduleType === moduleType);
  const ended = held.filter(({ propertyId }) => !propertyIds.includes(propertyId));
  if (ended.length > 0)
    removeBuffs(
      ctx,
      ended.map(({ buffId }) => buffId),
    );
  for (const propertyId of propertyIds.filter((id) => !held.some((buff) => buff.propertyId === id))) {
    const buff = { buffId: ctx.step.nextId('buffs'), propertyId, moduleType, endTime: 0 };
    ctx.player.buffs.push(buff);
    ctx.push(RoutoType.PushBuffAdd, buff);
    refreshProps(ctx);
  }
}

export function endBuffs(ctx: PlayerStep, moduleType: ClientBuffModuleType): void {
  const held = ctx.player.buffs.filter((buff) => buff.moduleType === moduleType).map(({ buffId }) => buffId);
  for (const buffId of held) ctx.cancel('buffEnds', buffId);
  if (held.length > 0) removeBuffs(ctx, held);
}

function removeBuffs(ctx: PlayerStep, buffIds: number[]): void {
  ctx.player.buffs = ctx.player.buffs.filter(({ buffId }) => !buffIds.includes(buffId));
  ctx.push(RoutoType.PushBuffRemove, buffIds);
  refreshProps(ctx);
}

export default feature({
  defaults: () => ({ buffs: [] }),
  bonuses: ({ player }) => player.buffs.map((buff) => buff.propertyId),
  routes: [handle(RoutoType.GetBuffInfo, emptyBody, ({ player }) => player.buffs)],
  due: { buffEnds: (ctx, buffId) => removeBuffs(ctx, [buffId]) },
  commands: {
    buff: {
      usage: '<property id> [seconds]',
      about: 'add a buff, for an hour unless another time is given',
      run: (ctx, id, seconds) => addBuff(ctx, integerArg(id), seconds ? integerArg(seconds) : HOUR),
    },
  },
});
