import type { PlayerBrief } from '@/player/messages';

export interface PlayerEntry {
  IsSelected: boolean;
  PlayerData: Pick<PlayerBrief, 'name' | 'legionCodeName'>;
}

/** Players under a title, which picks them all. */
export interface PlayerGroup {
  Title: number;
  Players: PlayerEntry[];
}

/** A group's title, or one or two of its players. */
export type PickerRow = { IsPlayerData: false; Content: PlayerGroup } | { IsPlayerData: true; Group: PlayerEntry[] };

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    EmailSelectedPlayerItem: PlayerEntry;
    EmailSelectedAllPlayerItem: PlayerGroup;
    EmailConfirmNameList: string[];
  }
}

const PER_ROW = 2;

export const groupOf = (Title: number, players: readonly PlayerEntry['PlayerData'][]): PlayerGroup => ({
  Title,
  Players: players.map((PlayerData) => ({ IsSelected: false, PlayerData })),
});

export const isAllPicked = ({ Players }: PlayerGroup): boolean => Players.every(({ IsSelected }) => IsSelected);

export function rowsOf(group: PlayerGroup): PickerRow[] {
  const pairs = Array.from({ length: Math.ceil(group.Players.length / PER_ROW) }, (_, row): PickerRow => ({
    IsPlayerData: true,
    Group: group.Players.slice(row * PER_ROW, (row + 1) * PER_ROW),
  }));
  return pairs.length > 0 ? [{ IsPlayerData: false, Content: group }, ...pairs] : [];
}
