/*
 * Gathers a hero's numbers from his record and the tables and spreads them over one row of
 * sciences and two columns of abilities. `open` fills the lists before it shows the popup; the
 * page that owns the popup calls `refresh` again while it is open, so the numbers follow the hero.
 * Closing merely hides the node, which is used again at the next opening.
 */
import { Component, element, prefab, type Node } from '@/engine';
import { PropType } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { propertyText } from '@/ui/goods';
import { heroRows, type ShownHero } from '@/ui/hero';
import { Divider, grid, Heading, HoverFrame, popIn } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { DetailText } from './DetailText';
import { abilityItemPrefab, type Ability } from './HeroAbilityDetailItem';
import { scienceItemPrefab } from './ScienceItem';
import { sciencesOf, type Science } from './sciences';

/**
 * Three entries and the ten battle properties make 13: 7 go to the left column and the remaining 6
 * to the right.
 */
const ROWS_A_COLUMN = 7;

/**
 * The order here is the order on screen, and it also decides which properties fall into which
 * column.
 */
const BATTLE_PROPS = [
  PropType.TROOPS_MAX,
  PropType.KINETIC_ATTACK,
  PropType.ENERGY_ATTACK,
  PropType.PSIONIC_ATTACK,
  PropType.KINETIC_DEFENSE,
  PropType.ENERGY_DEFENCE,
  PropType.KINETIC_HIT,
  PropType.ENERGY_MAX,
  PropType.ENERGY_RECOVERY,
  PropType.PSIONIC_DEFENCE_RATIO,
];

/** The popup with all numbers of one of the player's heroes. */
export class HeroAbilityDetailPart extends Component {
  box!: Node;
  sciences!: TemplateList<Science>;
  leftColumn!: TemplateList<Ability>;
  rightColumn!: TemplateList<Ability>;

  open(record: ShownHero): void {
    // Filling comes first, so that the popup does not appear with the numbers of the hero shown
    // before.
    this.refresh(record);
    this.node.active = true;
    popIn(this.box);
    SoundManager.playEffectByID(EffectType.tips_on);
  }

  refresh(record: ShownHero): void {
    const { hero, soldier } = heroRows(record.heroId);
    if (!hero || !soldier) return;
    // A property that the record lacks, or a record without any numbers, is shown as 0.
    const prop = (propType: PropType) => propertyText({ propType, propValue: record.mainProps?.[propType] ?? 0 });
    const abilities = [
      { name: caption(DetailText.SoldierLevel), value: String(record.soldierLevel) },
      prop(PropType.KINETIC_ARMOR),
      { name: caption(DetailText.ShieldLevel), value: String(soldier.shieldLevel) },
      ...BATTLE_PROPS.map(prop),
    ];
    // Losses are left out here: a science of 20 with a bonus of -3 has the bonus raised to 0 and
    // reads 20, while the page itself shows 20(-3). The spread makes new objects, so those from
    // `sciencesOf` keep their real bonus.
    this.sciences.fill(sciencesOf(record, hero).map((science) => ({ ...science, bonus: Math.max(science.bonus, 0) })));
    this.leftColumn.fill(abilities.slice(0, ROWS_A_COLUMN));
    this.rightColumn.fill(abilities.slice(ROWS_A_COLUMN));
  }

  onclickBtnClose(): void {
    this.node.active = false;
    SoundManager.playEffectByID(EffectType.tips_off);
  }
}

export const AbilityPopup = element(
  prefab(HeroAbilityDetailPart, (part) => (
    <node fill active={false}>
      <HoverFrame
        ref={(box) => (part.box = box)}
        title={caption(DetailText.Abilities)}
        width={640}
        height={616}
        onClose={() => part.onclickBtnClose()}
      >
        <Heading text="基础能力" left={grid.padding} top={grid.popupHead} />
        <PlainList
          ref={(list) => (part.sciences = list)}
          row={scienceItemPrefab}
          direction="row"
          gap={4}
          left={grid.padding}
          top={132}
        />
        <Divider left={grid.padding} right={grid.padding} top={216} />
        <Heading text="详细能力" left={grid.padding} top={232} />
        <PlainList ref={(list) => (part.leftColumn = list)} row={abilityItemPrefab} gap={0} left={20} top={276} />
        <PlainList ref={(list) => (part.rightColumn = list)} row={abilityItemPrefab} gap={0} right={20} top={276} />
      </HoverFrame>
    </node>
  )),
);
