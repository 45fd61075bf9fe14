/*
 * Lets a legion's notice be edited in its own box and keeps unsent text as a draft in LegionModel.
 * The change key checks authority and focuses the box; focus and blur both arrive in onEditing,
 * which stores the draft and, on a real end, sends it. An edit that was cut short leaves
 * editingGround active, and goOn later focuses the box again.
 */
import { Button, Component, EditBox, element, prefab, touches, type Node } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { MAX_LENGTH } from '@/legion/rules/limits';
import { LegionAuthType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { caption, showTip } from '@/runtime/text';
import { onEvent, onMessage, whileEnabled } from '@/runtime/wiring';
import { grid, Heading, palette, Plate, SignButton, Well } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/** The legion's notice, which is edited in its place. */
export class NoticeBoard extends Component {
  box!: EditBox;
  changeKey!: Node;
  editingGround!: Node;

  /** What is being written stays. */
  refresh(): void {
    // The ground doubles as the flag of an open edit, also while the box has lost focus to a cut.
    if (this.editingGround.active) return;
    const { LegionModel: model } = ModelMgr;
    this.box.text = model.MyLegionData?.notice ?? '';
    // It was taken, though the answer was lost.
    if (model.noticeDraft === this.box.text) model.noticeDraft = '';
  }

  onBtnEventChange(): void {
    const { LegionModel: model } = ModelMgr;
    if (!model.getMyAuthByType(LegionAuthType.NOTICE)) return showTip(UIText.NoAuthority);
    // A refused text is still the draft, so the next edit starts from it instead of the published
    // notice.
    if (model.noticeDraft) this.box.text = model.noticeDraft;
    this.box.focus();
  }

  onEditing(isEditing: boolean): void {
    const [{ text }, model] = [this.box, ModelMgr.LegionModel];
    this.changeKey.active = !isEditing;
    // Without legion data the text is compared with itself, which empties the draft. Otherwise,
    // with "A" published, typing "B" makes "B" the draft, and typing "A" again clears it.
    const { notice = text } = model.MyLegionData ?? {};
    model.noticeDraft = text === notice ? '' : text;
    // The draft is stored before this test, so a cut loses no text. Returning early leaves the
    // ground as it was and sends nothing.
    const isCutShort = !this.node.activeInHierarchy || touches.isCovered(this.box.node);
    if (isCutShort) return;
    this.editingGround.active = isEditing;
    if (isEditing) return;
    if (model.noticeDraft) model.onReqMsgLegionUpdateNotice(text);
    else this.refresh();
  }

  protected override onConfigured(): void {
    // Editing is meant to start at onBtnEventChange, where authority is checked, not at a press on
    // the box.
    this.box.node.requireComponent(Button).enabled = false;
  }

  protected override onLoad(): void {
    whileEnabled(
      this,
      onEvent(CustomEvents.PanelClosed, () => this.goOn()),
      // What is refused must not look published.
      onMessage(RoutoType.LegionUpdateNotice, () => this.refresh()),
    );
  }

  protected override onEnable(): void {
    this.scheduleOnce(() => this.goOn());
  }

  /** After a battle or a question that has cut its writer short. */
  private goOn(): void {
    if (this.editingGround.active && !touches.isCovered(this.box.node)) this.box.focus();
  }
}

export const NoticeBoardView = element(
  prefab(NoticeBoard, (board) => (
    <Plate>
      <Heading text={caption(LegionText.Notice)} left={grid.margin} top={16} />
      <SignButton
        ref={(key) => (board.changeKey = key.node)}
        name="BtnChange"
        sign="edit"
        tone="light"
        right={8}
        top={2}
        onClick={() => board.onBtnEventChange()}
      />
      <node left={12} right={12} top={54} bottom={10}>
        <Well ref={(ground) => (board.editingGround = ground.node)} fill active={false} />
        <EditBox
          ref={(box) => (board.box = box)}
          name="Notice"
          kind="lines"
          maxLength={MAX_LENGTH.notice}
          placeholder={caption(LegionText.NoNotice)}
          color={palette.soft}
          placeholderColor={palette.muted}
          padding={12}
          fill
          onFocus={(focused) => board.onEditing(focused)}
        />
      </node>
    </Plate>
  )),
);
