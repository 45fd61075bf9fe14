import { DetailText } from '@/crew/detail/DetailText';
import { nextBreach, type Breach } from '@/crew/rules/genes';
import { element, prefab, Sprite, type Label, type Node } from '@/engine';
import type { HeroInfo } from '@/player/messages';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored } from '@/runtime/text';
import { onRoute } from '@/runtime/wiring';
import { EffectView } from '@/ui/EffectHolder';
import { Body, Caption, Divider, grid, Heading, PrimaryButton, Row, Sign } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { ATTRIBUTE_WIDTH, attributeItemPrefab, type Attribute } from './AttributeItem';
import { CollegeText } from './CollegeText';
import { consumeItemPrefab } from './ConsumeItem';
import { GeneTab } from './GeneTab';
import { GeneTabFrame } from './GeneTabFrame';
import { COLLEGE_COLORS } from './looks';

const geneLevelText = (geneLevel: number) => `${caption(CollegeText.GeneLevel)}${geneLevel}`;

const linesOf = ({ geneLevel, level, soldierLevel }: Breach['after']): Attribute[] => [
  { nameId: CollegeText.LevelCap, value: ResTableMgr.row(ResTableNames.geneLevelCfg, geneLevel)?.heroLevelLimit ?? 0 },
  { nameId: CollegeText.HeroLevel, value: level },
  { nameId: DetailText.SoldierLevel, value: soldierLevel },
];

/** Raises a hero's gene level, and with it the level that he can reach. */
export class BreachPanel extends GeneTab {
  presentGene!: Label;
  nextGene!: Label;
  presentValues!: TemplateList<Attribute>;
  afterValues!: TemplateList<Attribute>;
  maxSign!: Node;
  /** The conditions or the price, and the key. */
  actionPart!: Node;
  heading!: Label;
  conditions!: TemplateList<Attribute>;

  protected override readonly wiring = [
    onRoute(RoutoType.UpgradeGeneLevel, ({ heroId }) => this.showRise(heroId, { x: 35, y: 40 })),
  ];

  protected drawHero(hero: HeroInfo): void {
    const breach = nextBreach(ResTableMgr.tables, hero);
    this.presentGene.text = geneLevelText(hero.geneLevel);
    this.nextGene.text = geneLevelText((breach?.after ?? hero).geneLevel);
    this.presentValues.fill(linesOf(hero));
    this.afterValues.fill(breach ? linesOf(breach.after) : []);
    this.maxSign.active = breach === null;
    this.actionPart.active = breach !== null;
    if (breach) this.drawNeeds(hero, breach);
  }

  /** With a condition unmet it asks all the same, and the server says which. */
  btnBreach(): void {
    if (!this.tellOfLack()) ModelMgr.MilitaryCcollegeModel.onReqMsgUpgradeGeneLevel(this.heroId);
  }

  private drawNeeds(hero: HeroInfo, { needs, price }: Breach): void {
    const { collegeLevel } = ModelMgr.MilitaryCcollegeModel;
    const conditions = [
      { nameId: CollegeText.NeedsHeroLevel, needed: needs.heroLevel, reached: hero.level },
      { nameId: CollegeText.NeedsCollegeLevel, needed: needs.collegeLevel, reached: collegeLevel },
    ];
    const areMet = conditions.every(({ needed, reached }) => reached >= needed);
    this.heading.text = caption(areMet ? CollegeText.Cost : CollegeText.Conditions);
    this.conditions.node.active = !areMet;
    this.conditions.fill(
      conditions.map(({ nameId, needed, reached }) => ({
        nameId,
        value: colored(needed, reached >= needed ? COLLEGE_COLORS.met : COLLEGE_COLORS.notEnough),
      })),
    );
    this.drawPrice(areMet ? price : []);
    if (!areMet) this.actionKey.node.gray = true;
  }
}

const SIDE = { width: ATTRIBUTE_WIDTH, top: 8, height: 192 };
const LINES = { row: attributeItemPrefab, top: 56, gap: 10 };

export const BreachTab = element(
  prefab(BreachPanel, (tab) => (
    <GeneTabFrame tab={tab}>
      <node {...SIDE} left={0}>
        <Heading ref={(label) => (tab.presentGene = label)} left={0} top={0} />
        <PlainList ref={(list) => (tab.presentValues = list)} name="PresentValues" {...LINES} />
        <node x={-120} y={-64}>
          <EffectView ref={(effect) => (tab.numbersEffect = effect)} />
        </node>
      </node>
      <Sign sign="next" size={56} tone="light" top={92} />
      <node {...SIDE} right={0}>
        <Heading ref={(label) => (tab.nextGene = label)} tone="light" left={0} top={0} />
        <PlainList ref={(list) => (tab.afterValues = list)} name="AfterValues" {...LINES} />
      </node>
      <Divider left={0} right={0} bottom={grid.keyHeight + grid.gap} />
      <node ref={(sign) => (tab.maxSign = sign)} fill active={false}>
        <Sprite frame="Common/Common_icon_manji02" width={72} height={72} right={SIDE.width - 96} top={88} />
        <Body text={caption(CollegeText.TopGeneLevel)} tone="warm" bottom={0} height={grid.keyHeight} />
      </node>
      <node ref={(part) => (tab.actionPart = part)} left={0} right={0} bottom={0} height={grid.keyHeight}>
        <Row left={0} gap={16}>
          <Caption ref={(label) => (tab.heading = label)} />
          <PlainList ref={(list) => (tab.conditions = list)} row={attributeItemPrefab} gap={0} />
          <PlainList ref={(list) => (tab.consumption = list)} row={consumeItemPrefab} direction="row" />
        </Row>
        <PrimaryButton
          ref={(key) => (tab.actionKey = key)}
          name="BtnBreach"
          text={caption(CollegeText.Breach)}
          width={200}
          right={0}
          onClick={() => tab.btnBreach()}
        />
      </node>
    </GeneTabFrame>
  )),
);
