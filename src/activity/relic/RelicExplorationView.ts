import type { Label, Node } from '@/engine';
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import type { ActivityHead } from '@/activity/panel/ActivityHead';
import type { Banner } from '@/activity/panel/Banner';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { onAnyEvent, onEvent, whileAlive } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import { keyPrice } from '@/ui/goods';
import type { Key } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import type { CheckCardPanel } from './CheckCardPanel';
import type { ExpeditionMemberInfo, ExpeditionTeamInfo, ExpeditionTeamPage } from './messages';
import type { RelicExplorationCard } from './RelicExplorationCard';
import { RelicText } from './RelicText';

const TEAM_CHANGES = [
  CustomEvents.ExpeditionCreateTeam,
  CustomEvents.ExpeditionJoinTeam,
  CustomEvents.ExpeditionExitTeam,
  CustomEvents.ExpeditionPushJoinTeam,
  CustomEvents.ExpeditionPushExitTeam,
  CustomEvents.ExpeditionPushKickOff,
  CustomEvents.ExpeditionPushTeamDestroy,
];

/** The relic exploration: the player's card beside the teams that gather, or his own. */
export class RelicExplorationView extends CommonActivityViewBase {
  banner!: Banner;
  head!: ActivityHead;
  card!: RelicExplorationCard;
  BtnRefreshCard!: Key;
  LabCount!: Label;
  /** While he has no team. */
  searching!: Node;
  teams!: ShortScrollContent<ExpeditionTeamInfo>;
  LabTips!: Node;
  /** While he has one. */
  gathered!: Node;
  members!: ShortScrollContent<ExpeditionMemberInfo>;
  LabMemberCount!: Label;
  captainKeys!: Node;
  BtnQuit!: Node;
  checkCardPanel!: CheckCardPanel;

  protected override readonly refreshOn = [CustomEvents.ExpeditionPushExpeditionInfo];
  protected override readonly wiring = [
    onEvent(CustomEvents.ShowCheckCardPanel, (cardId) => this.checkCardPanel.show(cardId)),
    onEvent(CustomEvents.ExpeditionRefreshCard, (cardId) => {
      this.card.turnTo(cardId);
      this.drawPrice();
    }),
    onEvent(CustomEvents.ExpeditionListTeams, (page) => this.addPage(page)),
    onAnyEvent(TEAM_CHANGES, () => this.drawTeam()),
    onEvent(CustomEvents.ExpeditionPushExploreCount, () => this.drawCount()),
  ];

  private page = 0;
  private listed: ExpeditionTeamInfo[] = [];

  /** A captain may set out while his team looks at other screens. */
  protected override onLoad(): void {
    whileAlive(
      this,
      onEvent(CustomEvents.ExpeditionPushExploreReport, (report) =>
        UIManager.showHoverPanel(UIPanelType.ExplorationReportPanel, report),
      ),
    );
  }

  protected override refresh(): void {
    const activity = ModelMgr.ActivityModel.getActivityDataByID(this.activityId);
    if (!activity) return;
    this.banner.image = activity.Config.image;
    this.drawCount();
    this.head.show(activity);
    this.card.load(ModelMgr.ActivityRelicExplorationModel.SubModelData.cardId);
    this.drawPrice();
    this.drawTeam();
  }

  onBtnEventRefreshCard(): void {
    ModelMgr.ActivityRelicExplorationModel.onReqMsgExpeditionRefreshCard();
  }

  onBtnEventCreat(): void {
    ModelMgr.ActivityRelicExplorationModel.onReqMsgExpeditionCreateTeam();
  }

  onBtnEventRefreshTeamList(): void {
    this.page = 1;
    this.listed = [];
    ModelMgr.ActivityRelicExplorationModel.onReqMsgExpeditionListTeams(this.page);
  }

  onBtnEventMoreTeams(): void {
    ModelMgr.ActivityRelicExplorationModel.onReqMsgExpeditionListTeams(this.page + 1);
  }

  onBtnEventStart(): void {
    ModelMgr.ActivityRelicExplorationModel.onReqMsgExpeditionStartBattle();
  }

  onBtnEventDisband(): void {
    askToConfirm({ text: RelicText.AskToDisband, onConfirm: () => this.onBtnEventQuit() });
  }

  /** Quits, or for a captain disbands. */
  onBtnEventQuit(): void {
    ModelMgr.ActivityRelicExplorationModel.onReqMsgExpeditionExitTeam();
  }

  private drawCount(): void {
    const { expeditionCount, expeditionMaxCount } = ModelMgr.ActivityRelicExplorationModel.SubModelData;
    this.LabCount.text = `${expeditionMaxCount - expeditionCount}/${expeditionMaxCount}`;
  }

  private drawPrice(): void {
    const [price] = paresGameGoods(ResTableMgr.GetConstValueByKey('ExpeditionCardRandomCost'));
    this.BtnRefreshCard.price = price ? keyPrice(price) : null;
  }

  private drawTeam(): void {
    const { teamId, leaderUid, memberMax, memberInfos } = ModelMgr.ActivityRelicExplorationModel.SubModelData.teamInfo;
    const isGathered = teamId !== 0;
    const isCaptain = isGathered && ModelMgr.PlayerModel.isMe(leaderUid);
    this.page = 0;
    this.listed = [];
    this.checkCardPanel.hide();
    this.searching.active = !isGathered;
    this.gathered.active = isGathered;
    this.captainKeys.active = isCaptain;
    this.BtnQuit.active = isGathered && !isCaptain;
    if (isGathered) {
      this.LabMemberCount.text = `${memberInfos.length}/${memberMax}`;
      this.members.fill(memberInfos);
    } else {
      this.showTeams();
      ModelMgr.ActivityRelicExplorationModel.onReqMsgExpeditionListTeams();
    }
  }

  private addPage({ page, list }: ExpeditionTeamPage): void {
    const isFurther = page > 1;
    // A list that is pulled twice gets the same page twice.
    if (isFurther && page !== this.page + 1) return;
    this.page = page;
    this.listed = isFurther ? [...this.listed, ...list] : list;
    this.showTeams(!isFurther);
  }

  private showTeams(toTop = true): void {
    this.teams.fill(this.listed, { toTop });
    this.LabTips.active = this.listed.length === 0;
  }
}
