/*
 * Makes the title of a battle report by joining the player's role, the kind of battle and the
 * result, as in 进攻矿脉平局. kindOf finds the middle part by the report's type, by the map item fought
 * over or by the opponent's name. Battlers' names come from namesOf in both the plain and the rich
 * form, so the two cannot name different battlers. A part that finds no text is left empty.
 */
import { escapeMarkup, trustMarkup, type Markup } from '@/engine';
import { MailReportType, MapItemType, ReportBattlerType, WinLevel } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { WHITE } from '@/runtime/looks';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored } from '@/runtime/text';
import { MailText } from '@/social/mail/MailText';
import type { MailReportInfo, ReportBattler } from '@/social/mail/messages';
import { reversed } from '@/social/mail/rules/mails';
import { convertToCommonFrameString } from '@/ui/player';

/**
 * The same title twice: the chat line takes NormalText and the letter takes RichText.
 */
export interface MailReportTitle {
  NormalText: string;
  RichText: Markup;
}

/**
 * Legion wars are absent because their word depends on the map item, and
 * FORTRESS_ABORIGINES_BATTLE because it is named after the opponent.
 */
const KINDS: Partial<Record<MailReportType, MailText>> = {
  [MailReportType.CAMP_WAR]: MailText.CampWar,
  [MailReportType.DUNGEON_TEAM]: MailText.TeamDungeon,
  [MailReportType.FORTRESS_MONSTER_TEAM]: MailText.TeamMonster,
  [MailReportType.FORTRESS_COLLECT_PVP]: MailText.LodePlace,
};

const LEGION_WARS: Partial<Record<MapItemType, MailText>> = {
  [MapItemType.MAP_FORTRESS]: MailText.CoreWar,
  [MapItemType.MAP_LODE]: MailText.LodeWar,
};

/**
 * An outcome without an entry, such as NONE, ends the title after the kind of battle.
 */
const RESULTS: Partial<Record<WinLevel, [word: MailText, color: string]>> = {
  [WinLevel.DRAW]: [MailText.Drawn, WHITE],
  [WinLevel.LEFT_VICTORY]: [MailText.Won, '#FFFA77'],
  [WinLevel.LEFT_FAIL]: [MailText.Lost, '#4ED3FF'],
};

/** Insects have no legion code. */
function namesOf(battler: ReportBattler): [name: string, code?: string] {
  switch (battler.reportBattlerType) {
    case ReportBattlerType.LEGION:
      return [battler.legionBaseInfo.name, battler.legionBaseInfo.codeName];
    case ReportBattlerType.ACTOR:
      return [battler.basicInfo.name, battler.basicInfo.legionCodeName];
    case ReportBattlerType.MONSTER_ARMY:
      // The two kinds of insect army take their ids from different tables, so the same armyId can
      // mean different names.
      return [caption(ResTableMgr.row(ResTableNames.monsterForcesCfg, battler.armyId)?.name)];
    case ReportBattlerType.MONSTER_ARMY_SINGLE:
      return [caption(ResTableMgr.row(ResTableNames.monsterArmyCfg, battler.armyId)?.name)];
    default:
      return [''];
  }
}

/**
 * The code LW and the name 长夜 give [LW]长夜; an empty or missing code gives the name alone.
 */
export function plainNameOf(battler: ReportBattler): string {
  const [name, code] = namesOf(battler);
  return code ? `[${code}]${name}` : name;
}

/**
 * Asks whether there is a code at all, not whether it is empty: a player or legion with an empty
 * code still goes through the common frame, while insects are only escaped.
 */
export function richNameOf(battler: ReportBattler): Markup {
  const [name, code] = namesOf(battler);
  return code === undefined ? escapeMarkup(name) : convertToCommonFrameString(name, code);
}

function kindOf({ reportType, address, attack, atkBasicInfo, defBasicInfo }: MailReportInfo): MailReportTitle {
  if (reportType === MailReportType.FORTRESS_ABORIGINES_BATTLE) {
    // The title names whoever the player fought: the defender if he attacked, otherwise the
    // attacker.
    const other = attack ? defBasicInfo : atkBasicInfo;
    return { NormalText: plainNameOf(other), RichText: richNameOf(other) };
  }
  // The map is asked only for legion wars. For other types item is false, and the word comes from
  // KINDS.
  const item = reportType === MailReportType.LEGION_WAR && ModelMgr.WorldModel.getMapItemConfigByID(address);
  const word = caption(item ? LEGION_WARS[item.type] : KINDS[reportType]);
  return { NormalText: word, RichText: escapeMarkup(word) };
}

/** The player's part, the kind of battle, and how it went for him. */
export function titleOfReport(report: MailReportInfo): MailReportTitle {
  const role = caption(report.attack ? MailText.Attack : MailText.Defence);
  const kind = kindOf(report);
  // Told from the player's side: LEFT_VICTORY is Won for an attacker but is reversed to LEFT_FAIL,
  // and so Lost, for a defender. The empty fallback leaves no word and the colour white.
  const [result, color = WHITE] = RESULTS[report.attack ? report.win : reversed(report.win)] ?? [];
  // The kind is already Markup in its rich form, so it is joined as it is; escaping the whole
  // would show the colour tags as text.
  return {
    NormalText: role + kind.NormalText + caption(result),
    RichText: trustMarkup(`<color=${WHITE}>${role}${kind.RichText}</color>${colored(caption(result), color)}`),
  };
}
