import { Component, element, prefab, trustMarkup, type Label, type Markup, type Node, type RichText } from '@/engine';
import type { PlayerBrief } from '@/player/messages';
import { WHITE } from '@/runtime/looks';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, colored } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Caption, Divider, Fact, RichBody, Row } from '@/ui/kit';
import { convertToCommonFrameString } from '@/ui/player';
import { MailText } from './MailText';

export const HEAD_HEIGHT = 104;
/** For words of players, which may be of any length. */
export const ONE_LINE = { align: 'left', overflow: 'shrink' } as const;

const TAG_COLOR = '#16d7f6';

interface LetterHeadData {
  title: string;
  time: number;
  ifLegionNotice?: boolean;
  basicInfo?: Pick<PlayerBrief, 'name'> & Partial<PlayerBrief>;
}

export const taggedTitle = (title: string, isLegionNotice = false): Markup =>
  trustMarkup(colored(isLegionNotice ? caption(MailText.LegionTag) : '', TAG_COLOR) + colored(title, WHITE));

/** A letter's title, who wrote it, and when. */
export class LetterHead extends Component {
  title!: RichText;
  senderPart!: Node;
  sender!: RichText;
  positionPart!: Node;
  position!: Label;
  date!: Label;

  show({ title, time, ifLegionNotice = false, basicInfo }: LetterHeadData): void {
    this.title.text = taggedTitle(title, ifLegionNotice);
    this.senderPart.active = basicInfo !== undefined;
    this.sender.text = convertToCommonFrameString(basicInfo?.name, basicInfo?.legionCodeName);
    this.positionPart.active = ifLegionNotice;
    this.position.text = ModelMgr.LegionModel.getLegionPositionName(basicInfo?.legionPosition ?? 0);
    this.date.text = TimeMgr.formatDate(new Date(time), caption(MailText.DatePattern));
  }
}

export const LetterHeadView = element(
  prefab(LetterHead, (head) => (
    <node left={0} right={0} top={0} height={HEAD_HEIGHT}>
      <RichBody ref={(text) => (head.title = text)} size={26} bold {...ONE_LINE} left={0} right={0} y={14} />
      <Row left={0} y={-24} gap={16}>
        <Fact ref={(part) => (head.senderPart = part)} text={caption(MailText.Sender)}>
          <RichBody ref={(text) => (head.sender = text)} size={20} />
        </Fact>
        <Fact
          ref={(part) => (head.positionPart = part)}
          text={caption(MailText.Position)}
          valueRef={(label) => (head.position = label)}
          tone="text"
        />
        <Caption ref={(label) => (head.date = label)} />
      </Row>
      <Divider left={0} right={0} bottom={0} />
    </node>
  )),
);
