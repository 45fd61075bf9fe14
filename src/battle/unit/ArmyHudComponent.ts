import type { FightWordData } from '@/battle/ActionUtil';
import { getCellDataByIndex } from '@/battle/single/field';
import { fadeIn, fadeOut, fadeTo, Solid, stopTweens, tween, type Label, type Node, type Sprite } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { getHeroQualityResName10 } from '@/runtime/looks';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { troopSignOf } from '@/ui/hero';
import { palette } from '@/ui/kit';
import type { ArmyLogic } from './ArmyLogic';
import type { FightWordPoint } from './FightWordPoint';
import { ViewComponent } from './ViewComponent';

/** `quality` is counted from the unit's anchor, as the screen shows it. */
const CAMPS = {
  left: { ground: 'BattleUI/BattleUI_ui_lanse10', light: palette.light, quality: { x: 32, y: 66 } },
  right: { ground: 'BattleUI/BattleUI_ui_hongse10', light: palette.enemy, quality: { x: 27, y: 66 } },
};
const campOf = ({ isRightCamp }: ArmyLogic) => (isRightCamp ? CAMPS.right : CAMPS.left);
const BADGE = { x: 0, y: 0, zIndex: -20 };
const WORDS = { x: 0, y: 0, zIndex: -10 };
const LIGHT_OPACITY = 60;

function shine(node: Node, opacity: number): void {
  stopTweens(node);
  tween(node, opacity > 0 ? fadeTo(0.08, opacity) : fadeOut(0.15));
}

/** Puts a unit on its cell, dresses the cell, and lets the unit's words rise. */
export class ArmyHudComponent extends ViewComponent<ArmyLogic> {
  cellBg!: Sprite;
  /** Shines while the unit acts. */
  cellLight!: Solid;
  /** Frames the cell while another unit aims at it. */
  targetMark!: Node;
  /** Holds the next four. */
  badge!: Node;
  icon!: Sprite;
  typeBg!: Sprite;
  level!: Label;
  type!: Sprite;
  fightWordParent!: FightWordPoint;

  protected OnInit(): void {
    const unit = this.Logic;
    const camp = campOf(unit);
    Object.assign(this.node, getCellDataByIndex(unit.attr.getCellIndex()));
    this.cellBg.frame = camp.ground;
    this.cellLight.color = camp.light;
    this.typeBg.node.position = camp.quality;
    this.dressBadge();

    // In the top layer no figure or effect covers them, and the right camp's mirror does not turn them.
    const { AbartEffectLayer } = unit.battle.layers;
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
    shine(this.cellLight.node, isActing ? LIGHT_OPACITY : 0);
  }

  /** The mark has the colour of the actor's camp. Without an actor it goes out. */
  markAsTargetOf(actor: ArmyLogic | undefined): void {
    if (actor) for (const edge of this.targetMark.getComponentsInChildren(Solid)) edge.color = campOf(actor).light;
    shine(this.targetMark, actor ? 255 : 0);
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
