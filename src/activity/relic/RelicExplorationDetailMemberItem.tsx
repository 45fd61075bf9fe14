import { Component, prefab, trustMarkup, type Label, type Node, type RichText } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored } from '@/runtime/text';
import { InlineFlag, ListRow, Name, OUTLINE, palette, RichParagraph, Row, SignButton, type Pressable } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import type { ExpeditionMemberInfo } from './messages';
import { SMALL_CARD, SmallExplorationCard, type RelicExplorationSmallCard } from './RelicExplorationSmallCard';
import { RelicText } from './RelicText';

const COLORS = { own: '#FFFAA6', other: '#FFFFFF', card: '#aff9ff' };
const TEXT_LEFT = SMALL_CARD.width + 36;

/** A member of the player's team, and what his card does for it. */
class RelicExplorationDetailMemberItem extends Component {
  ground!: ListRow;
  card!: RelicExplorationSmallCard;
  LabName!: Label;
  effect!: RichText;
  ImgCaptain!: Node;
  BtnKickOut!: Pressable;
  private uid = 0;

  setData({ uid, name, cardId, hasEffect }: ExpeditionMemberInfo, index: number): void {
    const { leaderUid } = ModelMgr.ActivityRelicExplorationModel.SubModelData.teamInfo;
    const own = ModelMgr.PlayerModel.isMe(uid);
    this.uid = this.BtnKickOut.node.dataId = uid;
    this.ground.draw(index, { own });
    this.card.load(cardId);
    this.LabName.text = name;
    this.LabName.color = own ? COLORS.own : COLORS.other;
    this.ImgCaptain.active = uid === leaderUid;
    this.BtnKickOut.node.active = ModelMgr.PlayerModel.isMe(leaderUid) && !own;
    const card = ResTableMgr.row(ResTableNames.expeditionCardCfg, cardId);
    if (!card) return;
    const note = hasEffect ? '' : colored(`（${caption(RelicText.NoEffect)}）`, palette.alert);
    const effect = colored(`${caption(card.name)}：${caption(card.description)}`, COLORS.card);
    this.effect.text = trustMarkup(effect + note);
  }

  onBtnEventKickOut(): void {
    ModelMgr.ActivityRelicExplorationModel.onReqMsgExpeditionKickMember(this.uid);
  }
}

export const detailMemberPrefab = prefab(RelicExplorationDetailMemberItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={113}>
    <SmallExplorationCard ref={(card) => (item.card = card)} left={16} />
    <Row left={TEXT_LEFT} top={10} height={32} gap={12}>
      <Name ref={(label) => (item.LabName = label)} />
      <InlineFlag ref={(mark) => (item.ImgCaptain = mark.node)} kind="dark" text={caption(UIText.Captain)} />
    </Row>
    <RichParagraph
      ref={(text) => (item.effect = text)}
      size={20}
      lineHeight={1.35}
      outline={OUTLINE}
      left={TEXT_LEFT}
      right={88}
      top={46}
    />
    <SignButton
      ref={(key) => (item.BtnKickOut = key)}
      name="BtnKickOut"
      sign="close"
      tone="enemy"
      size={28}
      right={12}
      onClick={() => item.onBtnEventKickOut()}
    />
  </ListRow>
));
