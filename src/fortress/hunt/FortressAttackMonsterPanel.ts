/*
 * Shows one monster group's name, picture, drops and price, and sends the attack request for its
 * place. The group first comes from the opening arguments; once the monster at that place changes,
 * the newer group takes over and the panel is drawn again. The place itself stays that of the
 * arguments throughout.
 */
import type { Label, RichText, Sprite } from '@/engine';
import { ordersCost } from '@/fortress/details';
import type { Forces } from '@/fortress/Forces';
import type { FortressPlace, MonsterInfo } from '@/fortress/messages';
import { isAt } from '@/fortress/rules/places';
import type { MonsterGroupRow } from '@/fortress/tables';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { GameTools } from '@/ui/GameTools';
import { goodsOfDropRow, type GoodsRow } from '@/ui/goods';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { groupOf, isForTeams, monsterName, monsterPicture, type GradeBadge } from './grades';

interface Prey extends FortressPlace {
  fortressMonsterGroupCfg: MonsterGroupRow;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.FortressAttackMonsterPanel]: Prey;
  }
}

/** A monster that is hunted alone: what it costs and what it may drop. */
export class FortressAttackMonsterPanel extends UIPanelBase<Prey> {
  title!: Label;
  icon!: Sprite;
  badge!: GradeBadge;
  description!: Label;
  forces!: Forces;
  rewards!: GoodsRow;
  cost!: RichText;

  protected override readonly wiring = [
    onEvent(CustomEvents.MonsterAreaDataChanged, ({ fortressId, monsterInfo }) => {
      // The event can tell of other fortresses and places, so both the fortress and the place must
      // match before the change is taken.
      if (fortressId === this.cachedParms.fortressId && isAt(this.cachedParms)(monsterInfo)) this.take(monsterInfo);
    }),
  ];
  /**
   * Null until a change arrives for this place; from then on refresh prefers it to the group in
   * the arguments, which are not altered.
   */
  private latest: MonsterGroupRow | null = null;

  protected override refresh(): void {
    const group = this.latest ?? this.cachedParms.fortressMonsterGroupCfg;
    const drops = GameTools.getRewardsForCommonFormat(group.dropRandom);
    this.title.text = monsterName(group);
    this.icon.picture = monsterPicture(group);
    this.badge.show(group);
    this.description.text = caption(group.describe);
    this.forces.show(group.monsterArmyId);
    this.rewards.fill(drops.map(goodsOfDropRow));
    this.cost.text = ordersCost(group.costMilitaryOrders);
  }

  /**
   * The request names the place, not the monster, so it concerns whatever stands there when it is
   * handled. The panel closes without waiting for a reply.
   */
  onclickBtnAttack(): void {
    const { fortressId, page, index } = this.cachedParms;
    ModelMgr.FortressModel.reqFortressMonsterBattle(fortressId, page, index);
    this.close();
  }

  /** Others hunt here too. */
  private take(monster: MonsterInfo): void {
    const group = groupOf(monster);
    // No group means that the place is empty or has no attacks left. A team monster closes the
    // panel too, since FortressMonsterItem opens the team list for those.
    if (!group || isForTeams(group)) return this.close();
    this.latest = group;
    this.refresh();
  }
}
