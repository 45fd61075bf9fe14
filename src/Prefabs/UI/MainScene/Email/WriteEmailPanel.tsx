/*
 * Lays out the window for writing a letter and hands its live parts to the panel class, which does
 * the work. The builder creates two alternative parts inside one frame, a writing sheet and a
 * preview. Refs store boxes, labels and nodes on the panel as the tree is built, so panel methods
 * that touch them must not run earlier. Control returns through the handlers: edits redraw the
 * counter, the notice switch redraws the mode, and the send keys call the panel.
 */
import { prefab } from '@/engine';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { HEAD_HEIGHT, LetterHeadView } from '@/social/mail/LetterHead';
import { MailText } from '@/social/mail/MailText';
import { playerNameItemPrefab } from '@/social/mail/writing/PlayerNameItem';
import { WriteEmailPanel } from '@/social/mail/writing/WriteEmailPanel';
import {
  Body,
  Caption,
  grid,
  HoverFrame,
  Input,
  KeyLine,
  Paragraph,
  PrimaryButton,
  QuietButton,
  Row,
  ScrollArea,
  SecondaryButton,
  SignButton,
  Switch,
  Well,
} from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

/**
 * Both parts spread this inset, so writing and preview line up at the sides and bottom; the
 * preview then overrides the top with 72.
 */
const SHEET = { left: grid.padding, right: grid.padding, top: grid.popupHead, bottom: grid.margin };
const FIELDS_LEFT = 88;
/**
 * Lines are 56 high with 12 between them: the receiver line starts at 0, the title at 68 and the
 * text box at 136. Changing the height means moving those two tops as well.
 */
const LINE = { left: 0, right: 0, height: 56 };
const PICKER_KEY = { width: 112, height: 56, textSize: 22 };
/**
 * Leaves room for the two picker keys: 2 * (112 + 12) = 248 is kept free, while the keys and their
 * gap take 112 + 12 + 112 = 236, so 12 remain between the box and the first key.
 */
const RECEIVER = { left: 0, right: 2 * (PICKER_KEY.width + 12), height: 56 };
/**
 * Height kept clear at the bottom of the text box and of the preview page, so neither runs under
 * the row of keys.
 */
const FOOT = grid.keyHeight + grid.gap;

/**
 * Length limits come from the constants table while the tree is being built, so the table must be
 * filled by then. Number gives NaN for text that is not numeric, so the constants have to be plain
 * numbers.
 */
const limitOf = (constant: string) => Number(ResTableMgr.GetConstValueByKey(constant));

/**
 * The typed receiver box and the strip of picked names spread the same RECEIVER position and cover
 * each other, so the panel has to show one at a time. The whole-legion label sits outside
 * receiverArea, which lets the area be hidden without hiding the label. The list ends 56 before
 * the strip's edge to leave room for the delete key.
 */
const ReceiverLine = ({ panel }: { panel: WriteEmailPanel }) => (
  <node {...LINE} top={0}>
    <Body text={caption(MailText.Receiver)} tone="muted" left={0} />
    <node ref={(area) => (panel.receiverArea = area)} {...LINE} left={FIELDS_LEFT}>
      <Input
        ref={(box) => (panel.receiverBox = box)}
        name="Receiver"
        placeholder={caption(MailText.TypeReceiver)}
        {...RECEIVER}
      />
      <Well ref={(strip) => (panel.namesStrip = strip.node)} name="Names" {...RECEIVER}>
        <ScrollList
          ref={(list) => (panel.names = list)}
          row={playerNameItemPrefab}
          horizontal
          space={6}
          left={6}
          right={56}
          height={56}
        />
        <SignButton
          name="BtnDelete"
          sign="close"
          size={28}
          tone="soft"
          right={-4}
          onClick={() => panel.onBtnEventDeleteNames()}
        />
      </Well>
      <Row right={0} gap={12}>
        <SecondaryButton text={caption(UIText.Friends)} {...PICKER_KEY} onClick={() => panel.onBtnEventFriends()} />
        <SecondaryButton text={caption(UIText.Legion)} {...PICKER_KEY} onClick={() => panel.onBtnEventLegion()} />
      </Row>
    </node>
    <Body
      ref={(label) => (panel.allMembers = label.node)}
      text={caption(MailText.WholeLegion)}
      tone="light"
      left={FIELDS_LEFT + 16}
    />
  </node>
);

/**
 * Neither part is given a starting visibility here, so the panel must choose one; the preview's
 * first key goes back with showPreview(false). Sending has two separate handlers, one for the key
 * on the writing sheet and one for the key under the preview. The title caption and the legion
 * prefix also share left 0 and are kept as nodes so that they can be switched.
 */
export default prefab(WriteEmailPanel, (panel) => (
  <HoverFrame
    width={960}
    height={672}
    titleRef={(label) => (panel.heading = label)}
    onClose={() => panel.onBtnEventClosed()}
  >
    <node ref={(part) => (panel.writePart = part)} {...SHEET}>
      <ReceiverLine panel={panel} />
      <node {...LINE} top={68}>
        <Body ref={(label) => (panel.titleCaption = label.node)} text={caption(MailText.Title)} tone="muted" left={0} />
        <Input
          ref={(box) => (panel.titleBox = box)}
          name="Title"
          placeholder={caption(MailText.TypeTitle)}
          maxLength={limitOf('MailTitleMaxLen')}
          left={FIELDS_LEFT}
          right={0}
        />
        <Body
          ref={(label) => (panel.titlePrefix = label.node)}
          text={caption(MailText.LegionTag)}
          tone="light"
          left={0}
        />
      </node>
      <Input
        ref={(box) => (panel.textBox = box)}
        name="Text"
        kind="lines"
        placeholder={caption(MailText.TypeText)}
        maxLength={limitOf('MailTextMaxLen')}
        left={0}
        right={0}
        top={136}
        bottom={FOOT}
        onChange={() => panel.drawCounter()}
      />
      <Row ref={(area) => (panel.noticeArea = area)} left={0} bottom={0} height={grid.keyHeight} gap={12}>
        <Switch
          ref={(toggle) => (panel.noticeSwitch = toggle)}
          name="NoticeSwitch"
          height={64}
          onToggle={() => panel.drawMode()}
        >
          <Body text={caption(MailText.LegionNotice)} tone="soft" />
        </Switch>
      </Row>
      <Row right={0} bottom={0} gap={grid.margin}>
        <Caption ref={(label) => (panel.counter = label)} />
        <PrimaryButton text={caption(MailText.Send)} width={240} onClick={() => panel.onBtnEventSend()} />
      </Row>
    </node>
    <node ref={(part) => (panel.previewPart = part)} name="Preview" fill>
      <node {...SHEET} top={72}>
        <LetterHeadView ref={(head) => (panel.previewHead = head)} />
        <ScrollArea ref={(page) => (panel.previewPage = page)} left={0} right={0} top={HEAD_HEIGHT + 8} bottom={FOOT}>
          <Paragraph ref={(label) => (panel.previewText = label)} left={0} right={8} />
        </ScrollArea>
      </node>
      <KeyLine>
        <QuietButton text={caption(MailText.WriteOn)} onClick={() => panel.showPreview(false)} />
        <PrimaryButton text={caption(MailText.SendNow)} onClick={() => panel.onBtnEventConfirmSend()} />
      </KeyLine>
    </node>
  </HoverFrame>
));
