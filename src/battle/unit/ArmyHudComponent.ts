import type { FightWordData } from '@/battle/ActionUtil';
import { getCellDataByIndex } from '@/battle/single/field';
import { fadeIn, fadeOut, stopTweens, tween, type Label, type Node, type Sprite } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { getHeroQualityResName10 } from '@/runtime/looks';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { troopSignOf } from '@/ui/hero';
import type { ArmyLogic } from './ArmyLogic';
import type { FightWordPoint } from './FightWordPoint';
import { ViewComponent } from './ViewComponent';

const GROUNDS = { left: 'BattleUI/BattleUI_ui_lanse10', right: 'BattleUI/BattleUI_ui_hongse10' };
const BADGE = { x: 0, y: 0, zIndex: -20 };
const WORDS = { x: 0, y: 0, zIndex: -10 };

function shine({ node }: Sprite, isOn: boolean): void {
  stopTweens(node);
  tween(node, isOn ? fadeIn(0.08) : fadeOut(0.15));
}

/** Puts a unit on its cell, dresses the cell, and lets the unit's words rise. */
export class ArmyHudComponent extends ViewComponent<ArmyLogic> {
  cellBg!: Sprite;
  /** Shines while the unit acts. */
  cellLight!: Sprite;
  /** Rings the cell while another unit aims at it. */
  targetMark!: Sprite;
  /** Holds the tag, at the unit's anchor. */
  badge!: Node;
  /** Holds head, quality letter, troop sign and level. */
  tag!: Node;
  icon!: Sprite;
  typeBg!: Sprite;
  level!: Label;
  type!: Sprite;
  fightWordParent!: FightWordPoint;

  protected OnInit(): void {
    const unit = this.Logic;
    Object.assign(this.node, getCellDataByIndex(unit.attr.getCellIndex()));
    this.cellBg.frame = unit.isRightCamp ? GROUNDS.right : GROUNDS.left;
    this.cellLight.color = unit.campColour;
    this.dressBadge();

    // In the top layer no figure or effect covers them, and the right camp's mirror does not turn them.
    const { AbartEffectLayer, textScale } = unit.battle.layers;
    for (const node of [this.tag, this.fightWordParent.node]) node.scale = textScale;
    unit.place(this.badge, AbartEffectLayer, BADGE);
    unit.place(this.fightWordParent.node, AbartEffectLayer, WORDS);

    this.refreshBadge();
    whileAlive(
      this,
      onEvent(CustomEvents.ToShowUIState, () => tween(this.badge, fadeIn(0.3))),
      this.onOwnTroopsChanged(() => this.refreshBadge()),
    );
  }

  lightCell(isActing: boolean): void {
    shine(this.cellLight, isActing);
  }

  /** The mark has the colour of the actor's camp. Without an actor it goes out. */
  markAsTargetOf(actor: ArmyLogic | undefined): void {
    if (actor) this.targetMark.color = actor.campColour;
    shine(this.targetMark, actor !== undefined);
  }

  showWord(data: FightWordData): void {
    this.Logic.battle.getEffectPoolMgr().getFightWordEffect_normal((word) => this.float(word, data));
  }

  showCrit(data: FightWordData): void {
    this.Logic.battle.getEffectPoolMgr().getFightWordEffect_art((word) => this.float(word, data));
  }

  private float(word: Node | null, data: FightWordData): void {
    if (!word) return;
    const recoverFightWord = () => this.Logic.battle.getEffectPoolMgr().recoverEffect(word);
    if (data.context) this.fightWordParent.float(word, data, recoverFightWord);
    else recoverFightWord();
  }

  private dressBadge(): void {
    const { attr } = this.Logic;
    this.icon.frame = attr.getHeroBattleHead();
    this.typeBg.frame = `BattleUI/${getHeroQualityResName10(attr.heroCfg?.quality ?? 0)}`;
    this.level.text = String(attr.getHeroLevel());
    this.type.frame = troopSignOf(attr.soldierCfg);
  }

  private refreshBadge(): void {
    this.badge.visible = this.Logic.attr.getTroopsRatio() > 0;
  }
}
