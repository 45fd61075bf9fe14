import { Component, element, NineSlice, prefab, type Label, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { Caption, Pressable, Sign } from '@/ui/kit';
import type { ExpeditionMemberInfo } from './messages';
import { SMALL_CARD, SmallExplorationCard, type RelicExplorationSmallCard } from './RelicExplorationSmallCard';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /** An `expeditionCardCfg` id. */
    ShowCheckCardPanel: number;
  }
}

const NAME_WIDTH = 104;

/** A seat of a team in the list: a touch shows the member's card. */
export class RelicExplorationBriefMemberItem extends Component {
  card!: RelicExplorationSmallCard;
  LabName!: Label;
  ImgEmpty!: Node;
  private member: ExpeditionMemberInfo | null = null;

  load(member: ExpeditionMemberInfo | null): void {
    this.member = member;
    this.card.node.active = this.LabName.node.active = member !== null;
    this.ImgEmpty.active = member === null;
    if (!member) return;
    this.card.load(member.cardId);
    this.LabName.text = member.name;
  }

  onBtnEventClick(): void {
    if (this.member) EventMgr.emit(CustomEvents.ShowCheckCardPanel, this.member.cardId);
  }
}

export const BriefMember = element(
  prefab(RelicExplorationBriefMemberItem, (item) => (
    <Pressable
      width={SMALL_CARD.width + 8 + NAME_WIDTH}
      height={SMALL_CARD.height}
      onClick={() => item.onBtnEventClick()}
    >
      <SmallExplorationCard ref={(card) => (item.card = card)} left={0} />
      <Caption
        ref={(label) => (item.LabName = label)}
        tone="soft"
        left={SMALL_CARD.width + 8}
        width={NAME_WIDTH}
        align="left"
        overflow="shrink"
      />
      <NineSlice ref={(empty) => (item.ImgEmpty = empty.node)} frame="Kit/cell-empty" {...SMALL_CARD} left={0}>
        <Sign sign="account" size={32} tone="muted" />
      </NineSlice>
    </Pressable>
  )),
);
