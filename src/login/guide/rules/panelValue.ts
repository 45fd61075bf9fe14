import { BattleType } from '@/runtime/config/CommonEnum';

type Fields = Readonly<Record<string, unknown>>;

const fieldsOf = (value: unknown): Fields => Object.fromEntries(Object.entries(value ?? {}));

/** A field that is missing, 0 or less stands for any value. */
const fits = (wanted: unknown, value: unknown) => !(Number(wanted) > 0) || wanted === value;

const isSame = (wanted: unknown, value: unknown) => wanted === value;

function isBattle(wanted: Fields, value: Fields): boolean {
  if (wanted.battleType !== value.battleType) return false;
  if (wanted.battleType !== BattleType.DONGEON) return true;
  return fits(wanted.dungeonId, value.dungeonId) && fits(wanted.result, value.result);
}

const isDungeon = (wanted: Fields, value: Fields) =>
  fits(wanted.participation, value.ParticipationType) && fits(wanted.dungeonId, value.DungeonID);

const MATCHES = new Map<string, (wanted: unknown, value: unknown) => boolean>([
  ['MainUI', isSame],
  ['FortressPanel', isSame],
  ['ArmyPanel', isSame],
  ['FunctionUnlockPanel', isSame],
  ['TaskPanel', isSame],
  ['MilitaryCcollegePanel', isSame],
  ['SettlePanel', (wanted, value) => isBattle(fieldsOf(wanted), fieldsOf(value))],
  ['StartFightPanel', (wanted, value) => isDungeon(fieldsOf(wanted), fieldsOf(value))],
]);

function parse(parameter: string): unknown {
  try {
    return JSON.parse(parameter);
  } catch {
    return null;
  }
}

/** Whether a panel's guide value is the one that a step waits for, written as JSON. */
export function checkTriggerPanelValue(panel: string, parameter: string, value: unknown): boolean {
  const wanted = parse(parameter);
  if (wanted === null) return false;
  return MATCHES.get(panel)?.(wanted, value) ?? true;
}
