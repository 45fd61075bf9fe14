/*
 * Turns a battle report into words: a description, a place, perhaps a closing line and a way to
 * the place. accountOf adds both sides' names and whether the attacker won, then picks the entry
 * of ACCOUNTS for the report's type. What address refers to depends on that type: a map item, a
 * dungeon, a monster cell or a fortress lode. Nothing is kept between calls, and a goto runs only
 * when it is called later.
 */
import { escapeMarkup, trustMarkup, type Markup } from '@/engine';
import { MailReportType, MapItemType, ReportBattlerType, WinLevel } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, fillMarkup, levelText, richCaption } from '@/runtime/text';
import { MailText } from '@/social/mail/MailText';
import type { MailReportInfo, ReportBattler } from '@/social/mail/messages';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';

/** What a report tells in words. */
export interface Account {
  description: Markup;
  place: Markup;
  /** What came of the battle, if anything. */
  closing?: Markup;
  /** Leads to the place. */
  goto?: () => void;
}

/**
 * Both names are Markup by now, ready to be put into a text. attackerWon speaks of the attacker,
 * who need not be the player.
 */
interface Facts extends MailReportInfo {
  attacker: Markup;
  defender: Markup;
  attackerWon: boolean;
}

const NOTHING = trustMarkup('');

/**
 * Accepts only Markup as values, so raw names must be escaped before they get here.
 */
const told = (text: MailText, ...values: Markup[]) => fillMarkup(richCaption(text), ...values);
const stressed = (place: Markup) => trustMarkup(`<color=#BD9A4D>${place}</color>`);

/**
 * Joins name and level before escaping, giving for instance 矿脉Lv.3. A missing row gives an empty
 * place.
 */
const nameAndLevel = (row?: { name: number; level: number } | null) =>
  row ? escapeMarkup(caption(row.name) + levelText(row.level)) : NOTHING;

/**
 * Only an ACTOR is told as human; the other kinds of battler count as the insect camp.
 */
const campOf = ({ reportBattlerType }: ReportBattler) =>
  richCaption(reportBattlerType === ReportBattlerType.ACTOR ? UIText.HumanCamp : UIText.InsectCamp);

/**
 * Common to both kinds of war over map items; the caller brings the two closing texts. Anything
 * but a victory of the attacker, a draw included, takes the held text, which names the defender
 * instead of the attacker.
 */
function onTheMap({ address, attacker, defender, attackerWon }: Facts, taken: MailText, held: MailText) {
  const item = ModelMgr.WorldModel.getMapItemConfigByID(address);
  const place = nameAndLevel(item);
  return {
    type: item?.type,
    name: escapeMarkup(caption(item?.name)),
    place,
    closing: attackerWon ? told(taken, attacker, stressed(place)) : told(held, defender, stressed(place)),
    // Only announces the address; moving the map is left to whoever listens.
    goto: () => EventMgr.emit(CustomEvents.GotoTheMapItem, address),
  };
}

/**
 * A type without an entry gets the empty account in accountOf.
 */
const ACCOUNTS: Partial<Record<MailReportType, (facts: Facts) => Account>> = {
  [MailReportType.LEGION_WAR](facts) {
    const { type, name, place, closing, goto } = onTheMap(facts, MailText.LodeTaken, MailText.LodeHeld);
    const description = told(MailText.AboutLegionWar, facts.attacker, facts.defender, name);
    // The closing texts handed over above speak of lodes, so a war for a fortress core goes
    // without one.
    return { description, place, closing: type === MapItemType.MAP_FORTRESS ? undefined : closing, goto };
  },

  [MailReportType.CAMP_WAR](facts) {
    const { name, place, closing, goto } = onTheMap(facts, MailText.PostTaken, MailText.PostHeld);
    const { atkBasicInfo, attacker, defBasicInfo } = facts;
    const description = told(MailText.AboutCampWar, campOf(atkBasicInfo), attacker, campOf(defBasicInfo), name);
    return { description, place, closing, goto };
  },

  [MailReportType.DUNGEON_TEAM]({ address, attacker, attackerWon }) {
    const dungeon = ModelMgr.WarRoomModel.getDungeonDataByDungeonID(address)?.Config;
    const number = dungeon?.serialNumber ?? '';
    // The trim matters when a part is missing: without a serial number the place would begin with
    // a space, and without a dungeon it would be a single space.
    const place = escapeMarkup(`${number} ${caption(dungeon?.name)}`.trim());
    return {
      description: told(MailText.AboutTeamDungeon, attacker, escapeMarkup(number)),
      place,
      closing: attackerWon ? told(MailText.DungeonCleared, stressed(place)) : undefined,
      goto: () => UIManager.showPanel(UIPanelType.WarRoomPanel, address),
    };
  },

  [MailReportType.FORTRESS_MONSTER_TEAM]({ address, attacker, defender, defBasicInfo, attackerWon }) {
    // Not every kind of battler has an armyId, hence the check before reading it; 0 is used for
    // the others.
    const forcesId = 'armyId' in defBasicInfo ? defBasicInfo.armyId : 0;
    // The place is worded by the prey, from the defender's army, while the address is kept for the
    // cell that goto leads to.
    const place = nameAndLevel(ResTableMgr.row(ResTableNames.monsterForcesCfg, forcesId));
    return {
      description: told(MailText.AboutTeamMonster, attacker, defender),
      place,
      closing: attackerWon ? told(MailText.MonsterBeaten, stressed(place)) : undefined,
      goto: () => ModelMgr.FortressModel.gotoFortressMonsterArea(address),
    };
  },

  [MailReportType.FORTRESS_COLLECT_PVP]({ address, attacker, defender, attackerWon }) {
    const place = nameAndLevel(ResTableMgr.row(ResTableNames.fortressResourceCfg, address));
    return {
      description: told(MailText.AboutLodePlace, attacker, defender),
      place,
      closing: attackerWon ? told(MailText.LodePlaceTaken, attacker, stressed(place)) : undefined,
      goto: () => ModelMgr.FortressModel.gotoFortressResArea(address),
    };
  },

  // The defender's name serves as the place and there is no goto, so the letter shows it without a
  // link.
  [MailReportType.FORTRESS_ABORIGINES_BATTLE]({ attack, attacker, defender, attackerWon, endEventParam }) {
    const account = { description: told(MailText.AboutHouses, attacker, defender), place: defender };
    // Damage is told only to a player who defended and lost, and only if the parameters came as a
    // list.
    if (attack || !attackerWon || !Array.isArray(endEventParam)) return account;
    // The values may be strings: ['301', '15'] becomes facility 301, looked up for its name, and
    // an amount of 15.
    const [facilityId, amount] = endEventParam;
    const facility = caption(ResTableMgr.row(ResTableNames.facilityCfg, Number(facilityId))?.name);
    return { ...account, closing: richCaption(MailText.FacilityDamaged, facility, Number(amount)) };
  },
};

/**
 * Compares win directly, without reversing it for a defender, because LEFT_VICTORY means the
 * attacker's victory whichever side the player was on.
 */
export function accountOf(report: MailReportInfo): Account {
  const facts = {
    ...report,
    attacker: ModelMgr.EmailModel.getReportBattlerName(report.atkBasicInfo),
    defender: ModelMgr.EmailModel.getReportBattlerName(report.defBasicInfo),
    attackerWon: report.win === WinLevel.LEFT_VICTORY,
  };
  return ACCOUNTS[report.reportType]?.(facts) ?? { description: NOTHING, place: NOTHING };
}
