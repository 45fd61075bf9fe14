import { SCIENCE_TEXTS } from '@/crew/detail/sciences';
import { geneBounds, isEmptyGroup, optimizationPrice } from '@/crew/rules/genes';
import { SCIENCES } from '@/crew/rules/heroProps';
import { element, prefab, type Node } from '@/engine';
import type { HeroInfo, PropMap } from '@/player/messages';
import { ActorCountType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { onAnyEvent } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import { EffectView } from '@/ui/EffectHolder';
import { heroLook } from '@/ui/hero';
import {
  Caption,
  Divider,
  Fact,
  grid,
  Paragraph,
  PrimaryButton,
  QuietButton,
  Row,
  SecondaryButton,
  type Key,
} from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { attributeComparisonPrefab, COMPARISON_COLUMNS, type Comparison } from './AttributeComparison';
import { CollegeText } from './CollegeText';
import { ConsumeItem, consumeItemPrefab } from './ConsumeItem';
import { GeneTab } from './GeneTab';
import { GeneTabFrame } from './GeneTabFrame';

const caps = (): PropMap => geneBounds(ModelMgr.MilitaryCcollegeModel.getMCConfigByLevel().geneOptimizeMax);

/** Draws new bonuses to a hero's sciences, which the player takes or leaves. */
export class OptimizationPanel extends GeneTab {
  values!: TemplateList<Comparison>;
  startTip!: Node;
  startKeys!: Node;
  decisionKeys!: Node;
  replaceKey!: Key;

  protected override readonly wiring = [
    onAnyEvent([CustomEvents.MCEventOptimizationStreAttr, CustomEvents.PushActorCountChange], () => this.draw()),
  ];

  protected drawHero(hero: HeroInfo): void {
    const { mainProps, heroGene } = hero;
    const offered = ModelMgr.MilitaryCcollegeModel.offeredGenes(hero);
    const doneToday = ModelMgr.PlayerModel.getActorCountInfo(ActorCountType.GENE_IMPROVED_COUNT)?.count ?? 0;
    const most = caps();
    this.values.fill(
      SCIENCE_TEXTS.map(({ type, name }) => ({
        nameId: name,
        defaultValue: mainProps[type] ?? 0,
        curAddValue: heroGene.curGroup[type] ?? 0,
        newAddValue: offered[type],
        maxAddValue: most[type] ?? 0,
      })),
    );
    this.startTip.active = this.startKeys.active = isEmptyGroup(offered);
    this.decisionKeys.active = !this.startKeys.active;
    this.drawPrice(optimizationPrice(ResTableMgr.tables, doneToday));
  }

  btnOptimization(): void {
    const { hero } = this;
    if (!hero || this.tellOfLack()) return;
    const most = caps();
    if (SCIENCES.every((science) => hero.heroGene.curGroup[science] === most[science])) return this.warnAtCap(hero);
    if (!ModelMgr.MilitaryCcollegeModel.onReqMsgGenerateGeneGroup(hero.heroId)) return;
    SoundManager.playEffectByID(EffectType.gene_optimization);
    for (const line of this.consumption.node.getComponentsInChildren(ConsumeItem)) line.playYhEff();
  }

  btnSChanged(): void {
    ModelMgr.MilitaryCcollegeModel.onReqMsgReplaceGeneGroup(this.heroId);
    this.showRise(this.heroId, { x: 0, y: 0 });
  }

  btnSSave(): void {
    ModelMgr.MilitaryCcollegeModel.declineGenes(this.heroId);
    this.draw();
  }

  btnSRecovery(): void {
    UIManager.showHoverPanel(UIPanelType.MiliCollegeDialogBox, {
      title: caption(CollegeText.RestoreTitle),
      hero: { heroId: this.heroId, heroData: Object.values(this.hero?.heroGene.historyGroup ?? {}) },
    });
  }

  private warnAtCap({ heroId }: HeroInfo): void {
    const college = ModelMgr.MilitaryCcollegeModel;
    const isLastLevel = college.collegeLevel === ResTableMgr.rows(ResTableNames.militaryCollegeCfg).length;
    SoundManager.playEffectByID(EffectType.fail_tip);
    askToConfirm({
      text: isLastLevel ? CollegeText.AskAtLastCap : CollegeText.AskAtCap,
      values: [heroLook(heroId).name],
      onConfirm: () => college.onReqMsgGenerateGeneGroup(heroId),
    });
  }
}

const KEYS = { right: 0, bottom: 0, gap: 12 };

export const OptimizationTab = element(
  prefab(OptimizationPanel, (tab) => (
    <GeneTabFrame tab={tab}>
      <Caption text={caption(CollegeText.PresentValues)} left={COMPARISON_COLUMNS.present} top={0} />
      <Caption text={caption(CollegeText.NewValues)} left={COMPARISON_COLUMNS.next} top={0} />
      <node name="Values" left={0} right={0} top={36} height={176}>
        <PlainList ref={(list) => (tab.values = list)} row={attributeComparisonPrefab} gap={0} />
        <Paragraph
          ref={(label) => (tab.startTip = label.node)}
          text={caption(CollegeText.OptimizeHint)}
          size={20}
          tone="muted"
          left={COMPARISON_COLUMNS.next}
          right={0}
        />
        <node left={0} width={0}>
          <EffectView ref={(effect) => (tab.numbersEffect = effect)} />
        </node>
      </node>
      <Divider left={0} right={0} bottom={grid.keyHeight + grid.gap} />
      <Fact text={caption(CollegeText.Cost)} left={0} bottom={0}>
        <PlainList ref={(list) => (tab.consumption = list)} row={consumeItemPrefab} direction="row" />
      </Fact>
      <Row ref={(keys) => (tab.startKeys = keys)} {...KEYS}>
        <QuietButton text={caption(CollegeText.Restore)} width={148} onClick={() => tab.btnSRecovery()} />
        <PrimaryButton
          ref={(key) => (tab.actionKey = key)}
          name="BtnOptimize"
          text={caption(UIText.OptimizeGenes)}
          width={200}
          sound={EffectType.None}
          onClick={() => tab.btnOptimization()}
        />
      </Row>
      <Row ref={(keys) => (tab.decisionKeys = keys)} name="Decision" {...KEYS} active={false}>
        <SecondaryButton text={caption(CollegeText.Keep)} width={148} onClick={() => tab.btnSSave()} />
        <PrimaryButton
          ref={(key) => (tab.replaceKey = key)}
          name="BtnReplace"
          text={caption(CollegeText.Replace)}
          width={200}
          onClick={() => tab.btnSChanged()}
        />
      </Row>
    </GeneTabFrame>
  )),
);
