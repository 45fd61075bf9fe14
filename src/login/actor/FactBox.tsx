import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { Caption, Column, Heading, Well } from '@/ui/kit';

/** A skill or the troops of a first hero: picture, name, and what it does. */
export class FactBox extends Component {
  icon!: Sprite;
  title!: Label;
  text!: Label;

  show(frame: string, title: string, text: string): void {
    this.icon.frame = frame;
    this.title.text = title;
    this.text.text = text;
  }
}

export const FactBoxView = element(
  prefab(FactBox, (box) => (
    <Well width={374} height={108}>
      <Sprite ref={(icon) => (box.icon = icon)} left={12} width={64} height={64} fit="contain" />
      <Column left={88} align="start" gap={2}>
        <Heading ref={(label) => (box.title = label)} size={22} />
        <Caption ref={(label) => (box.text = label)} width={280} align="left" tone="soft" />
      </Column>
    </Well>
  )),
);
