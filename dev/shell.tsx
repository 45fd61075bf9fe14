import { prefab, trustMarkup, type Children, type Label, type Node } from '@/engine';
import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import { EquipStatus, FunctionUnlockType, GemCostTipType, ItemQuality, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { getCommonGoodsInfo, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { RuntimeText } from '@/runtime/RuntimeText';
import { showPlainTip } from '@/runtime/text';
import { PlayerText } from '@/player/PlayerText';
import { HorizontalAlign, type CommonDialogBoxData, type CommonTipsData } from '@/ui/dialog/CommonDialogBoxData';
import { askToSpendGems, forceToConfirm } from '@/ui/dialog/confirm';
import { GoodsIcon } from '@/ui/goods';
import {
  Caption,
  CloseButton,
  Column,
  DialogTitle,
  FullFrame,
  Grid,
  HoverFrame,
  KeyLine,
  Lead,
  Popup,
  PrimaryButton,
  QuietButton,
  SecondaryButton,
  Veil,
} from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { standIns } from '@testing/standIns';
import { startDevClient } from './startDevClient';

/**
 * An action receives the node of its own button. Just the tip that has to appear beside its button
 * reads it; the others ignore the argument.
 */
type Actions = Record<string, (key: Node) => void>;

/** The sample panels borrow the types of real ones. */
const SAMPLE: Record<'hangar' | 'laboratory' | 'drawer' | 'hover', UIPanelType> = {
  hangar: UIPanelType.ArmyPanel,
  laboratory: UIPanelType.TechnologyPanel,
  drawer: UIPanelType.BarracksPanel,
  hover: UIPanelType.BuffDetailPanel,
};

/**
 * Ends with a line break, so that repeating it gives separate paragraphs. The tip trims it off.
 */
const LONG_TEXT =
  '每位船员带领一支部队。部队的种类决定了它在战场上的位置：装甲在前，火力在后，突击绕向侧翼，后勤照看全队。\n';

const toast = (text: string) => () => showPlainTip(text);

/**
 * The caller's content is spread after the two toasts and may replace either event. Fields of box,
 * such as Title, go beside Content and not into it.
 */
function dialog(content: CommonTipsData, box: Omit<CommonDialogBoxData, 'Type' | 'Content'> = {}): void {
  const Content = { ConfirmEvent: toast('已确认'), CancelEvent: toast('已取消'), ...content };
  UIManager.showHoverPanel(UIPanelType.CommonDialogBox, { Type: CommonDialogBoxType.CommonTips, Content, ...box });
}

const PANELS: Actions = {
  机库: () => UIManager.showPanel(SAMPLE.hangar),
  实验室: () => UIManager.showPanel(SAMPLE.laboratory),
  换成实验室: () => UIManager.showPanel(SAMPLE.laboratory, undefined, true),
  透明面板: () => UIManager.showPanel(SAMPLE.drawer),
  浮层: () => UIManager.showHoverPanel(SAMPLE.hover),
  回到主页: () => UIManager.toHomePanel(),
  未解锁: () => UIManager.isPanelLocking(FunctionUnlockType.ARENA),
  等待两秒() {
    // showCommonMaskPanel runs at once, and the function it returns is what the timer calls two
    // seconds later.
    setTimeout(UIManager.showCommonMaskPanel(), 2000);
  },
};

const DIALOGS: Actions = {
  普通: () => dialog({ Text: trustMarkup('确定要离开这支队伍吗？') }),
  两段文字: () =>
    dialog(
      {
        Mode1: {
          MainText: trustMarkup('回收 <color=#17d7f4>3</color> 件装备？'),
          SubText: trustMarkup('回收后无法找回'),
        },
      },
      { Title: '回收' },
    ),
  花费蓝晶: () =>
    askToSpendGems(GemCostTipType.MILITARY_BUY, {
      text: PlayerText.BuyQuestion,
      values: [50, '蓝晶', 120, '体力', 3],
      onConfirm: toast('已购买'),
    }),
  长文: () =>
    dialog(
      {
        Text: trustMarkup(LONG_TEXT.repeat(9)),
        HorizontalAlign: HorizontalAlign.Left,
        HideBtnConfirm: true,
        HideBtnCancel: true,
        ViewShowAll: true,
      },
      { Title: '部队' },
    ),
  强制: () => forceToConfirm({ text: RuntimeText.NotConnected, onConfirm: toast('已确认') }),
  可退出: () =>
    dialog(
      { Text: trustMarkup('更新没有完成。'), HideBtnCancel: true },
      { HideBtnClosed: true, ShowBtnExitGame: true },
    ),
  // Needs a row of the skill table for its name. With an empty table the button does nothing.
  激活技能() {
    const [skill] = ResTableMgr.rows(ResTableNames.skillCfg);
    if (!skill) return;
    UIManager.showHoverPanel(UIPanelType.CommonDialogBox, {
      Type: CommonDialogBoxType.CommonSkillActiveTips,
      Content: {
        OutBattleSkillCfg: { level: 1, name: skill.name, desc: RuntimeText.AboutArmored, cost: '[[1,2,200]]' },
      },
    });
  },
};

const TIPS: Actions = {
  // These are plain strings, without trustMarkup. The third holds a tag on purpose, to show that
  // text from players is drawn as typed.
  三条消息: () => ['合金 +1200', '能源 +800', '<b>玩家写的标签只是文字</b>'].forEach((text) => showPlainTip(text)),
  说明: (key) =>
    EventMgr.emit(CustomEvents.ShowItemTips, {
      Title: '部队',
      Content: trustMarkup(LONG_TEXT.trim()),
      WorldPosition: key.toWorld(),
    }),
};

/**
 * Picks the last item with a use level above 1, the last legendary piece and the row of that
 * piece's main property. If one of them is missing the record is empty, and the section shows its
 * buttons without icons.
 */
function sampleGoods(): Record<string, CommonGoodsInfo> {
  const item = ResTableMgr.rows(ResTableNames.itemCfg).findLast((row) => row.useLevel > 1);
  const piece = ResTableMgr.rows(ResTableNames.equipCfg).findLast((row) => row.quality === ItemQuality.LEGEND);
  const props = ResTableMgr.rows(ResTableNames.equipPropCfg).map(({ propType, value }) => ({
    propType,
    propValue: value,
  }));
  const main = ResTableMgr.row(ResTableNames.equipPropCfg, piece?.mainPropId);
  if (!item || !piece || !main) return {};
  // The secondary properties are every twentieth row, cut to the last three: with 100 rows the
  // filter keeps 0, 20, 40, 60 and 80, and the slice leaves 40, 60 and 80. Spreading that array
  // into an object gives the keys 0, 1 and 2.
  const details = {
    strengthenLevel: 6,
    status: EquipStatus.UNLOCK,
    mainProp: { propType: main.propType, propValue: main.value },
    secondaryProps: { ...props.filter((_, index) => index % 20 === 0).slice(-3) },
  };
  // NewPiece and WornPiece are the same piece; the details passed for the second one make the
  // difference between the two icons.
  return {
    Item: getCommonGoodsInfo(RewardType.ITEM, item.itemId, 3),
    NewPiece: getCommonGoodsInfo(RewardType.EQUIP, piece.equipId, 1),
    WornPiece: getCommonGoodsInfo(RewardType.EQUIP, piece.equipId, 1, details),
  };
}

const Section = ({ title, actions, children }: { title: string; actions: Actions; children?: Children }) => (
  <Column align="start">
    <Caption text={title} />
    <Grid width={1286}>
      {Object.entries(actions).map(([text, act]) => {
        // The handler refers to the constant that is still being assigned. That works because it
        // runs on a click, when key already holds the node.
        const key: Node = <SecondaryButton text={text} width={152} textSize={22} onClick={() => act(key)} />;
        return key;
      })}
      {children}
    </Grid>
  </Column>
);

class SamplePanel extends UIPanelBase {
  /**
   * Each prefab of this class has to set the label through a ref, because refresh writes to it
   * without a check.
   */
  stack!: Label;

  protected override refresh(): void {
    // Indexing the enum with a value gives its name, so the caption reads, for instance, 'MainUI ›
    // ArmyPanel', in the order of the stack.
    this.stack.text = UIManager.uiPanelManager.full.panelStack.map((type) => UIPanelType[type]).join(' › ');
  }
}

/**
 * Each call makes a prefab with its own title and picture. sampleGoods is called inside the
 * builder because it reads the tables, which are not there yet when this module defines its rooms.
 */
const room = (title: string, picture: string) =>
  prefab(SamplePanel, (panel) => (
    <FullFrame
      title={title}
      picture={picture}
      onBack={() => panel.close()}
      head={<Caption ref={(label) => (panel.stack = label)} right={24} top={32} />}
    >
      <Column left={0} top={0} gap={24} align="start">
        <Section title="面板" actions={PANELS} />
        <Section title="对话框" actions={DIALOGS} />
        <Section title="提示" actions={TIPS}>
          {Object.entries(sampleGoods()).map(([name, goods]) => (
            <GoodsIcon ref={(icon) => icon.refreshGoods(goods)} name={name} size={88} />
          ))}
        </Section>
      </Column>
    </FullFrame>
  ));

/**
 * The flags, TouchLayer and CutscenesNode are not declared in SamplePanel but come from its base
 * class, so the builder has to fill them in. The veil covers the whole node, while the popup takes
 * 480 at the right edge and leaves the rest to the touch layer.
 */
const drawer = prefab(SamplePanel, (panel) => {
  panel.isPanelTranparent = panel.isPlayAnimation = true;
  return (
    <node fill>
      <Veil ref={(veil) => (panel.TouchLayer = veil.node)} />
      <Popup ref={(box) => (panel.CutscenesNode = box)} name="Drawer" width={480} right={0} top={0} bottom={0}>
        <DialogTitle text="从右侧滑入" left={32} top={24} />
        <Lead text="点击外侧即可关闭" y={40} />
        <Caption ref={(label) => (panel.stack = label)} width={416} y={-20} />
        <CloseButton onClick={() => panel.close()} />
      </Popup>
    </node>
  );
});

/**
 * Its second button opens a dialog while this panel is still up, which shows one hover panel over
 * another.
 */
const hover = prefab(SamplePanel, (panel) => (
  <HoverFrame title="浮在面板之上" width={640} height={340} onClose={() => panel.close()}>
    <Caption ref={(label) => (panel.stack = label)} y={16} />
    <KeyLine>
      <QuietButton text="关闭" onClick={() => panel.close()} />
      <PrimaryButton text="再开一层" onClick={() => dialog({ Text: trustMarkup('对话框也是一个浮层。') })} />
    </KeyLine>
  </HoverFrame>
));

// The empty list still logs in a new player, only without console commands: startDevClient tests
// whether player is given, and an empty array counts as given. mainScene then leads to the home
// screen, for which the bridge room stands in.
await startDevClient({
  player: [],
  mainScene: true,
  prefabs: standIns(
    [UIPanelType.MainUI, room('舰桥', 'Places/room-bridge')],
    [SAMPLE.hangar, room('机库甲板', 'Places/room-hangar')],
    [SAMPLE.laboratory, room('科研舱', 'Places/room-laboratory')],
    [SAMPLE.drawer, drawer],
    [SAMPLE.hover, hover],
  ),
});
