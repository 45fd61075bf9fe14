import type { AllTables } from '@/runtime/config/Tables';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { constantOf } from '@/runtime/rules/lookUps';
import { MINUTE } from '@/runtime/rules/time';

/** What it costs to end the wait after a move: every begun minute counts. */
export function cooldownPrice(tables: AllTables, secondsLeft: number): Pick<CommonGoodsInfo, 'type' | 'id' | 'num'> {
  const [minute] = paresGameGoods(constantOf(tables, 'TransferTimePrice'));
  if (!minute) throw new Error('TransferTimePrice names no goods');
  return { type: minute.type, id: minute.id, num: minute.num * Math.ceil(secondsLeft / MINUTE) };
}
