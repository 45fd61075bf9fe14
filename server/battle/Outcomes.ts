/*
 * Carries out blows, healing and buffs on a unit and records the outcome in numbers read after the
 * change. The records go through one `EffectChains`, so those for the same unit nest in the order
 * of the calls. `take` ends an action and starts new chains. Energy differs: the caller has
 * already changed it, and here it is only recorded.
 */
import type { BattleBuff, HitRecord } from '@/battle/messages';
import { BattlEffectType, PropType } from '@/runtime/config/CommonEnum';
import type { Blow } from './blows';
import { EffectChains } from './EffectChains';
import type { Rulebook } from './Rulebook';
import type { Buff, Unit } from './Unit';

/** Every change of a unit: each method makes it and writes it down, so that record and state cannot part. */
export class Outcomes {
  private chains = new EffectChains();
  private lastBuffUid = 0;

  constructor(private readonly rules: Rulebook) {}

  /** Hands over what has been written since the last call, as the effects of one action. */
  take() {
    const { list } = this.chains;
    // A new object is needed because the old one remembers each unit's last record and would hang
    // later effects into a list already handed over.
    this.chains = new EffectChains();
    return list;
  }

  /** A hit without values. */
  visual(effectId: number, source: Unit, target: Unit): HitRecord {
    const { animationTime } = this.rules.effect(effectId);
    return {
      effectId,
      battleffectType: BattlEffectType.COMMON_EFFECT,
      srcSpriteId: source.id,
      targeterId: target.id,
      ...(animationTime > 0 && { animationTime }),
    };
  }

  hurt(effectId: number, source: Unit, target: Unit, { loss, flags }: Blow): void {
    const { absorbed, lost } = target.suffer(loss);
    const shield = (value: number) => absorbed > 0 && { [PropType.ENERGY_HURT_SHIED_VALUE]: value };
    // With 100 troops, a shield of 30 and a loss of 50, the first map says what is left (80 and
    // 0), the second what changed (-20 and 30). A loss of 0 brings flags but no maps.
    this.land(effectId, source, target, {
      ...flags,
      ...(loss > 0 && {
        targetPropMap: { [PropType.TROOPS]: target.troops, ...shield(target.shield) },
        effectValueMap: { [PropType.TROOPS]: 0 - lost, ...shield(absorbed) },
      }),
    });
    // Comes after `land`, so that the removal hangs behind the hit that used up the shield. Buffs
    // of other rules hold a shield of 0 too, hence the test of the rule.
    const broken = target.buffs.filter((buff) => buff.row.rule === 'shield' && buff.shield === 0);
    if (target.isAlive) this.removeBuffs(target, broken);
  }

  heal(effectId: number, source: Unit, target: Unit, amount: number): void {
    const healed = target.heal(amount);
    this.land(effectId, source, target, {
      targetPropMap: { [PropType.TROOPS]: target.troops },
      effectValueMap: { [PropType.TROOPS]: healed },
    });
  }

  /** A buff that the unit has already rises a level where there is one, and otherwise starts afresh. */
  addBuff(unit: Unit, buffId: number): void {
    const old = unit.buffs.find(({ row }) => row.buffId === buffId);
    const higher = old && this.rules.buffAt(buffId, old.row.level + 1);
    // From level 1 the buff goes to level 2 if such a row exists; at its top level it takes the
    // same row again.
    const row = higher ?? old?.row ?? this.rules.buff(buffId);
    const uid = ++this.lastBuffUid;
    const shield = row.rule === 'shield' ? Math.ceil(row.amount * unit.troopsMax) : 0;
    // `suffer` drains shields in this order, so a renewed one, put last, is used after the others.
    // The rest of the replaced shield is lost. A `cycleCount` of 0 means no end.
    unit.buffs = [
      ...unit.buffs.filter((buff) => buff !== old),
      { uid, row, shield, turnsLeft: row.cycleCount || Infinity },
    ];

    const buff: BattleBuff = { buffUid: uid, buffId, buffLevel: row.level, ownerSpriteId: unit.id };
    const added = { effectId: row.addEffectId, buff };
    const replacement = higher ? BattlEffectType.BUFF_LEVEL_UP_EFFECT : BattlEffectType.BUFF_OVERRIDE_EFFECT;
    this.chains.add(
      unit,
      old
        ? { ...added, battleffectType: replacement, removebuffUid: old.uid }
        : { ...added, battleffectType: BattlEffectType.ADD_BUFF_EFFECT },
    );
  }

  removeBuffs(unit: Unit, buffs: readonly Buff[], effectId?: number): void {
    const [first] = buffs;
    if (!first) return;
    // Compares objects, not uids, so `buffs` must hold the unit's own. The record below needs this
    // done first, as it gives the shield that remains.
    unit.buffs = unit.buffs.filter((buff) => !buffs.includes(buff));
    const losesShield = buffs.some(({ row }) => row.rule === 'shield');
    this.chains.add(unit, {
      effectId: effectId ?? first.row.removeEffectId,
      battleffectType: BattlEffectType.REMOVE_BUFF_EFFECT,
      spriteId: unit.id,
      removebuffUids: buffs.map((buff) => buff.uid),
      ...(losesShield && { spriteKeyMap: { [PropType.ENERGY_HURT_SHIED_VALUE]: unit.shield } }),
    });
  }

  /** Tells of a change of energy that has been made. */
  showEnergy(effectId: number, unit: Unit, change: number): void {
    if (change === 0) return;
    this.chains.add(unit, {
      effectId,
      battleffectType: BattlEffectType.ENERGY_RECOVERY_EFFECT,
      spriteId: unit.id,
      effectValueMap: { [PropType.ENERGY]: unit.energy },
      spriteKeyMap: { [PropType.ENERGY]: change },
    });
  }

  order(effectId: number, unit: Unit): void {
    this.chains.add(unit, { effectId, battleffectType: BattlEffectType.SEND_ORDER_EFFECT, spriteId: unit.id });
  }

  /** Changes nothing: the effect's type has a word, which rises over the unit. */
  word(effectId: number, unit: Unit): void {
    this.chains.add(unit, this.visual(effectId, unit, unit));
  }

  private land(effectId: number, source: Unit, target: Unit, values: Partial<HitRecord>): void {
    this.chains.add(target, { ...this.visual(effectId, source, target), ...values });
    const { impactEffectId } = this.rules.effect(effectId);
    // A hit without `targetPropMap`, such as a dodged one, gets no impact; one that the shield
    // absorbed whole does.
    if (impactEffectId && values.targetPropMap) this.chains.add(target, this.visual(impactEffectId, source, target));
  }
}
