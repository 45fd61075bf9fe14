import type { ExpeditionReport } from '@/activity/relic/messages';
import type { BattleReward } from '@/battle/messages';
import type { EquipInfo } from '@/goods/messages';
import type { PlayerBrief } from '@/player/messages';
import type {
  ChatMsgType,
  MailListType,
  MailReportType,
  MailType,
  ReportBattlerType,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';
import type { Some } from '@/runtime/rules/records';

/** Who fought on one side. An `armyId` is of `monsterForcesCfg`, or for a single army of `monsterArmyCfg`. */
export type ReportBattler =
  | { reportBattlerType: ReportBattlerType.NONE }
  | { reportBattlerType: ReportBattlerType.LEGION; legionBaseInfo: { name: string; codeName: string; badgeId: number } }
  | { reportBattlerType: ReportBattlerType.ACTOR; basicInfo: PlayerBrief }
  | { reportBattlerType: ReportBattlerType.MONSTER_ARMY | ReportBattlerType.MONSTER_ARMY_SINGLE; armyId: number };

export type ReportBattlerInfo = ReportBattler & {
  /** The members who took part, and the most who could. */
  num: number;
  maxNum: number;
  troops: number;
  loseTroops: number;
};

export interface MailReportInfo {
  reportType: MailReportType;
  /** The receiver was on the attacking side. */
  attack: boolean;
  /** As the attacker saw it. */
  win: WinLevel;
  /** By `reportType`: a map item, a dungeon, a `fortressMonsterGroundCfg` or a `fortressResourceCfg` id. */
  address: number;
  atkBasicInfo: ReportBattlerInfo;
  defBasicInfo: ReportBattlerInfo;
  /** Paid already. */
  rewards: BattleReward[];
  videoId: number;
  /** What a defender who was beaten among the houses has lost. */
  endEventParam?: [facilityId: number | string, amount: number | string];
}

export interface MailInfo {
  mailId: number;
  mailType: MailType;
  time: number;
  read: boolean;
  /** Nothing is left to take. */
  reward: boolean;
  rewards: BattleReward[];
  equipInfos: EquipInfo[];
  title: string;
  /** Markup in the server's own letters; a player's words otherwise. */
  text: string;
  ifLegionNotice: boolean;
  /** The player who wrote it. */
  basicInfo?: PlayerBrief;
  report?: MailReportInfo;
  expeditionReport?: ExpeditionReport;
}

/** What a kind of mail doesn't have may be missing. */
export type SentMail = Omit<
  Sent<MailInfo, 'rewards' | 'equipInfos' | 'title' | 'text' | 'ifLegionNotice'>,
  'report'
> & {
  report?: Sent<MailReportInfo, 'rewards' | 'address'>;
};

/** Some mails of one list. */
export interface MailSelection {
  mailListType: MailListType;
  mailIds: number[];
}

export interface MailPlace {
  mailListType: MailListType;
  mailId: number;
}

export interface WrittenMail {
  /** Not read for a legion notice. */
  receiverNames: string[];
  title: string;
  text: string;
  legionNotice: boolean;
}

declare module '@/player/messages' {
  interface PlayerData {
    /** Each list by `mailId`. What comes for a missing list is not kept. */
    mailList?: Some<MailListType, Record<number, SentMail>>;
  }
}

declare module '@/social/chat/messages' {
  interface ShareKinds {
    [ChatMsgType.BATTLE_REPORT]: { content: { mailId: number }; body: { info: SentMail } };
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    /** Marks them as read too. */
    TakeMailsReward: { request: MailSelection; reply: MailSelection };
    SetMailRead: { request: MailSelection; reply: MailSelection };
    DeleteMails: { request: MailSelection; reply: MailSelection };
    CollectionMail: { request: MailPlace; reply: MailPlace };
    SendMail: { request: WrittenMail; reply: undefined };
    PushAddMail: { push: SentMail };
    PushDeleteMail: { push: MailSelection };
  }
}
