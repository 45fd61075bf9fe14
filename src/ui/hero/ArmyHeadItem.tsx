import { Component, element, prefab, type Label, type Node } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { EffectView, type EffectHolder } from '@/ui/EffectHolder';
import { Amount, Caption, Chosen, FlagView, type Flag } from '@/ui/kit';
import { heroLook } from './heroLook';
import { HeroPortraitView, type HeroPortrait } from './HeroPortrait';
import { HeroText } from './HeroText';

export const HEAD_SIZE = { width: 96, height: 124 };
const FACE = { width: 90, height: 94 };

/** A hero's face with his name and level. It takes no touches. */
export class ArmyHeadItem extends Component {
  portrait!: HeroPortrait;
  heroName!: Label;
  level!: Label;
  breachMark!: Flag;
  selection!: Node;
  /** Lies over the face. */
  effect!: EffectHolder;

  /** Without a gene level the head says nothing of breakthroughs. */
  refresh(heroId: number, level: number, geneLevel = 0, selected = false): void {
    const { name, nameColor } = heroLook(heroId);
    this.portrait.show(heroId);
    this.heroName.text = name;
    this.heroName.color = nameColor;
    this.level.text = String(level);
    this.drawBreachMark(level, geneLevel);
    this.setSelect(selected);
  }

  /** As the row of a list. */
  setData({ heroId, level }: { heroId: number; level: number }): void {
    this.refresh(heroId, level);
  }

  setSelect(on: boolean): void {
    this.selection.active = on;
  }

  private drawBreachMark(level: number, geneLevel: number): void {
    const isMax = geneLevel === ResTableMgr.rows(ResTableNames.geneLevelCfg).length;
    const isReady = level === ResTableMgr.row(ResTableNames.geneLevelCfg, geneLevel)?.heroLevelLimit;
    this.breachMark.kind = isMax ? 'dark' : 'light';
    this.breachMark.text = isMax ? caption(HeroText.GeneMax) : isReady ? caption(HeroText.CanBreach) : '';
  }
}

/** The portrait shrinks; the level, the marks and the troops' sign keep the size at which they can be read. */
const Face = ({ head, scale }: { head: ArmyHeadItem; scale: number }) => (
  <node width={FACE.width * scale} height={FACE.height * scale} top={4}>
    <HeroPortraitView
      ref={(portrait) => ((head.portrait = portrait).troopSign.node.scale = 1 / scale)}
      {...FACE}
      scale={scale}
    />
    <Amount ref={(label) => (head.level = label)} left={5 * scale} top={0} />
    <FlagView ref={(flag) => (head.breachMark = flag)} right={0} top={0} height={24} />
    <Chosen ref={(frame) => (head.selection = frame.node)} active={false} />
    <EffectView ref={(effect) => (head.effect = effect)} scale={scale} />
  </node>
);

export const HeroHead = element(
  prefab(ArmyHeadItem, (head) => (
    <node {...HEAD_SIZE}>
      <Face head={head} scale={1} />
      <Caption ref={(label) => (head.heroName = label)} bottom={0} maxWidth={HEAD_SIZE.width} overflow="shrink" />
    </node>
  )),
);

/** For a whole lineup in little room, which leaves none for names. */
export const smallHeroHeadPrefab = prefab(ArmyHeadItem, (head) => (
  <node width={60} height={68}>
    <Face head={head} scale={2 / 3} />
    <Caption ref={(label) => (head.heroName = label)} active={false} />
  </node>
));

export const SmallHeroHead = element(smallHeroHeadPrefab);
