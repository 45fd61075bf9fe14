import type { PlayerState } from '@/player/messages';
import { baseProps } from '@/player/rules/economy';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, type PlayerStep } from '@server/core';
import { FIRST_LEVEL } from './profile';

type Props = PlayerState['props'];

declare module '@server/core/registries' {
  interface Player {
    props: Props;
  }
  interface Happenings {
    /** For good if nothing can take it back. */
    propsChanged: { isForGood: boolean };
  }
}

declare module '@server/core/feature' {
  interface Feature {
    /** The `propertyCfg` ids of the bonuses that it grants now. It calls `refreshProps` or `raiseProps` when they change. */
    bonuses?(ctx: PlayerStep): readonly number[];
    /** The same for amounts that have no row there. */
    props?(ctx: PlayerStep): readonly Props[];
  }
}

/** Adds all bonuses up anew and pushes the properties that have changed. */
function recount(ctx: PlayerStep, isForGood: boolean): void {
  const { player, tables } = ctx;
  // A property whose last bonus has ended stays, as 0: a push cannot take an entry away.
  const props: Record<string, number> = {
    ...Object.fromEntries(Object.keys(player.props).map((id) => [id, 0])),
    ...baseProps(tables, player.basicInfo.level),
  };
  const add = (id: string | number, value: number) => (props[id] = (props[id] ?? 0) + value);
  for (const granter of ctx.step.world.features) {
    for (const [id, value] of granter.props?.(ctx).flatMap(Object.entries) ?? []) add(id, value);
    for (const id of granter.bonuses?.(ctx) ?? []) {
      const bonus = tables.propertyCfg[id];
      if (bonus) add(bonus.propId, bonus.value);
    }
  }

  const before = new Map(Object.entries(player.props));
  const changed = Object.entries(props).filter(([id, value]) => value !== before.get(id));
  if (changed.length === 0) return;
  player.props = props;
  ctx.push(RoutoType.PushActorPropInfo, Object.fromEntries(changed));
  ctx.emit('propsChanged', { isForGood });
}

/** Follows a change that can be taken back, such as what a legion grants. */
export function refreshProps(ctx: PlayerStep): void {
  recount(ctx, false);
}

/** Follows a gain for good, such as a facility's level, which brings its own troops. */
export function raiseProps(ctx: PlayerStep): void {
  recount(ctx, true);
}

export default feature({
  defaults: ({ tables }) => ({ props: baseProps(tables, FIRST_LEVEL) }),
  loginData: ({ player }) => ({ props: player.props }),
  on: { login: refreshProps },
});
