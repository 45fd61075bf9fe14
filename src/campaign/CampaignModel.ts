import { FunctionUnlockType, InstanceType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { playSingleBattle } from '@/runtime/scenes/playBattle';
import { showTip } from '@/runtime/text';
import { onEvent, onMessage, onRoute, passOn } from '@/runtime/wiring';
import { goodsOfDrop } from '@/ui/goods';
import { homeRedPoint } from '@/ui/home/HomePlaces';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import type { CampaignInfo, CampaignInstance, CloseInfo, SentCampaign, SentInstance } from './messages';
import { blockLocations } from './rules/field';
import { wholeCampaign, wholeInstance, wholeResult } from './rules/wholeness';
import type { CampaignRow } from './tables';

declare module '@/runtime/Models' {
  interface Models {
    CampaignModel: CampaignModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    CampaignInstanceChanged: CampaignInstance | undefined;
    CampaignInstanceClose: CloseInfo;
    CampaignSuicide: { id: number };
  }
}

export interface CampaignData {
  Config: CampaignRow;
  /** None while the campaign is locked. */
  ServerData?: CampaignInfo;
}

export type OpenCampaign = Required<CampaignData>;

export const isOpen = (data: CampaignData | undefined): data is OpenCampaign => data?.ServerData !== undefined;

const { CampaignInstanceChanged, RefreshCampaignRedPoint } = CustomEvents;

/** The campaigns, and the one instance that the player may have. */
export class CampaignModel implements IModel {
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, () => this.reqGetCampaignList()),
    onRoute(RoutoType.GetCampaignList, ({ list = [], instance }) => this.take(list, instance), RefreshCampaignRedPoint),
    onRoute(RoutoType.PushUnlockCampaign, ({ info }) => this.take([info], undefined), RefreshCampaignRedPoint),
    onRoute(RoutoType.CreateCampaignInstance, (instance) => this.begin(instance)),
    onMessage(RoutoType.CreateCampaignInstance, ({ ok }) => ok || this.reqGetCampaignInstance()),
    onRoute(RoutoType.GetCampaignInstance, (reply) => this.begin(reply?.instance)),
    onRoute(RoutoType.PushCampaignInstanceChanged, (instance) => this.store(instance), CampaignInstanceChanged),
    onRoute(RoutoType.PushCampaignBattleReport, playSingleBattle),
    onRoute(RoutoType.PushSuicideResponse, passOn, CustomEvents.CampaignSuicide),
    onRoute(RoutoType.PushCampaignInstanceClose, wholeResult, CustomEvents.CampaignInstanceClose),
    onRoute(RoutoType.QuitCampaign, () => void (this.instance = undefined)),
    homeRedPoint('CampaignRedPoint', () => this.getRedpointState(), RefreshCampaignRedPoint),
  ];

  private campaigns: CampaignData[] = [];
  private instance?: CampaignInstance;
  private hasNews = false;
  private chosenId = 0;

  onInit(): void {
    this.campaigns = ResTableMgr.rows(ResTableNames.campaignListCfg).map((Config) => ({ Config }));
  }

  getRedpointState(): number {
    return Number(this.hasNews && ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.FORTRESS_BATTLE));
  }

  /** The unlocked ones first. */
  getCampaignInfos(): readonly CampaignData[] {
    return this.campaigns;
  }

  getCurInstance(): CampaignInstance | undefined {
    return this.instance;
  }

  getCurListId(): number {
    return this.instance?.id ?? 0;
  }

  isSuicide(): boolean {
    return this.instance?.suicide ?? false;
  }

  getBlockLocations() {
    return blockLocations(ResTableMgr.tables);
  }

  /** By stars, from 0. */
  getAllStarAwards(id: number): CommonGoodsInfo[][] {
    return (
      ResTableMgr.row(ResTableNames.campaignListCfg, id)?.reward.map((dropId) => goodsOfDrop(Number(dropId))) ?? []
    );
  }

  getStarXAwards(id: number, stars: number): CommonGoodsInfo[] {
    return this.getAllStarAwards(id)[stars] ?? [];
  }

  getPreOpenedCampaignData(id: number): OpenCampaign | null {
    return this.beside(id, -1);
  }

  getNextOpenedCampaignData(id: number): OpenCampaign | null {
    return this.beside(id, 1);
  }

  setChoosedCampaignId(id: number): void {
    this.chosenId = id;
  }

  /** Opens the screen that fits the instance: its field, its result, or else the campaigns' page. */
  onclickBtnCampaign(): void {
    const { instance } = this;
    if (!instance || instance.type === InstanceType.CLOSE) this.openCampaignPanel();
    else if (instance.type === InstanceType.OPEN) UIManager.showPanel(UIPanelType.CampaignInstancePanel, instance);
    else if (instance.closeInfo) UIManager.showPanel(UIPanelType.CampaginResultPanel, instance.closeInfo);
  }

  reqGetCampaignList(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetCampaignList, {});
  }

  reqReadCampaign(id: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.ReadCampaign, { value: id });
  }

  reqCreateCampaignInstance(id: number): void {
    askOnce(RoutoType.CreateCampaignInstance, { value: id });
  }

  reqGetCampaignInstance(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetCampaignInstance, {});
  }

  reqStartCampaignFight(blockId: number): void {
    askOnce(RoutoType.StartCampaignFight, { value: blockId }, { alone: true });
  }

  reqSupplyCampaign(): void {
    askOnce(RoutoType.SupplyCampaign, {});
  }

  reqUseCampaignTactic(uid: number): void {
    askOnce(RoutoType.UseCampaignTactic, { value: uid });
  }

  reqChoiceCampaignTactic(keptUids: number[]): void {
    askOnce(RoutoType.ChoiceCampaignTactic, { values: keptUids });
  }

  reqQuitCampaign(): void {
    askOnce(RoutoType.QuitCampaign, {});
  }

  reqSendCampaignReward(): void {
    askOnce(RoutoType.SendCampaignReward, {});
  }

  /** It takes the place of its page, also where the player has gone on meanwhile: its time runs. */
  private begin(instance: SentInstance | undefined): void {
    // There is none after a refusal that no instance explains.
    if (!this.store(instance)) return;
    UIManager.uiPanelManager.full.discard([UIPanelType.CampaignPanel]);
    this.onclickBtnCampaign();
  }

  private store(instance: SentInstance | undefined): CampaignInstance | undefined {
    return (this.instance = instance && wholeInstance(instance));
  }

  /** A campaign that is not named keeps what it had. */
  private take(infos: readonly SentCampaign[], instance: SentInstance | undefined): void {
    this.store(instance);
    for (const data of this.campaigns) {
      const info = infos.find(({ id }) => id === data.Config.id);
      if (info) data.ServerData = wholeCampaign(info);
    }
    this.campaigns.sort((a, b) => Number(isOpen(b)) - Number(isOpen(a)) || a.Config.id - b.Config.id);
    this.hasNews = instance !== undefined || this.campaigns.some(({ ServerData }) => ServerData?.read === false);
  }

  private beside(id: number, step: number): OpenCampaign | null {
    const index = this.campaigns.findIndex(({ ServerData }) => ServerData?.id === id);
    const neighbour = this.campaigns[Math.max(index, 0) + step];
    return isOpen(neighbour) ? neighbour : null;
  }

  /** At the one that was looked at last, or else at the newest. */
  private openCampaignPanel(): void {
    const data = this.campaigns.filter(isOpen).findLast(({ Config }) => [0, Config.id].includes(this.chosenId));
    if (data) UIManager.showPanel(UIPanelType.CampaignPanel, data);
    else showTip(UIText.NotOffered);
  }
}
