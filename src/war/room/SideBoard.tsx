/*
 * Draws the name, emblem and strength of one side for the head of the room. The same component
 * serves both kinds of war: showLegion and showCamp write to the same three parts, so the later
 * call wins. Two mirrored prefabs are built from one function and differ only in tone, alignment
 * and the order of emblem and words.
 */
import { Component, element, prefab, Sprite, type Label, type RichText } from '@/engine';
import { caption, richCaption } from '@/runtime/text';
import { Column, Heading, OUTLINE, RichBody, Row } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { CAMP_LOOKS } from '@/war/campLooks';
import type { CampWarMemberInfo, LegionWarMemberInfo } from '@/war/messages';
import { WarText } from '@/war/WarText';

/** Who a side is and how many have come, in the head of the room. */
export class SideBoard extends Component {
  Icon!: Sprite;
  Name!: Label;
  Num!: RichText;

  /**
   * The limit is passed in because a legion's record does not hold one. Three members of 50 give
   * the text 3 and 50 as its values.
   */
  showLegion({ badgeId, codeName, name, joinMemberNum }: LegionWarMemberInfo, limit: number): void {
    this.Icon.frame = frames.getSpriteFrameOfLegionBadge(badgeId);
    this.Name.text = `[${codeName}]${name}`;
    this.Num.text = richCaption(WarText.LegionStrength, joinMemberNum, limit);
  }

  /**
   * A camp has no badge or code name, so its emblem and name are looked up by camp type. Its limit
   * comes with the record, and the troops are shown as well.
   */
  showCamp({ campType, joinMemberNum, maxMemberNum, troops }: CampWarMemberInfo): void {
    const { icon, name } = CAMP_LOOKS[campType];
    this.Icon.frame = icon;
    this.Name.text = caption(name);
    this.Num.text = richCaption(WarText.CampStrength, joinMemberNum, maxMemberNum, troops);
  }
}

/** The emblem stands on the side of the screen's middle. */
const boardOf = (tone: 'light' | 'enemy') =>
  element(
    prefab(SideBoard, (board) => {
      const isLeft = tone === 'light';
      const icon = <Sprite ref={(sprite) => (board.Icon = sprite)} width={72} height={72} fit="contain" />;
      const words = (
        <Column gap={2} align={isLeft ? 'end' : 'start'}>
          <Heading
            ref={(label) => (board.Name = label)}
            tone={tone}
            outline={OUTLINE}
            maxWidth={340}
            overflow="shrink"
          />
          <RichBody ref={(text) => (board.Num = text)} tone="soft" outline={OUTLINE} />
        </Column>
      );
      return (
        <Row gap={12} anchorX={isLeft ? 1 : 0}>
          {isLeft ? [words, icon] : [icon, words]}
        </Row>
      );
    }),
  );

export const [AttackerBoard, DefenderBoard] = [boardOf('light'), boardOf('enemy')];
