import { CampaignText } from '@/campaign/CampaignText';
import type { CampaignBuffInfo, CampaignInstance, CloseInfo, TacticInfo } from '@/campaign/messages';
import { actionsFor, FULL, MAX_TACTICS } from '@/campaign/rules/field';
import type { Label, Node, ProgressBar, RichText, TiledMap } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { BuffType, InstanceType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { log } from '@/runtime/log';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, richCaption, showTip } from '@/runtime/text';
import { onEvent, whileAlive } from '@/runtime/wiring';
import type { StarRow } from '@/ui/controls';
import { askToConfirm } from '@/ui/dialog/confirm';
import type { TemplateList } from '@/ui/list';
import type { CountdownLabel } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import type { CampaignMonsterItem } from './CampaignMonsterItem';
import type { TacticOrCharacteristicTips } from './TacticOrCharacteristicTips';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.CampaignInstancePanel]: CampaignInstance;
  }
}

/** For so long nothing covers a strike's explosion. */
const STRIKE_SECONDS = 1;

/** What may stand open over the field as its time runs out. */
const QUESTIONS = [
  UIPanelType.CampaignMonsterDetailPanel,
  UIPanelType.CampaignTacticChoicePanel,
  UIPanelType.CommonDialogBox,
];

/** The field of the running instance. */
export class CampaignInstancePanel extends UIPanelBase<CampaignInstance> {
  map!: TiledMap;
  title!: Label;
  countdown!: CountdownLabel;
  stars!: StarRow;
  starGoal!: Label;
  actions!: RichText;
  troopBar!: ProgressBar;
  troop!: Label;
  tactics!: TemplateList<TacticInfo>;
  noTactics!: Node;
  buffs!: TemplateList<CampaignBuffInfo>;
  tips!: TacticOrCharacteristicTips;
  readonly blocks: CampaignMonsterItem[] = [];
  private result: CloseInfo | null = null;
  private isResultClosed = false;
  private isStriking = false;

  protected override readonly refreshOn = [CustomEvents.CampaignInstanceChanged];
  protected override readonly wiring = [onEvent(CustomEvents.CampaignSuicide, ({ id }) => this.onStrike(id))];

  private get row() {
    return ResTableMgr.row(ResTableNames.campaignListCfg, this.cachedParms.id);
  }

  /** The instance may end during a battle, which hides the field. */
  protected override onLoad(): void {
    whileAlive(
      this,
      onEvent(CustomEvents.CampaignInstanceClose, (result) => this.onEnded(result)),
      onEvent(CustomEvents.CampaignResultClosed, () => (this.isResultClosed = true)),
    );
  }

  protected override onShow(): void {
    this.title.text = caption(this.row?.campaignName);
    ResCache.LoadTiledMapAsset(`TiledMap/ChapterMap/${this.row?.AreaBg}`, (error, map) => {
      if (error) log.warn(error);
      if (map && this.isValid) this.map.map = map;
    });
    this.playMusic();
  }

  /** A result that has waited for a battle takes this screen's place. */
  override onPanelReDisplay(): void {
    if (this.isResultClosed) {
      this.close();
      return ModelMgr.CampaignModel.onclickBtnCampaign();
    }
    if (this.result) this.showResult(this.result, true);
    else this.playMusic();
    super.onPanelReDisplay();
  }

  protected override refresh(): void {
    // A battle runs from its report on: what is pushed with it must not give it away.
    if (SceneMgr.isSwtiching) return;
    const instance = ModelMgr.CampaignModel.getCurInstance();
    if (instance) this.draw(instance);

    if (this.isStriking) return;
    if (this.result) this.showResult(this.result, false);
    else if (instance?.type === InstanceType.OPEN && instance.tacticList.length > MAX_TACTICS) {
      UIManager.showHoverPanel(UIPanelType.CampaignTacticChoicePanel, instance.tacticList);
    }
  }

  onclickBtnQuit(): void {
    askToConfirm({
      text: CampaignText.AskToQuit,
      confirmText: UIText.Ok,
      onConfirm: () => ModelMgr.CampaignModel.reqQuitCampaign(),
    });
  }

  onclickBtnAddSoldier(): void {
    const left = () => (this.row?.supplyTimes ?? 0) - (ModelMgr.CampaignModel.getCurInstance()?.supplyedTimes ?? 0);
    if (left() <= 0) return showTip(CampaignText.NoSupplyLeft);
    askToConfirm({
      text: CampaignText.AskToSupply,
      values: () => (left() > 0 ? [left()] : undefined),
      confirmText: UIText.Ok,
      onConfirm() {
        ModelMgr.CampaignModel.reqSupplyCampaign();
        SoundManager.playEffectByID(EffectType.hit_10);
      },
    });
  }

  private draw({
    endTime,
    star,
    actionTime,
    maxActionTime,
    troop,
    tacticList,
    buffList,
    croplandList,
  }: CampaignInstance): void {
    const goal = (this.row && actionsFor(this.row, star)) ?? maxActionTime;
    this.tips.node.active = false;
    this.countdown.countTo(endTime);
    this.stars.show(star);
    this.starGoal.text = caption(CampaignText.StarGoal, goal, star);
    this.actions.text = richCaption(CampaignText.Actions, actionTime, maxActionTime);
    this.troopBar.progress = troop / FULL;
    this.troop.text = `${troop}%`;
    this.tactics.fill(tacticList.filter(({ using }) => using));
    this.noTactics.active = tacticList.length === 0;
    this.buffs.fill(buffList.filter(({ buffType }) => buffType !== BuffType.OUT_SKILL));
    for (const item of this.blocks) item.refreshMonsterItem(croplandList.find(({ id }) => id === item.index));
  }

  private onStrike(blockId: number): void {
    this.blocks.find(({ index }) => index === blockId)?.playSuicideEffect();
    this.isStriking = true;
    this.scheduleOnce(() => {
      this.isStriking = false;
      this.refresh();
    }, STRIKE_SECONDS);
  }

  private onEnded(result: CloseInfo): void {
    this.result = result;
    this.redraw();
  }

  private showResult(result: CloseInfo, inPlace: boolean): void {
    for (const type of QUESTIONS) UIManager.closeHoverPanelByType(type);
    UIManager.showPanel(UIPanelType.CampaginResultPanel, result, inPlace);
  }

  private playMusic(): void {
    if (this.row) SoundManager.playSceneMusicByID(this.row.bgm);
  }
}
