import { element, NineSlice, prefab, type Node } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { LegionTab } from '@/legion/own/LegionTab';
import { ABOVE_KEYS } from '@/legion/parts';
import { CommonDialogBoxType, MainUIFacility } from '@/runtime/config/ClientEnum';
import { LegionAuthType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, captionTitle, richCaption, showTip } from '@/runtime/text';
import { askToConfirm } from '@/ui/dialog/confirm';
import {
  Column,
  DialogTitle,
  Paragraph,
  Pressable,
  QuietButton,
  RedPointView,
  Row,
  Sign,
  type RedPoint,
} from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { waitText } from './waitText';

const OFFICES = [
  {
    sign: 'settings',
    title: LegionText.Settings,
    about: LegionText.AboutSettings,
    authority: LegionAuthType.LEGION_INFO_MODIFY,
    panel: UIPanelType.LegionSettingPanel,
  },
  {
    sign: 'tasks',
    title: LegionText.Review,
    about: LegionText.AboutReview,
    authority: LegionAuthType.PROCESS_APPLY,
    panel: UIPanelType.LegionCheckPanel,
  },
  {
    sign: 'recruit',
    title: LegionText.InviteFriends,
    about: LegionText.AboutInviting,
    authority: LegionAuthType.INVITE,
    panel: UIPanelType.LegionInvitePanel,
  },
] as const;

type Office = (typeof OFFICES)[number];

/** What the officers do to the legion itself, and everybody's way out. */
class LegionManagePanel extends LegionTab {
  readonly cards = new Map<Office, Node>();
  reviewPoint!: RedPoint;
  quitKey!: Node;
  dissolveKey!: Node;

  /** It also follows every change of a position. */
  protected override readonly refreshOn = [CustomEvents.RefreshLegionCheckData];

  protected override refresh(): void {
    const model = ModelMgr.LegionModel;
    for (const [{ authority }, card] of this.cards) card.gray = !model.getMyAuthByType(authority);
    this.reviewPoint.count = model.getLegionCheckDataRedPointNum();
    this.dissolveKey.active = ModelMgr.PlayerModel.isMe(model.MyLegionData?.leaderUid ?? 0);
    this.quitKey.active = !this.dissolveKey.active;
  }

  open({ authority, panel }: Office): void {
    if (ModelMgr.LegionModel.getMyAuthByType(authority)) UIManager.showHoverPanel(panel);
    else showTip(UIText.NoAuthority);
  }

  onBtnEventQuit(): void {
    const level = ModelMgr.ConsoleModel.getFacilityLevelByID(MainUIFacility.Starship);
    askToConfirm({
      text: LegionText.ConfirmQuit,
      values: [waitText(ResTableMgr.row(ResTableNames.starshipLvCfg, level)?.rejoinLegionTime ?? 0)],
      onConfirm: () => ModelMgr.LegionModel.onReqMsgLegionExitLegion(),
    });
  }

  onBtnEventDissolution(): void {
    UIManager.showHoverPanel(UIPanelType.CommonDialogBox, {
      Type: CommonDialogBoxType.CommonTips,
      Title: captionTitle(LegionText.ConfirmDissolve),
      Content: {
        Mode1: { MainText: richCaption(LegionText.ConfirmDissolve), SubText: richCaption(LegionText.AboutDissolving) },
        ConfirmEvent: () => ModelMgr.LegionModel.onReqMsgLegionDestroyLegion(),
      },
    });
  }
}

const Card = ({ tab, office }: { tab: LegionManagePanel; office: Office }) => (
  <Pressable ref={(card) => tab.cards.set(office, card.node)} width={320} height={360} onClick={() => tab.open(office)}>
    <NineSlice frame="Kit/side-tab" fill />
    <Column gap={20}>
      <Sign sign={office.sign} size={96} tone="light" />
      <DialogTitle text={caption(office.title)} />
      <Paragraph text={caption(office.about)} align="center" />
    </Column>
    {office.panel === UIPanelType.LegionCheckPanel && (
      <RedPointView ref={(point) => (tab.reviewPoint = point)} name="ReviewPoint" />
    )}
  </Pressable>
);

export const ManageTabView = element(
  prefab(LegionManagePanel, (tab) => (
    <node fill active={false}>
      <node fill bottom={ABOVE_KEYS}>
        <Row gap={32}>
          {OFFICES.map((office) => (
            <Card tab={tab} office={office} />
          ))}
        </Row>
      </node>
      <Row right={0} bottom={0}>
        <QuietButton
          ref={(key) => (tab.quitKey = key.node)}
          text={caption(LegionText.Quit)}
          onClick={() => tab.onBtnEventQuit()}
        />
        <QuietButton
          ref={(key) => (tab.dissolveKey = key.node)}
          text={caption(LegionText.Dissolve)}
          onClick={() => tab.onBtnEventDissolution()}
        />
      </Row>
    </node>
  )),
);
