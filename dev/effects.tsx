/*
 * Plays chosen battle effects one after another, a round for each, with two equal armies acting on
 * each other. A sample battle supplies the units, then its rounds are replaced by made-up ones
 * before the scene receives the data. A heading names the effect of the current round. The list of
 * names serves both purposes, so the rounds must be built before the heading starts to use the
 * names up.
 */
import type { ActionRecord, EffectRecord, SpriteInfo } from '@/battle/messages';
import { director, type Label } from '@/engine';
import { ActionType, BattlEffectType, PropType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { Heading } from '@/ui/kit';
import { Effect } from '@content/battle/effects';
import { FieldBuff } from '@content/battle/fieldBuffs';
import { sampleBattle } from '@testing/features/battles';
import { settingsForm } from './settingsForm';
import { startDevClient } from './startDevClient';

/** Units of 1, 2, 4, 8 and 13 figures. */
const ARMY = [1023, 1014, 1010, 0, 1004, 1013];
const { TROOPS, TROOPS_MAX, ENERGY, SPRITE_ID } = PropType;

/** The record with which one unit treats another to an effect. */
type Showing = (srcSpriteId: number, targeterId: number, targetTroops: number) => EffectRecord;

/**
 * A hit carries both the troops left and the change: with 500 troops, the target is recorded at
 * 499 and the change at -1.
 */
const hit =
  (effectId: Effect): Showing =>
  (srcSpriteId, targeterId, troops) => ({
    battleffectType: BattlEffectType.COMMON_EFFECT,
    effectId,
    srcSpriteId,
    targeterId,
    targetPropMap: { [TROOPS]: troops - 1 },
    effectValueMap: { [TROOPS]: -1 },
  });

/**
 * The buff uid is 1 throughout, so the records that replace or remove a buff can name the one that
 * `BuffAdd` gave the same unit.
 */
const buffOf = (ownerSpriteId: number, buffId: FieldBuff) => ({ buffUid: 1, buffId, buffLevel: 1, ownerSpriteId });

/**
 * The new buff reuses uid 1, the one it removes, which lets another replacement or a removal
 * follow in a later round.
 */
const replacing =
  (kind: 'BUFF_LEVEL_UP_EFFECT' | 'BUFF_OVERRIDE_EFFECT', effectId: Effect, buffId: FieldBuff): Showing =>
  (owner) => ({ battleffectType: BattlEffectType[kind], effectId, buff: buffOf(owner, buffId), removebuffUid: 1 });

/**
 * The order of the keys is the default order of the rounds. `BuffAdd` comes before the kinds that
 * replace or remove its buff, so they have something to act on.
 */
const KINDS: Record<string, Showing> = {
  Laser: hit(Effect.Lasers),
  Bullet: hit(Effect.Rockets),
  Bomb: hit(Effect.Blast),
  Joint: hit(Effect.Arc),
  Water: hit(Effect.AcidSpray),
  CampBomb: hit(Effect.Bombardment),
  // Takes only the first argument, the acting unit, so the buff lands on that unit and not on its
  // opponent.
  BuffAdd: (owner) => ({
    battleffectType: BattlEffectType.ADD_BUFF_EFFECT,
    effectId: Effect.ShieldUp,
    buff: buffOf(owner, FieldBuff.Shield),
  }),
  BuffLevelUp: replacing('BUFF_LEVEL_UP_EFFECT', Effect.Frenzy, FieldBuff.Frenzy),
  BuffOverride: replacing('BUFF_OVERRIDE_EFFECT', Effect.Harden, FieldBuff.Harden),
  BuffRemove: (spriteId) => ({
    battleffectType: BattlEffectType.REMOVE_BUFF_EFFECT,
    effectId: Effect.Dispel,
    spriteId,
    removebuffUids: [1],
  }),
  SendOrder: (spriteId) => ({ battleffectType: BattlEffectType.SEND_ORDER_EFFECT, effectId: Effect.Order, spriteId }),
  EnergyRecovery: (spriteId) => ({
    battleffectType: BattlEffectType.ENERGY_RECOVERY_EFFECT,
    effectId: Effect.EnergyFull,
    spriteId,
    effectValueMap: { [ENERGY]: 100 },
    spriteKeyMap: { [ENERGY]: 50 },
  }),
};

const { effects } = settingsForm(
  { effects: Object.keys(KINDS).join(',') },
  'Kinds of effect, or the names of hits in content/battle/effects.ts: a round each',
);
const names = effects.split(',');

/**
 * Names from `KINDS` win; any other name is looked up in `Effect` and shown as a plain hit, so it
 * has to be spelled exactly as a member there.
 */
function action(name: string, actor: SpriteInfo, target: SpriteInfo): ActionRecord {
  const show = KINDS[name] ?? hit(Reflect.get(Effect, name));
  const spriteId = actor[SPRITE_ID];
  // The hit starts from the target's maximum and not from its current troops, so the rounds don't
  // wear a unit down however many there are.
  const effectList = [show(spriteId, target[SPRITE_ID], target[TROOPS_MAX])];
  const skillId = ResTableMgr.tables.heroCfg[actor[PropType.HERO_ID]]?.atkSkillId ?? 0;
  return {
    actionType: ActionType.SKILL_EFFECT,
    spriteId,
    skillId,
    targetSpriteId: target[SPRITE_ID],
    success: true,
    effectList,
  };
}

await startDevClient({ player: [] });
const data = sampleBattle(ResTableMgr.tables, { left: ARMY, right: ARMY });
const { campInfos } = data.battleReport;
/**
 * Both sides have the same army, so equal indexes pair a unit with its twin. Without a twin, the
 * left unit would face itself.
 */
const pairs = campInfos[0].spriteInfoList.map((left, index) => ({
  left,
  right: campInfos[1].spriteInfoList[index] ?? left,
}));
// Clears what the sample battle does before the first round, so that only the chosen effects are
// seen.
data.battleReport.beforeList = [];
// Both units of a pair act in a round, left first, so five pairs make ten actions.
data.battleReport.roundList = names.map((name) => ({
  actionList: pairs.flatMap(({ left, right }) => [action(name, left, right), action(name, right, left)]),
}));

/**
 * Each change of round takes the next name off the front of `names`, and the text goes blank once
 * they run out. The heading is added before the scene switch so that it already listens when the
 * first round begins.
 */
const nameRounds = (label: Label) => EventMgr.on(CustomEvents.RoundChanged, () => (label.text = names.shift() ?? ''));
director.root.addChild(<Heading ref={nameRounds} bottom={40} />);
SceneMgr.SwitchScene(SceneType.SceneTypeBattleSingle, true, { data });
