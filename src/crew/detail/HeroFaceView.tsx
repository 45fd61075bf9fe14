/*
 * Shows a hero's name, facts, word and story from his table row. The element builds the labels and
 * hands them to the view through refs; `refresh` then only changes their texts.
 */
import type { HeroRow } from '@/crew/tables';
import { Component, element, prefab, type Label, type RichText } from '@/engine';
import { caption, richCaption } from '@/runtime/text';
import { Column, Divider, Fact, grid, Paragraph, Plate, RichParagraph, Row, Value } from '@/ui/kit';

const TEXT_WIDTH = 536;

/** The profile tab: who the hero is. */
export class HeroFaceView extends Component {
  introduction!: Label;
  /** Caption and value of age, origin and post. */
  readonly facts: Label[] = [];
  word!: Label;
  story!: RichText;

  refresh({ brief, word, story, trueName }: HeroRow): void {
    const pieces = caption(brief).split('|');
    // Three facts with two labels each make six, so `brief` needs at least six pieces between its
    // bars. With fewer, all six labels keep their texts; pieces beyond the sixth are left out.
    if (pieces.length >= this.facts.length) this.facts.forEach((label, index) => (label.text = pieces[index] ?? ''));
    this.introduction.text = caption(trueName);
    this.word.text = caption(word);
    this.story.text = richCaption(story);
  }
}

export const ProfileTab = element(
  prefab(HeroFaceView, (view) => (
    <Column align="start" gap={grid.padding} paddingX={grid.padding} paddingY={grid.padding}>
      <Plate fill />
      <Value ref={(label) => (view.introduction = label)} />
      <Row gap={48}>
        {Array.from({ length: 3 }, () => (
          <Fact
            textRef={(label) => view.facts.push(label)}
            valueRef={(label) => view.facts.push(label)}
            above
            size={24}
          />
        ))}
      </Row>
      <Divider width={TEXT_WIDTH} />
      <Paragraph ref={(label) => (view.word = label)} width={TEXT_WIDTH} size={26} tone="glow" />
      <RichParagraph ref={(text) => (view.story = text)} width={TEXT_WIDTH} size={24} />
    </Column>
  )),
);
