/*
 * Supplies mail tests with stored mails, friends, battle reports and a real fight. Most helpers
 * work on the server's state through a player's step, with bots from TALKERS as friends and
 * opponents. sampleReport only builds a report from made-up figures, whereas fightAnInsect goes
 * through the player's connection and lets the server fight the battle.
 */
import { nestsOf } from '@/fortress/rules/places';
import { FriendType, MailListType, MailReportType, ReportBattlerType, WinLevel } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { required } from '@/runtime/rules/records';
import type { MailInfo, MailReportInfo, ReportBattler, ReportBattlerInfo } from '@/social/mail/messages';
import { HOME_FORTRESS } from '@/world/rules/holdings';
import type { PlayerStep } from '@server/core';
import { cardOf } from '@server/features/people/people';
import { placeContact } from '@server/features/social/friends/contacts';
import { mailsIn } from '@server/features/social/mail/mailbox';
import { TALKERS } from '@server/features/social/talkers/talkers';
import type { TestPlayer } from '@testing/TestPlayer';
import type { TestServer } from '@testing/TestServer';
import { fieldCrew } from './fieldCrew';

/** The oldest first. */
export const storedMails = (server: TestServer, uid: number, list = MailListType.SYSTEM): MailInfo[] =>
  server.withPlayer(uid, ({ step }) => mailsIn(step, uid, list));

/** Makes the first of the talking bots the player's friends, and returns their names. */
export const befriendTalkers = ({ step, player }: PlayerStep, count: number): string[] =>
  TALKERS.slice(0, count).map((uid) => {
    // Friendship is stored once for each side, so both entries are needed for it to be mutual.
    placeContact(step, player.uid, uid, FriendType.FRIEND);
    placeContact(step, uid, player.uid, FriendType.FRIEND);
    return cardOf(step, uid).name;
  });

/**
 * The fixed figures come after the spread and win over any that the battler brings, so tests can
 * count on 9000 troops and 420 lost.
 */
export const sideOf = (battler: ReportBattler): ReportBattlerInfo => ({
  ...battler,
  num: 3,
  maxNum: 5,
  troops: 9000,
  loseTroops: 420,
});

/**
 * Takes the card as it is at the time of the call, for players and bots alike.
 */
const commanderSide = ({ step }: PlayerStep, uid: number): ReportBattlerInfo =>
  sideOf({ reportBattlerType: ReportBattlerType.ACTOR, basicInfo: cardOf(step, uid) });

/** By default the player has beaten a bot among the houses. */
export const sampleReport = (ctx: PlayerStep, changes: Partial<MailReportInfo> = {}): MailReportInfo => ({
  reportType: MailReportType.FORTRESS_ABORIGINES_BATTLE,
  attack: true,
  win: WinLevel.LEFT_VICTORY,
  address: 0,
  atkBasicInfo: commanderSide(ctx, ctx.player.uid),
  defBasicInfo: commanderSide(ctx, TALKERS[0] ?? 0),
  rewards: [],
  videoId: 0,
  ...changes,
});

/** The player comes back, and attacks an insect among the houses of his fortress. */
export async function fightAnInsect(server: TestServer, player: TestPlayer): Promise<void> {
  // The lineup must be filled before the player reconnects, since a client learns of it only at
  // login.
  server.withPlayer(player.uid, fieldCrew);
  // The first nest that the tables list for the home fortress; its page and index tell the server
  // which place is attacked.
  const [nest] = server.withPlayer(player.uid, ({ tables }) => nestsOf(tables, HOME_FORTRESS));
  const { page, index } = required(nest, 'a nest');
  await player.reconnect();
  await player.request(RoutoType.FortressBattle, { fortressId: HOME_FORTRESS, page, index, ifFromMonsterList: false });
}
