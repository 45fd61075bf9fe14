import { Component, component, element, Layout, prefab, Sprite, type Label } from '@/engine';
import { Caption, Column, Heading, Well } from '@/ui/kit';

/** A skill or the troops of a first hero: picture, name, and what it does. It grows with its words. */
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
    <node with={component(Layout, { gap: 12, paddingX: 12, paddingY: 10 })}>
      <Well fill />
      <Sprite ref={(icon) => (box.icon = icon)} width={64} height={64} fit="contain" />
      <Column align="start" gap={2}>
        <Heading ref={(label) => (box.title = label)} size={22} />
        <Caption ref={(label) => (box.text = label)} width={440} align="left" tone="soft" />
      </Column>
    </node>
  )),
);
