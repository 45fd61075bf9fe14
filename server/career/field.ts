import { collectionOf } from '@/fortress/rules/collecting';
import { HULL } from '@/fortress/rules/durability';
import { locationsOf, monsterPlacesOf } from '@/fortress/rules/places';
import type { FightRow } from '@/fortress/tables';
import { BattleParticipationType, FunctionUnlockType, ItemEffectType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { PlayerStep } from '@server/core';
import { claimsIn, RES_TYPES, resourceOf } from '@server/features/fortress/claims';
import { monsterInfos } from '@server/features/fortress/hunting';
import { isInfested } from '@server/features/fortress/onlookers';
import { ownShip } from '@server/features/fortress/residents';
import { ask, beats } from './ask';
import { levelOf, strongest } from './lineup';
import { amountOf } from './means';

/** How many levels his crew must be above an enemy whom he picks himself. */
const CAUTION = 2;

/** Whether he can pay for the fight, and reads in its level that he will win it. */
function isFairGame(ctx: PlayerStep, { monsterArmyId, costMilitaryOrders }: FightRow): boolean {
  if (ownShip(ctx).durability === 0) return false;
  const level = ctx.tables.monsterArmyCfg[monsterArmyId]?.Level ?? Infinity;
  return amountOf(ctx, ResourceId.MILITARY_ORDERS) >= costMilitaryOrders && level <= levelOf(strongest(ctx)) - CAUTION;
}

/** With the smallest of his kits, one after the other. */
export function repair(ctx: PlayerStep): void {
  const kits = Object.values(ctx.player.itemInfos)
    .filter(({ itemId }) => ctx.tables.itemCfg[itemId]?.effectType === ItemEffectType.ADD_DURABILITY)
    .sort((a, b) => a.itemId - b.itemId)
    .flatMap(({ uuid, num }) => Array<number>(num).fill(uuid));
  for (const itemUuid of kits) {
    if (ownShip(ctx).durability > HULL / 2) return;
    ask(ctx, RoutoType.UseItems, { itemUuid, num: 1, selectIndex: 0 });
  }
}

/** Sends a party of each kind that is at home to the richest free place that he can take. */
export function collect(ctx: PlayerStep): void {
  const { functionIds, fortressInfo } = ctx.player;
  if (!functionIds[FunctionUnlockType.RESOURCE_COLLECT]) return;
  const { fortressId } = fortressInfo;
  for (const type of RES_TYPES.filter((each) => collectionOf(fortressInfo, each).endTime === 0)) {
    const taken = claimsIn(ctx.step, fortressId).filter((claim) => claim.type === type);
    const [place] = locationsOf(ctx.tables, fortressId)
      .filter(({ num }) => !taken.some(({ index }) => index === num))
      .map(({ num: index }) => ({ index, resource: resourceOf(ctx.step, fortressId, { type, index }) }))
      .filter(({ resource }) => isFairGame(ctx, resource))
      .sort((a, b) => b.resource.amount * b.resource.maxTime - a.resource.amount * a.resource.maxTime);
    if (place) beats(ctx, RoutoType.CollectBattle, { type, page: 1, index: place.index });
  }
}

/** Spends the orders that are left on the strongest monsters that he can beat alone. */
export function hunt(ctx: PlayerStep): void {
  const { functionIds, fortressInfo } = ctx.player;
  const { fortressId } = fortressInfo;
  if (!functionIds[FunctionUnlockType.WORLD] || isInfested(ctx.step, fortressId)) return;
  const prey = () => {
    const present = monsterInfos(ctx.step, fortressId).filter(({ monsterId }) => monsterId > 0);
    return monsterPlacesOf(ctx.tables, fortressId)
      .filter(({ page, index }) => present.some((monster) => monster.page === page && monster.index === index))
      .flatMap(({ page, index, monsterGroupId }) => {
        const group = ctx.tables.fortressMonsterGroupCfg[monsterGroupId];
        return group?.participation === BattleParticipationType.SINGLE && isFairGame(ctx, group)
          ? { page, index, heroExp: group.heroExp }
          : [];
      })
      .sort((a, b) => b.heroExp - a.heroExp)[0];
  };
  for (let place = prey(); place; place = prey()) {
    const { page, index } = place;
    if (!beats(ctx, RoutoType.FortressMonsterBattle, { fortressId, page, index })) return;
  }
}
