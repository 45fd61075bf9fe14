import { ResourceId } from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import { RANKS } from '@content/rank/ranks';
import { prizeOf } from '@server/features/crew/recruit/pools';
import type { TestServer } from '@testing/TestServer';

/** The console command that takes a new player to that military rank. */
export const promotionTo = (rank: number): string =>
  `give resource ${ResourceId.EXPLOIT} ${RANKS[rank - 2]?.militaryExploitNum}`;

/** Lets the server's next draws bring these heroes or goods, by id, provided that they are made from that pool. */
export function fixLuck(server: TestServer, poolId: number, ...ids: number[]): void {
  const lots = server.options.tables.recruitPoolCfg.filter((row) => row.poolId === poolId);
  const weightOf = (rows: typeof lots) => sumOf(rows, ({ weight }) => weight);
  const throws = ids.map((id) => {
    const index = lots.findIndex((row) => prizeOf(row).id === id);
    if (index < 0) throw new Error(`Pool ${poolId} does not hold ${id}`);
    return (weightOf(lots.slice(0, index)) + 0.5) / weightOf(lots);
  });
  server.game.step(({ world }) => {
    const { random } = world;
    world.random = () => throws.shift() ?? random();
  });
}
