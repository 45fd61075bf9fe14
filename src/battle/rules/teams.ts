import type { AnyBattleRecord } from '@/battle/messages';
import type { BattleMember, TeamBattleRecord } from '@/battle/team/messages';
import { ActorKey } from '@/runtime/config/CommonEnum';

export const isTeamRecord = (record: AnyBattleRecord): record is TeamBattleRecord => 'battles' in record.battleReport;

export const uidOf = ({ actorInfoMap }: Pick<BattleMember, 'actorInfoMap'>): number => actorInfoMap[ActorKey.UID];
