import { Component, element, prefab, ScrollView, type Node } from '@/engine';
import { RewardType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { getCommonGoodsInfo } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import type { Mail } from '@/social/mail/EmailModel';
import { MailText } from '@/social/mail/MailText';
import { hasAttachments } from '@/social/mail/rules/mails';
import { goodsOfReward, GoodsRowView, type GoodsRow } from '@/ui/goods';
import { Caption, Name, PrimaryButton, Row, Sign, Well } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { ATTACHMENTS_HEIGHT, FOOT, FOOT_KEY } from './measures';

/** What a letter holds, and the key that takes it. Without attachments it is hidden. */
export class Attachments extends Component {
  goods!: GoodsRow;
  takeKey!: Node;
  takenMark!: Node;
  private mail: Mail | null = null;

  /** The room that it leaves to the letter's words, from the foot of the letter. */
  get topEdge(): number {
    return FOOT + (this.node.active ? ATTACHMENTS_HEIGHT : 0);
  }

  load(mail: Mail): void {
    this.mail = mail;
    this.node.active = hasAttachments(mail);
    this.goods.fill([
      ...mail.rewards.map(goodsOfReward),
      ...mail.equipInfos.map((piece) => getCommonGoodsInfo(RewardType.EQUIP, piece.equipId, 0, piece, false)),
    ]);
    this.takeKey.active = !mail.reward;
    this.takenMark.active = mail.reward;
  }

  onBtnEventGet(): void {
    if (!this.mail) return;
    ModelMgr.EmailModel.onReqMsgTakeMailsReward({
      mailListType: this.mail.ClientData.TabType,
      mailIds: [this.mail.mailId],
    });
  }
}

export const AttachmentsView = element(
  prefab(Attachments, (part) => (
    <Well left={0} right={0} bottom={FOOT} height={ATTACHMENTS_HEIGHT - 12}>
      <Caption text={caption(MailText.Attachments)} left={16} top={10} />
      <ScrollView direction="horizontal" left={16} right={FOOT_KEY.width + 32} bottom={16} height={88}>
        <GoodsRowView ref={(row) => (part.goods = row)} />
      </ScrollView>
      <node width={FOOT_KEY.width} height={88} right={16} bottom={16}>
        <PrimaryButton
          ref={(key) => (part.takeKey = key.node)}
          text={caption(UIText.Take)}
          {...FOOT_KEY}
          onClick={() => part.onBtnEventGet()}
        />
        <Row ref={(mark) => (part.takenMark = mark)} gap={4}>
          <Sign sign="check" size={28} tone="good" />
          <Name text={caption(UIText.Taken)} tone="soft" />
        </Row>
      </node>
    </Well>
  )),
);
