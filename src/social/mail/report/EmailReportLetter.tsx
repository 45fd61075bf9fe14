/*
 * Draws a battle report as a letter, in a whole view for the mailbox and a smaller one for chats,
 * both built by viewOf. While a view is built, its refs hand the parts to EmailReportLetter; load
 * then fills them from a mail, taking the words from accountOf and giving each side to its
 * battler. The aftermath, set only when the whole view is built, is what load goes by to tell the
 * two apart. The buttons act on what the last load left in shown.
 */
import {
  Component,
  component,
  element,
  Layout,
  prefab,
  ScrollView,
  trustMarkup,
  type Label,
  type Node,
  RichText,
} from '@/engine';
import { ChatMsgType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { HEAD_HEIGHT } from '@/social/mail/LetterHead';
import { FOOT_KEY, FOOT_LINE } from '@/social/mail/mailbox/measures';
import { MailText } from '@/social/mail/MailText';
import type { MailInfo, MailReportInfo } from '@/social/mail/messages';
import { reversed } from '@/social/mail/rules/mails';
import { goodsOfReward, GoodsRow, GoodsRowView } from '@/ui/goods';
import {
  Caption,
  Divider,
  FlagView,
  palette,
  Pressable,
  PrimaryButton,
  RichBody,
  RichParagraph,
  Row,
  SecondaryButton,
  type Flag,
} from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { accountOf, type Account } from './accounts';
import { BattlerView, type EmailReportBattler } from './EmailReportBattler';

/** What only the mailbox shows of a report. */
interface Aftermath {
  rewards: GoodsRow;
  /**
   * Takes the place of the row of goods, at the same left edge, when there are no rewards.
   */
  noRewards: Node;
  closingLine: RichText;
}

/** A battle report: where it was, the two sides, and what came of it. */
export class EmailReportLetter extends Component {
  /**
   * The parts marked with an exclamation mark are assigned by the refs in viewOf, so load must not
   * run before the view is built.
   */
  title!: RichText;
  placeLink!: Pressable;
  place!: RichText;
  date!: Label;
  description!: RichText;
  flag!: Flag;
  ownSide!: EmailReportBattler;
  otherSide!: EmailReportBattler;
  /**
   * Stays null in the smaller view; aftermathOf sets it while the whole view is built.
   */
  aftermath: Aftermath | null = null;
  /**
   * Written by load and read by the button handlers, which do nothing while it is null.
   */
  private shown: { mailId: number; videoId: number; goto?: () => void } | null = null;

  /**
   * A mail without a report changes nothing, neither the drawn parts nor what the buttons act on.
   */
  load({ mailId, time, report }: MailInfo): void {
    if (!report) return;
    const account = accountOf(report);
    // The smaller view never leads anywhere, and in the whole view some accounts have no goto
    // either.
    const goto = this.aftermath ? account.goto : undefined;
    this.shown = { mailId, videoId: report.videoId, goto };
    this.title.text = ModelMgr.EmailModel.getReportTitle(report).RichText;
    this.description.text = account.description;
    // The place is Markup already; escaping it again would show its own markup as text.
    this.place.text = trustMarkup(`<u>${account.place}</u>`);
    // Colour and touch follow the same goto, so a place that leads nowhere looks like ordinary
    // text and takes no tap.
    this.place.color = goto ? palette.light : palette.text;
    this.placeLink.enabled = goto !== undefined;
    // The time is handed over in thousandths: 90000 in the mail is passed as 90.
    this.date.text = TimeMgr.getPastTimesStr(time / 1000);
    this.drawSides(report);
    if (this.aftermath) drawAftermath(this.aftermath, report, account);
  }

  onBtnEventGoto(): void {
    this.shown?.goto?.();
  }

  onBtnEventReplay(): void {
    if (this.shown) ModelMgr.DungeonModel.reqGetVideo(this.shown.videoId);
  }

  onBtnEventShared(): void {
    if (!this.shown) return;
    // Only the mail's id goes out with the request; TalkReport uses that id to find the mail for
    // its preview.
    UIManager.CommonTipsManager.showShareMessagePanel({
      Data: { Type: ChatMsgType.BATTLE_REPORT, Value: { mailId: this.shown.mailId } },
    });
  }

  /**
   * Win is counted from the attacker's side, so the defender gets it reversed. With attack false
   * and LEFT_VICTORY, the player's side is the defender with LEFT_FAIL and the other side the
   * attacker with LEFT_VICTORY. The player stands in ownSide either way.
   */
  private drawSides({ attack, win, reportType: ReportType, atkBasicInfo, defBasicInfo }: MailReportInfo): void {
    const attacker = { BattlerInfo: atkBasicInfo, ReportType, Result: win };
    const defender = { BattlerInfo: defBasicInfo, ReportType, Result: reversed(win) };
    this.ownSide.load(attack ? attacker : defender);
    this.otherSide.load(attack ? defender : attacker);
    this.flag.kind = attack ? 'alert' : 'light';
    this.flag.text = caption(attack ? MailText.Attack : MailText.Defence);
  }
}

/**
 * Sets the visibility of the fallback text and the closing line on each load, because the same
 * letter shows one report after another.
 */
function drawAftermath(parts: Aftermath, { rewards }: MailReportInfo, { closing }: Account): void {
  parts.rewards.fill(rewards.map(goodsOfReward));
  parts.noRewards.active = rewards.length === 0;
  // Hiding is enough when nothing came of the battle: the old words stay in the node but are not
  // seen.
  parts.closingLine.node.active = closing !== undefined;
  if (closing) parts.closingLine.text = closing;
}

/**
 * The 68 between the head and the two sides is the room for the description, whose node gets
 * exactly this difference as its height.
 */
const SIDES_TOP = HEAD_HEIGHT + 68;
const SIDES_HEIGHT = 188;
/** Of the smaller view. */
export const SHARED_REPORT = { width: 616, height: SIDES_TOP + SIDES_HEIGHT + 112 };

/**
 * Creates the changeable parts first, so that their components can be stored in letter.aftermath,
 * and then sets the same nodes into the tree. Storing them matters as much as the returned node:
 * without it load would treat the letter as the smaller view and leave these parts unfilled.
 */
function aftermathOf(letter: EmailReportLetter): Node {
  const rewards = <GoodsRowView size={80} gap={8} />;
  const noRewards = <Caption text={caption(MailText.NoSpoils)} left={80} />;
  const closingLine = <RichBody color="#AFF9FF" size={20} align="left" left={0} right={0} top={100} />;
  letter.aftermath = {
    rewards: rewards.requireComponent(GoodsRow),
    noRewards,
    closingLine: closingLine.requireComponent(RichText),
  };
  return (
    <node left={0} right={0} top={SIDES_TOP + SIDES_HEIGHT + 16} height={140}>
      <node left={0} right={0} top={0} height={80}>
        <Caption text={caption(MailText.Spoils)} left={0} />
        <ScrollView direction="horizontal" left={80} right={0} height={80}>
          {rewards}
        </ScrollView>
        {noRewards}
      </node>
      {closingLine}
    </node>
  );
}

/**
 * isWhole is fixed for each prefab, not chosen at load. It decides on the battlers' level, the
 * aftermath and the Share button; Replay is in both views.
 */
const viewOf = (isWhole: boolean) =>
  prefab(EmailReportLetter, (letter) => (
    <node fill>
      <node left={0} right={0} top={0} height={HEAD_HEIGHT}>
        <RichBody ref={(text) => (letter.title = text)} size={26} bold left={0} y={14} />
        <Row left={0} y={-24} gap={0}>
          <Caption text={caption(MailText.Site)} />
          <Pressable
            ref={(link) => (letter.placeLink = link)}
            name="Place"
            minTouchSize={64}
            with={component(Layout)}
            onClick={() => letter.onBtnEventGoto()}
          >
            <RichBody ref={(text) => (letter.place = text)} size={20} />
          </Pressable>
        </Row>
        <Caption ref={(label) => (letter.date = label)} right={0} y={-24} />
        <Divider left={0} right={0} bottom={0} />
      </node>
      <node left={0} right={0} top={HEAD_HEIGHT} height={SIDES_TOP - HEAD_HEIGHT}>
        <RichParagraph ref={(text) => (letter.description = text)} size={20} lineHeight={1.35} left={0} right={0} />
      </node>
      <BattlerView ref={(side) => (letter.ownSide = side)} name="OwnSide" showsLevel={isWhole} left={0} top={SIDES_TOP}>
        <FlagView ref={(flag) => (letter.flag = flag)} />
      </BattlerView>
      <BattlerView
        ref={(side) => (letter.otherSide = side)}
        name="OtherSide"
        showsLevel={isWhole}
        right={0}
        top={SIDES_TOP}
      />
      {isWhole && aftermathOf(letter)}
      <Row right={0} {...FOOT_LINE}>
        {isWhole && (
          <SecondaryButton text={caption(MailText.Share)} {...FOOT_KEY} onClick={() => letter.onBtnEventShared()} />
        )}
        <PrimaryButton text={caption(UIText.Replay)} {...FOOT_KEY} onClick={() => letter.onBtnEventReplay()} />
      </Row>
    </node>
  ));

/**
 * For the mailbox, where the place can be followed and the report shared.
 */
export const ReportLetterView = element(viewOf(true));
/** For a report that somebody has shown in a chat. */
export const SharedReportView = element(viewOf(false));
