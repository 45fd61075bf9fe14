/*
 * Fills the information page from LegionModel. Every event in refreshOn redraws the whole page,
 * while changes of red points redraw only the two points. The model is the single source: the page
 * keeps no copy of the legion, only the drawn parts that its view has assigned.
 */
import type { Label, RichText } from '@/engine';
import type { LegionTrackInfo } from '@/legion/messages';
import type { LegionBadge } from '@/legion/parts';
import { RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onAnyEvent, onEvent } from '@/runtime/wiring';
import type { RedPoint } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { convertToCommonFrameString } from '@/ui/player';
import { UIManager } from '@/ui/UIManager';
import type { ExpBar } from './ExpBar';
import { LegionTab } from './LegionTab';
import type { NoticeBoard } from './NoticeBoard';

/** Who the legion is, what happened lately, and the ways to its wars and its work. */
export class LegionInfoPanel extends LegionTab {
  badge!: LegionBadge;
  title!: RichText;
  declaration!: Label;
  level!: Label;
  size!: Label;
  exp!: ExpBar;
  leader!: Label;
  notice!: NoticeBoard;
  log!: ShortScrollContent<LegionTrackInfo>;
  warPoint!: RedPoint;
  taskPoint!: RedPoint;

  /**
   * The changes that refresh() draws from. Something new on the page needs its event here, or it
   * keeps its old value until another one arrives.
   */
  protected override readonly refreshOn = [
    CustomEvents.GetLegionInfo,
    CustomEvents.LegionPushLeaderChange,
    CustomEvents.LegionPushMemberChange,
    CustomEvents.LegionPushRemoveMember,
    CustomEvents.LegionPushLegionLevel,
    CustomEvents.LegionPushLegionExp,
    CustomEvents.LegionPushNoticeChange,
    CustomEvents.LegionPushDeclarationChange,
    CustomEvents.LegionPushLegionSimpleInfo,
    CustomEvents.LegionPushTrack,
  ];
  /**
   * The store opens on the server's answer to the store key; an event without data opens nothing.
   */
  protected override readonly wiring = [
    onAnyEvent([CustomEvents.ChangeRedDot, CustomEvents.UpdateLegionTaskStage], () => this.drawRedPoints()),
    onEvent(
      CustomEvents.LegionShopInfo,
      (store) => store && UIManager.showPanel(UIPanelType.LegionStorePanel, store.sellHistory),
    ),
  ];

  /**
   * Back to the top, where the newest entry stands.
   */
  override begin(): void {
    this.log.scrollView.scrollTo({ y: 0 });
  }

  protected override refresh(): void {
    const { MyLegionData: legion, members, levelRow } = ModelMgr.LegionModel;
    // Until the record has come, the parts keep what they show.
    if (!legion) return;
    this.badge.badgeId = legion.badgeId;
    this.title.text = convertToCommonFrameString(legion.name, legion.codeName);
    this.declaration.text = legion.declaration;
    this.level.text = String(legion.level);
    this.size.text = `${members.length}/${levelRow?.memberNum ?? 0}`;
    this.leader.text = legion.leaderName;
    this.exp.refresh();
    this.notice.refresh();
    // toSorted makes a new array, so the model's trackList keeps its order. Times 5, 9, 7 are
    // listed as 9, 7, 5.
    this.log.fill(legion.trackList.toSorted((a, b) => b.time - a.time));
    this.drawRedPoints();
  }

  /**
   * The task count includes one for a new stage not yet looked at: 2 from the server and a new
   * stage make 3.
   */
  private drawRedPoints(): void {
    this.warPoint.count = ModelMgr.RedPointModel.getServerRedDotCount(RedDotType.LEGION_WAR);
    this.taskPoint.count = ModelMgr.LegionModel.getLegionTaskRedPointNum();
  }
}
