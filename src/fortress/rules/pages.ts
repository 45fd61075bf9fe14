import type { AboriginesInfo, Page, PagePlace } from '@/fortress/messages';
import { FortressAborigineType } from '@/runtime/config/CommonEnum';

export const byIndex = <Record extends PagePlace>(records: readonly Record[]): Page<Record> =>
  Object.fromEntries(records.map((record) => [record.index, record]));

/** What is pushed for a place whose resident has moved out. */
export const NOBODY: Omit<AboriginesInfo, keyof PagePlace> = {
  abotigineType: FortressAborigineType.ACTOR,
  uid: 0,
  name: '',
  level: 0,
  legionId: 0,
  legionCodeName: '',
  legionName: '',
  protectEndTime: 0,
  cantAttackTime: 0,
  refreshTime: 0,
  defenseValue: 0,
  defenseMaxValue: 0,
  evolvePoint: 0,
  aboriginesId: 0,
};

export const isNobody = ({ abotigineType, uid }: AboriginesInfo): boolean =>
  abotigineType === NOBODY.abotigineType && uid === NOBODY.uid;
