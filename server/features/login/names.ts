import { MAX_ACTOR_NAME_LENGTH } from '@/login/rules/limits';
import { pickOne } from '@/runtime/rules/lists';
import { AccountError } from '@server/account/AccountError';
import { refuse, type Step } from '@server/core';

declare module '@server/core/registries' {
  interface Records {
    uidByActorName: number;
  }
}

const FAMILY_NAMES = [...'林沈顾陆江叶苏楚秦韩萧程温纪洛闻白唐许周'];
const GIVEN_NAMES = '星河 远航 长风 照夜 凌霄 望舒 启明 北辰 云帆 逐光 知远 寒川 惊鸿 听澜 破晓 怀瑾 天枢 摇光'.split(
  ' ',
);

/** Controls, marks of direction and all else that draws nothing, such as the empty Braille cell. */
const INVISIBLE = /[\p{Cc}\p{Cf}\p{Cs}\p{Zl}\p{Zp}\p{Default_Ignorable_Code_Point}\u2800\ufffc\u{1d159}]/gu;

/** Holds for every name that players give: one with a character that can't be seen could pass for another's. */
export const isLegible = (name: string) => name.search(INVISIBLE) < 0;

/** Names that differ only in case or character width count as one. */
const keyOf = (name: string) => name.normalize('NFKC').toLowerCase();
const isTooLong = (name: string) => [...name].length > MAX_ACTOR_NAME_LENGTH;

export const uidNamed = (step: Step, name: string): number | undefined =>
  isTooLong(name) ? undefined : step.records('uidByActorName').get(keyOf(name));
export const isTaken = (step: Step, name: string): boolean => uidNamed(step, name) !== undefined;

/** The uids of all whose names hold the text. */
export function uidsNamedLike(step: Step, text: string): number[] {
  if (isTooLong(text)) return [];
  const [names, part] = [step.records('uidByActorName'), keyOf(text)];
  return names
    .keys()
    .filter((name) => name.includes(part))
    .flatMap((name) => names.get(name) ?? []);
}

/** Reserves the name for `uid` and returns it without the blanks around it. */
export function claimName(step: Step, typed: string, uid: number): string {
  const name = typed.trim();
  if (name.replace(INVISIBLE, '').trim() === '') refuse(AccountError.NameBlank);
  if (isTooLong(name)) refuse(AccountError.NameTooLong, MAX_ACTOR_NAME_LENGTH);
  if (!isLegible(name)) refuse(AccountError.NameUnprintable);
  if (isTaken(step, name)) refuse(AccountError.NameTaken);
  step.records('uidByActorName').set(keyOf(name), uid);
  return name;
}

/** A name that nobody has yet. */
export function randomName(step: Step): string {
  const { random } = step.world;
  const base = pickOne(FAMILY_NAMES, random) + pickOne(GIVEN_NAMES, random);
  let name = base;
  for (let number = 2; isTaken(step, name); number++) name = `${base}${number}`;
  return name;
}
