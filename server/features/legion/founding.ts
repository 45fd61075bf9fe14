/*
 * Checks what a player typed for a new legion and founds it with him as leader. The route tests
 * the player's level and that he is free to join, foundLegion checks the text and creates the
 * legion, and only then is the price taken. The check of badge, declaration and way of joining
 * stands apart and is exported, with the status for a bad declaration left to the caller.
 */
import * as v from 'valibot';
import type { LegionFounding, LegionSettings } from '@/legion/messages';
import { FoundingError } from '@/legion/rules/FoundingError';
import { MAX_LENGTH } from '@/legion/rules/limits';
import { LegionJoinType, LegionPositionType, LegionTrackType, MailTemplateId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { enumValues } from '@/runtime/rules/enums';
import { paresGameGoods } from '@/runtime/rules/goods';
import { constantOf, numberOf } from '@/runtime/rules/lookUps';
import { feature, handle, integer, refuse, shortText, type PlayerStep, type Step } from '@server/core';
import { isLegible } from '@server/features/login/names';
import { takePrice } from '@server/features/player/goods';
import { sendLetter } from '@server/features/social/mail/letters';
import { hasForbiddenWord } from '@server/features/social/words';
import { newLegion, type Legion } from './Legion';
import { LegionError } from './LegionError';
import { addTrack, allLegions, myLegionData } from './legions';
import { enrol, requireUnbound } from './membership';

// Neither lets an invisible character through.
const CODE_FORM = new RegExp(`^[A-Za-z0-9]{${MAX_LENGTH.code}}$`);
const NAME_FORM = new RegExp(`^[A-Za-z0-9 ]{1,${MAX_LENGTH.name}}$`);

/** Loose, since a body that doesn't fit is answered with a status that a founding reads as "code taken". */
export const settingsBody = v.object({ badgeId: integer, declaration: shortText, joinType: integer });

/** Names that differ only in case and blanks count as one. */
const isSame = (a: string, b: string) => a.replaceAll(' ', '').toLowerCase() === b.replaceAll(' ', '').toLowerCase();

export function checkedSettings(step: Step, typed: LegionSettings, badDeclaration: number): LegionSettings {
  const { badgeId, joinType } = typed;
  // Line breaks become blanks before trimming, so a declaration of nothing but breaks counts as
  // empty.
  const declaration = typed.declaration.replaceAll('\n', ' ').trim();
  if (!step.tables.legionBadgeCfg[badgeId] || !enumValues(LegionJoinType).includes(joinType))
    refuse(LegionError.BadSettings);
  // Spreading the string counts whole code points, so a character stored as a surrogate pair
  // counts once and not twice.
  if (declaration === '' || [...declaration].length > MAX_LENGTH.declaration) refuse(badDeclaration);
  if (!isLegible(declaration) || hasForbiddenWord(declaration)) refuse(badDeclaration);
  return { badgeId, declaration, joinType };
}

/**
 * The first fault found decides the status: settings, then code, then name. The result holds the
 * trimmed name, and that is the one stored.
 */
function checkedFounding(step: Step, typed: LegionFounding): LegionFounding {
  const settings = checkedSettings(step, typed, FoundingError.BadDeclaration);
  const { codeName } = typed;
  const name = typed.name.trim();
  const others = allLegions(step);
  if (!CODE_FORM.test(codeName)) refuse(FoundingError.BadCode);
  // Compared through isSame, so "dwn" is taken when a legion has the code "DWN".
  if (others.some((other) => isSame(other.codeName, codeName))) refuse(FoundingError.CodeTaken);
  if (!NAME_FORM.test(name)) refuse(FoundingError.BadName);
  if (hasForbiddenWord(name)) refuse(FoundingError.NameNotAllowed);
  // Blanks are ignored here as well: "dawn  patrol" is the same as "Dawn Patrol".
  if (others.some((other) => isSame(other.name, name))) refuse(FoundingError.NameTaken);
  return { ...settings, codeName, name };
}

/** Asks for no price. */
export function foundLegion(ctx: PlayerStep, typed: LegionFounding): Legion {
  const { step, player } = ctx;
  // The checks run before anything is created, and the legion has to exist before its leader can
  // be enrolled and the track written.
  const legion = newLegion(step, checkedFounding(step, typed), player.uid);
  enrol(step, legion, player.uid, LegionPositionType.LEADER);
  addTrack(step, legion, LegionTrackType.CREATE, [player.name]);
  sendLetter(step, player.uid, MailTemplateId.LEGION_CREATE, { params: [legion.name, legion.codeName] });
  return legion;
}

export default feature({
  routes: [
    handle(
      RoutoType.CreateLegion,
      v.object({ ...settingsBody.entries, codeName: shortText, name: shortText }),
      (ctx, typed) => {
        const level = numberOf(ctx.tables, 'CreateLegionStarshipLevel');
        requireUnbound(ctx);
        if (ctx.player.basicInfo.level < level) refuse(LegionError.ShipTooLow, level);
        const legion = foundLegion(ctx, typed);
        // Taken after the founding, so a refusal for the typed text comes before one for the
        // price. If the gems don't suffice, the refusal undoes the founding too.
        takePrice(ctx, paresGameGoods(constantOf(ctx.tables, 'CreateLegion')));
        return myLegionData(ctx, legion);
      },
    ),
  ],
});
