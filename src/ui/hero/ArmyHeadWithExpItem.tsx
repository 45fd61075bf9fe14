import {
  Component,
  element,
  fadeOut,
  moveBy,
  parallel,
  prefab,
  ProgressBar,
  Solid,
  stopTweens,
  tween,
  type Label,
  type Size,
} from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { Amount, Bar, palette, Pressable } from '@/ui/kit';
import { showTipAt } from '@/ui/tips/showTipAt';
import { UIEffect } from '@/ui/UIEffect';
import { HeroHead, SmallHeroHead, type ArmyHeadItem } from './ArmyHeadItem';
import { HeroText } from './HeroText';

const FILL_SECONDS = 50 / 60;
const FLOAT = { seconds: 1.2, from: 24, way: 20 };

const GAIN_LOOKS = {
  plain: { color: '#00ff72', outline: { color: '#082120', width: 2 } },
  boosted: { color: '#ff9921', outline: { color: '#321305', width: 2 } },
};

/** Level and experience are those after the battle. */
interface ExpGain {
  heroId: number;
  level: number;
  heroExp: number;
  addExp: number;
  expBuffAddition?: boolean;
}

const needOf = (level: number) => ResTableMgr.row(ResTableNames.heroLevelCfg, level)?.exp ?? 0;

/** Counted in bars: a fill that passes 1 has crossed into a new level. At the top level the bar is full and still. */
function fillOf({ level, heroExp, addExp }: ExpGain) {
  const need = needOf(level);
  if (need === 0) return { current: 1, target: 1, perSecond: 0, crosses: false };
  const before = heroExp - addExp;
  const crosses = before < 0;
  const current = crosses ? 1 + before / (needOf(level - 1) || need) : before / need;
  const target = heroExp / need + Number(crosses);
  return { current, target, perSecond: (target - current) / FILL_SECONDS, crosses };
}

/** A head whose bar fills by the experience of a battle. */
export class ArmyHeadWithExpItem extends Component {
  head!: ArmyHeadItem;
  bar!: ProgressBar;
  /** Shows where the fill will end. */
  preview!: ProgressBar;
  gainLabel!: Label;
  floatingLabel!: Label;
  private fill = { current: 0, target: 0, perSecond: 0, crosses: false };

  refreshItem(gain: ExpGain, animate = false): void {
    this.head.refresh(gain.heroId, gain.level);
    for (const label of [this.gainLabel, this.floatingLabel]) {
      Object.assign(label, GAIN_LOOKS[gain.expBuffAddition ? 'boosted' : 'plain'], {
        text: gain.addExp > 0 ? `+${gain.addExp}` : '',
      });
    }
    this.fill = fillOf(gain);
    this.drawFill();
    this.endFloating();
    if (animate && gain.addExp > 0) this.float();
  }

  setData(gain: ExpGain): void {
    this.refreshItem(gain, true);
  }

  onclickBtnExp(): void {
    showTipAt(HeroText.AboutExperience, this.bar.node.toWorld());
  }

  override update(dt: number): void {
    const { fill } = this;
    if (fill.current >= fill.target) return;
    fill.current = Math.min(fill.current + fill.perSecond * dt, fill.target);
    if (fill.crosses && fill.current >= 1) {
      this.fill = { ...fill, current: fill.current - 1, target: fill.target - 1, crosses: false };
      this.head.effect.play(UIEffect.LevelUp);
    }
    this.drawFill();
  }

  protected override onDisable(): void {
    this.endFloating();
  }

  private drawFill(): void {
    this.bar.progress = this.fill.current;
    this.preview.progress = this.fill.target;
  }

  private float(): void {
    const { node } = this.floatingLabel;
    node.y = FLOAT.from;
    node.opacity = 255;
    tween(node, parallel(moveBy(FLOAT.seconds, { x: 0, y: FLOAT.way }), fadeOut(FLOAT.seconds)));
  }

  private endFloating(): void {
    stopTweens(this.floatingLabel.node);
    this.floatingLabel.node.opacity = 0;
  }
}

const layoutWith = (Head: typeof HeroHead, size: Size, barWidth: number) =>
  prefab(ArmyHeadWithExpItem, (item) => {
    const previewFill = <Solid color={palette.light} opacity={70} top={0} bottom={0} />;
    return (
      <node {...size}>
        <Head ref={(head) => (item.head = head)} top={0} />
        <Pressable name="BtnExp" left={0} right={0} bottom={0} height={44} onClick={() => item.onclickBtnExp()}>
          <Bar ref={(bar) => (item.bar = bar)} width={barWidth} height={8} top={4}>
            <ProgressBar ref={(bar) => (item.preview = bar)} bar={previewFill} fill>
              {previewFill}
            </ProgressBar>
          </Bar>
          <Amount ref={(label) => (item.gainLabel = label)} bottom={2} />
        </Pressable>
        <Amount ref={(label) => (item.floatingLabel = label)} opacity={0} />
      </node>
    );
  });

export const armyHeadWithExpPrefab = layoutWith(HeroHead, { width: 104, height: 168 }, 90);
export const smallHeadWithExpPrefab = layoutWith(SmallHeroHead, { width: 60, height: 110 }, 60);

export const ExpHead = element(armyHeadWithExpPrefab);
