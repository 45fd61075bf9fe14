/*
 * Draws one member of a team as a small row: head picture, name, level and a captain's flag. The
 * prefab builds the nodes and hands them to the component's fields through refs; `setData` then
 * fills those fields from a member.
 */
import { Component, prefab, type Label, type Node, type Sprite } from '@/engine';
import { caption, levelText } from '@/runtime/text';
import { setHeroIconAddress } from '@/ui/hero/HeroUtil';
import { Body, Caption, Column, InlineFlag, Row } from '@/ui/kit';
import { ActorHead } from '@/ui/player';
import { UIText } from '@/ui/UIText';
import type { DungeonActor } from '@/warroom/messages';

export interface TeamMember {
  Actor: DungeonActor;
  isCaptain: boolean;
}

class FightSpreadRecordItem extends Component {
  ImgHead!: Sprite;
  LabName!: Label;
  LabLevel!: Label;
  captainMark!: Node;

  /**
   * Sets the flag to off as well as on, so a row filled a second time keeps nothing of the member
   * it showed before.
   */
  setData({ Actor, isCaptain }: TeamMember): void {
    setHeroIconAddress(Actor.headId, this.ImgHead);
    this.LabName.text = Actor.name;
    this.LabLevel.text = levelText(Actor.level);
    this.captainMark.active = isCaptain;
  }
}

export const fightSpreadRecordItemPrefab = prefab(FightSpreadRecordItem, (item) => (
  <Row width={272} height={64} gap={12}>
    <ActorHead ref={(head) => (item.ImgHead = head)} />
    <Column align="start" gap={2}>
      <Body ref={(label) => (item.LabName = label)} maxWidth={196} overflow="ellipsis" />
      <Row>
        <Caption ref={(label) => (item.LabLevel = label)} tone="soft" />
        <InlineFlag ref={(mark) => (item.captainMark = mark.node)} kind="dark" text={caption(UIText.Captain)} />
      </Row>
    </Column>
  </Row>
));
