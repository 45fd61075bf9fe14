import { Component, element, prefab, Sprite, trustMarkup, type Markup, type RichText } from '@/engine';
import type { PlayerBrief } from '@/player/messages';
import { codeText, colored } from '@/runtime/text';
import { palette, RichBody, Row } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { PlayerHead, type CommonHead } from './CommonHead';

export interface PlayerLineData {
  headId: number;
  name: string;
  /** The short code of his legion. */
  legionCode?: string;
  militaryRankId?: number;
}

/** A name after its legion's code. Both are the players' own words, and show as they stand. */
export const convertToCommonFrameString = (name = '', code = '', nameColor = '#ffffff'): Markup =>
  trustMarkup(colored(codeText(code), palette.light) + colored(name, nameColor));

/** Who somebody is, in one line: head, legion code, name and rank. */
export class PlayerLine extends Component {
  head!: CommonHead;
  nameText!: RichText;
  rank!: Sprite;

  /** A longer name is drawn smaller. */
  set nameWidth(maxWidth: number) {
    this.nameText.configure({ maxWidth, overflow: 'shrink' });
  }

  setData({ headId, name, legionCode, militaryRankId = 0 }: PlayerLineData): void {
    this.head.load({ HeadID: headId, MilitaryRankID: militaryRankId });
    this.nameText.text = convertToCommonFrameString(name, legionCode);
    this.rank.frame = frames.getSpriteFrameOfMilitaryRankBadge(militaryRankId).Small;
    this.rank.node.active = this.rank.frame !== '';
  }

  showBrief({ headId, name, legionCodeName, militaryRank }: PlayerBrief): void {
    this.setData({ headId, name, legionCode: legionCodeName, militaryRankId: militaryRank });
  }
}

export const PlayerLineView = element(
  prefab(PlayerLine, (line) => (
    <Row gap={16}>
      <PlayerHead ref={(head) => (line.head = head)} width={54} height={56} />
      <RichBody ref={(text) => (line.nameText = text)} size={24} />
      <Sprite ref={(badge) => (line.rank = badge)} width={36} height={36} fit="contain" active={false} />
    </Row>
  )),
);
