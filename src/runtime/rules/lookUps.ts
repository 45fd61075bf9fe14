import type { AllTables } from '@/runtime/config/Tables';

// For the server and the rules that it shares with the client, which are handed their tables.

/** Empty where there is no such text. */
export const textOf = ({ textCfg }: Pick<AllTables, 'textCfg'>, id: number): string => textCfg[id]?.text ?? '';

export function constantOf({ constValueCfg }: Pick<AllTables, 'constValueCfg'>, key: string): string {
  const row = constValueCfg[key];
  if (!row) throw new Error(`There is no constant ${key}`);
  return row.value;
}

export const numberOf = (tables: Pick<AllTables, 'constValueCfg'>, key: string): number =>
  Number(constantOf(tables, key));
