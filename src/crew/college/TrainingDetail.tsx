import { DetailText } from '@/crew/detail/DetailText';
import { isTraining, refundPercent, SPECIAL_TRAINING_PRICE, trainingExp, trainingSeconds } from '@/crew/rules/training';
import {
  clamp,
  Component,
  component,
  element,
  escapeMarkup,
  prefab,
  ToggleGroup,
  type Label,
  type Node,
  type ProgressBar,
} from '@/engine';
import type { HeroInfo } from '@/player/messages';
import { GemCostTipType, HeroTrainWay } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { getCommonGoodsInfo, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, richCaption, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { askToConfirm, askToSpendGems } from '@/ui/dialog/confirm';
import { GoodsIcon, goodsLook, keyPrice, ownedCount, type CommonGoods } from '@/ui/goods';
import {
  Bar,
  Body,
  Check,
  Column,
  Divider,
  grid,
  Plate,
  PrimaryButton,
  QuietButton,
  Row,
  SecondaryButton,
  Value,
  type Key,
} from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { CountdownComponent } from '@/ui/time';
import { WidgetText } from '@/ui/WidgetText';
import { UIText } from '@/ui/UIText';
import { ATTRIBUTE_WIDTH, attributeItemPrefab, type Attribute } from './AttributeItem';
import { CollegeText } from './CollegeText';
import { outOf } from './looks';
import type { HeroTrainInfo } from './messages';
import { trainingPricePrefab } from './TrainingPrice';

const { NORMAL, DOUBLE_EXP } = HeroTrainWay;
/** How long a special training keeps the next one waiting. */
const IMPLANT_SECONDS = 0.5;

function linesOf({ level, exp, geneLevel, soldierLevel }: HeroInfo, seat: HeroTrainInfo): Attribute[] {
  const cap = ResTableMgr.row(ResTableNames.geneLevelCfg, geneLevel)?.heroLevelLimit ?? level;
  const need = ResTableMgr.row(ResTableNames.heroLevelCfg, level)?.exp ?? 0;
  const isAtTop = level >= Number(ResTableMgr.GetConstValueByKey('HeroMaxLevel'));
  const row = ModelMgr.MilitaryCcollegeModel.getMCConfigByLevel(seat.level);
  const isRunning = isTraining(seat);
  const time = isRunning ? '' : TimeMgr.getTimedurationStr(trainingSeconds(ResTableMgr.tables));
  return [
    { nameId: CollegeText.HeroLevel, value: outOf(level, cap) },
    { nameId: CollegeText.HeroExp, value: isAtTop ? richCaption(DetailText.TopLevel) : outOf(exp, need) },
    { nameId: DetailText.SoldierLevel, value: soldierLevel },
    { nameId: CollegeText.ExpGained, value: trainingExp(row, isRunning ? seat.trainWay : NORMAL) },
    { nameId: CollegeText.TrainingTime, value: escapeMarkup(time) },
  ];
}

/** The hero on a seat: a training to start, or the running one to cancel or to complete. */
export class TrainingDetail extends Component {
  values!: TemplateList<Attribute>;
  chips!: CommonGoods;
  specialKey!: Key;
  idlePart!: Node;
  ways!: ToggleGroup;
  price!: TemplateList<CommonGoodsInfo>;
  doublePrice!: TemplateList<CommonGoodsInfo>;
  workingPart!: Node;
  countdown!: CountdownComponent;
  timeLeft!: Label;
  bar!: ProgressBar;
  completeKey!: Key;
  private seat: HeroTrainInfo | null = null;
  private isImplanting = false;

  show(seat: HeroTrainInfo | undefined): void {
    const hero = seat && ModelMgr.PlayerModel.getHeroById(seat.heroId);
    this.seat = seat ?? null;
    this.node.active = hero !== undefined;
    this.node.dataId = seat?.heroId ?? null;
    if (!seat || !hero) return;
    const { type, id } = SPECIAL_TRAINING_PRICE;
    const { cost, costAssemble } = ModelMgr.MilitaryCcollegeModel.getMCConfigByLevel(seat.level);
    this.values.fill(linesOf(hero, seat));
    this.chips.refreshGoods(getCommonGoodsInfo(type, id, ownedCount(SPECIAL_TRAINING_PRICE)));
    this.specialKey.price = keyPrice(SPECIAL_TRAINING_PRICE);
    this.price.fill(cost);
    this.doublePrice.fill([...cost, ...costAssemble]);
    this.workingPart.active = isTraining(seat);
    this.idlePart.active = !this.workingPart.active;
    const draw = () => this.drawTimeLeft();
    this.countdown.drawUntil(seat.queueInfo.endTime, draw, { FinishedHandle: draw });
  }

  onBtnEventTraining(): void {
    if (!this.seat) return;
    const college = ModelMgr.MilitaryCcollegeModel;
    const { heroId, level } = this.seat;
    if (this.ways.selectedIndex === 0) return college.onReqMsgTrainHero({ heroId, trainWay: NORMAL });
    askToSpendGems(GemCostTipType.RECRUIT_SOLDIER, {
      text: CollegeText.AskDoubleExp,
      values() {
        const [gems] = college.getMCConfigByLevel(level).costAssemble;
        return gems && [gems.num, goodsLook(gems).name];
      },
      onConfirm: () => college.onReqMsgTrainHero({ heroId, trainWay: DOUBLE_EXP }),
    });
  }

  onBtnEventSpeTraining(): void {
    if (!this.seat || this.isImplanting) return;
    this.isImplanting = true;
    this.scheduleOnce(() => (this.isImplanting = false), IMPLANT_SECONDS);
    ModelMgr.MilitaryCcollegeModel.onReqMsgMCImmediateTrain(this.seat.heroId);
  }

  onBtnEventCancel(): void {
    askToConfirm({
      text: CollegeText.AskCancel,
      values: () => (this.secondsLeft > 0 ? [refundPercent(ResTableMgr.tables, this.secondsLeft)] : undefined),
      onConfirm: () => this.withRunningQueue((queueId) => ModelMgr.QueueModel.onReqMsgCancel({ value: queueId })),
    });
  }

  onBtnEventComplete(): void {
    const reckon = () => ModelMgr.MilitaryCcollegeModel.reckonCostForCompleteTraining(this.secondsLeft);
    const price = reckon();
    if (!price) return;
    if (ownedCount(price) < price.num) return showTip(WidgetText.TooFewGems);
    const option = GemCostTipType.FACILITY_TECHNOLOGY_UPGRADE;
    const isAsked = ModelMgr.SettingModel.getTipsIsOpenById(option);
    const complete = (queueId: number) => {
      if (isAsked) SoundManager.playEffectByID(EffectType.build_expedite);
      ModelMgr.QueueModel.onReqMsgImmediateCompletion({ queueId, useParticle: false });
    };
    askToSpendGems(option, {
      text: CollegeText.AskComplete,
      values() {
        const { num = 0 } = reckon() ?? {};
        return num > 0 ? [num] : undefined;
      },
      onConfirm: () => this.withRunningQueue(complete),
    });
  }

  /** Never more than a whole training, though the client's clock may lag behind the server's. */
  private get secondsLeft(): number {
    const seconds = (this.seat?.queueInfo.endTime ?? 0) / 1000 - TimeMgr.now();
    return clamp(seconds, 0, trainingSeconds(ResTableMgr.tables));
  }

  /** The training may have ended while the player read the question. */
  private withRunningQueue(request: (queueId: number) => void): void {
    if (this.seat && isTraining(this.seat)) request(this.seat.queueInfo.queueId);
  }

  private drawTimeLeft(): void {
    const seconds = this.secondsLeft;
    const price = ModelMgr.MilitaryCcollegeModel.reckonCostForCompleteTraining(seconds);
    this.timeLeft.text = TimeMgr.getTimedurationStr(Math.ceil(seconds));
    this.bar.progress = 1 - seconds / trainingSeconds(ResTableMgr.tables);
    this.completeKey.price = price ? keyPrice(price) : null;
  }
}

const PADDING = 24;
const MAIN_KEY = { width: 264, right: 0, bottom: 0 };
const PRICES = { row: trainingPricePrefab, direction: 'row', gap: 24, left: 256 } as const;
const WAY = { width: 660, height: 64 };

export const TrainingDetailView = element(
  prefab(TrainingDetail, (detail) => (
    <Plate height={272}>
      <PlainList ref={(list) => (detail.values = list)} row={attributeItemPrefab} left={grid.padding} gap={10} />
      <node left={ATTRIBUTE_WIDTH + 3 * grid.padding} right={PADDING} top={grid.gap} bottom={PADDING}>
        <Divider left={0} right={0} bottom={grid.keyHeight + grid.gap} />
        <Row left={0} bottom={0} gap={12}>
          <GoodsIcon ref={(goods) => (detail.chips = goods)} name="MemoryIC" size={grid.keyHeight} />
          <SecondaryButton
            ref={(key) => (detail.specialKey = key)}
            name="BtnSpecial"
            text={caption(CollegeText.SpecialTraining)}
            width={176}
            onClick={() => detail.onBtnEventSpeTraining()}
          />
        </Row>
        <node ref={(part) => (detail.idlePart = part)} fill>
          <Column left={0} top={4} gap={0} with={component(ToggleGroup, { ref: (group) => (detail.ways = group) })}>
            <node {...WAY}>
              <Check text={caption(CollegeText.NormalWay)} height={WAY.height} left={0} isChecked />
              <PlainList ref={(list) => (detail.price = list)} name="Price" {...PRICES} />
            </node>
            <node name="DoubleWay" {...WAY}>
              <Check text={caption(CollegeText.DoubleWay)} height={WAY.height} left={0} />
              <PlainList ref={(list) => (detail.doublePrice = list)} name="DoublePrice" {...PRICES} />
            </node>
          </Column>
          <PrimaryButton
            name="BtnTraining"
            text={caption(CollegeText.StartTraining)}
            {...MAIN_KEY}
            onClick={() => detail.onBtnEventTraining()}
          />
        </node>
        <node
          ref={(part) => (detail.workingPart = part)}
          fill
          with={component(CountdownComponent, { ref: (countdown) => (detail.countdown = countdown) })}
        >
          <Body text={caption(CollegeText.TimeLeft)} tone="soft" left={0} top={40} />
          <Value ref={(label) => (detail.timeLeft = label)} name="TimeLeft" tone="light" right={0} top={30} />
          <Bar ref={(bar) => (detail.bar = bar)} left={0} right={0} top={84} />
          <QuietButton
            text={caption(UIText.CallOff)}
            width={148}
            right={MAIN_KEY.width + 12}
            bottom={0}
            onClick={() => detail.onBtnEventCancel()}
          />
          <PrimaryButton
            ref={(key) => (detail.completeKey = key)}
            name="BtnComplete"
            text={caption(CollegeText.Complete)}
            {...MAIN_KEY}
            onClick={() => detail.onBtnEventComplete()}
          />
        </node>
      </node>
    </Plate>
  )),
);
