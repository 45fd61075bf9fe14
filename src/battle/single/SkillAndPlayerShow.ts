import type { SkillRow } from '@/battle/tables';
import type { ArmyLogic } from '@/battle/unit/ArmyLogic';
import {
  call,
  changeTo,
  Component,
  delay,
  ease,
  fadeIn,
  fadeOut,
  parallel,
  tween,
  type Label,
  type Node,
  type Sprite,
} from '@/engine';
import { HurtType } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';

const LOOKS: Record<HurtType, { ground: string; shadow: string }> = {
  [HurtType.KINETIC]: { ground: 'BattleUI_bg_dongneng', shadow: '#ed9329' },
  [HurtType.ENERGY]: { ground: 'BattleUI_bg_nengliang', shadow: '#148ba8' },
  [HurtType.PSIONIC]: { ground: 'BattleUI_bg_lingneng', shadow: '#8a14a8' },
  [HurtType.ASSIST]: { ground: 'BattleUI_bg_fuzhu', shadow: '#49c8a9' },
};

/** The unit begins to move while the banner still lingers. */
const SECONDS = { open: 0.18, hold: 0.4, linger: 0.3, fade: 0.14 };

/** The banner with which a hero announces a skill. It opens from its unit towards the enemy. */
export class SkillAndPlayerShow extends Component {
  /** Holds the banner, at its own size whatever the field's zoom. */
  holder!: Node;
  banner!: Node;
  bigBg!: Sprite;
  smallBg!: Sprite;
  head!: Sprite;
  heroName!: Label;
  skillName!: Label;
  skillNameShadow!: Label;

  init(unit: ArmyLogic, skill: SkillRow, { onAnnounced, onGone }: Record<'onAnnounced' | 'onGone', () => void>): void {
    const { heroCfg } = unit.attr;
    const { ground, shadow } = LOOKS[heroCfg?.atkType ?? HurtType.KINETIC];
    this.bigBg.frame = `BattleUI/${ground}`;
    this.smallBg.frame = `BattleUI/${ground}01`;
    // The unit's tag shows it too, so no banner waits for it.
    this.head.frame = unit.attr.getHeroBattleHead();
    this.heroName.text = caption(heroCfg?.name);
    this.skillName.text = this.skillNameShadow.text = caption(skill.name);
    this.skillNameShadow.color = shadow;

    // The right camp's banner is mirrored; its texts are turned back.
    for (const { node } of [this, this.heroName, this.skillName, this.skillNameShadow]) node.scaleX = unit.facing;
    this.holder.scale = unit.battle.layers.textScale;
    this.banner.opacity = 0;
    this.banner.scaleX = 0.3;
    tween(
      this.banner,
      parallel(changeTo('scaleX', SECONDS.open, 1, ease.cubicOut), fadeIn(SECONDS.open, ease.cubicOut)),
      delay(SECONDS.hold),
      call(onAnnounced),
      delay(SECONDS.linger),
      fadeOut(SECONDS.fade),
      call(onGone),
    );
  }
}
